using System.Diagnostics.CodeAnalysis;

namespace Strivane.Game;

/// <summary>The effects of one match: a new sound under an id cuts off the former one, other ids sound together.</summary>
public sealed class SoundHandler() : Node("SoundHandler")
{
    readonly Dictionary<int, AudioSource> currentlyPlyingAudioDict = [];

    public bool isSoundOn { get; private set; }

    public void Play(int id, SoundClips clip, bool isLoop = false, float volume = 1)
    {
        if (!isSoundOn) return;
        SetSoundOff(id);
        var source = currentlyPlyingAudioDict[id] = new AudioSource(clip.ToString(), isLoop, volume);
        source.Play();
    }

    public void SetSoundOn() => Switch(true);
    public void SetSoundOff() => Switch(false);

    /// <summary>Stops the sound last started under an id.</summary>
    public void SetSoundOff(int id)
    {
        if (TryGetAudioSource(id, out var source)) source.Stop();
    }

    public bool TryGetAudioSource(int id, [NotNullWhen(true)] out AudioSource? source) =>
        currentlyPlyingAudioDict.TryGetValue(id, out source);

    protected override void OnDestroy()
    {
        foreach (var source in currentlyPlyingAudioDict.Values) source.Stop();
    }

    void Switch(bool on)
    {
        isSoundOn = on;
        foreach (var source in currentlyPlyingAudioDict.Values) source.Muted = !on;
    }
}
