namespace Strivane.Game;

/// <summary>One clip that is played again and again, always from its start. Muted, it plays on unheard.</summary>
public sealed class AudioSource(string clip, bool loop = false, float volume = 1)
{
    Voice? voice;

    public string Clip => clip;
    public bool IsPlaying => voice is { Playing: true };

    public bool Muted
    {
        get;
        set
        {
            field = value;
            voice?.Muted = value;
        }
    }

    public void Play()
    {
        Stop();
        voice = App.Current.Sound.Play(clip, volume, loop: loop);
        voice.Muted = Muted;
    }

    public void Stop() => voice?.Stop();
}
