namespace Strivane.Stage;

/// <summary>One clip that sounds until its end, which may be infinitely far.</summary>
public sealed class Voice
{
    readonly App app;
    readonly ISoundPlayback? playback;
    float volume;
    bool muted;
    double end;

    internal Voice(App app, double end, float volume, ISoundPlayback? playback)
    {
        this.app = app;
        this.end = end;
        this.volume = volume;
        this.playback = playback;
        Started = app.Time;
    }

    internal double Started { get; }

    public bool Playing => app.Time < end;

    public float Volume { get => volume; set => Change(ref volume, value); }

    /// <summary>Muted it plays on unheard, and keeps its volume.</summary>
    public bool Muted { get => muted; set => Change(ref muted, value); }

    public void Stop()
    {
        end = 0;
        playback?.Stop();
    }

    void Change<T>(ref T field, T value)
    {
        if (Equals(field, value)) return;
        field = value;
        playback?.Gain = muted ? 0 : volume;
    }
}
