namespace Strivane.Stage;

/// <summary>What clips sound on: the computer's speakers, or a test that listens.</summary>
public interface ISoundDevice : IDisposable
{
    /// <summary>While true every sound stands still, as it does until the game plays.</summary>
    bool Paused { set; }

    /// <summary>The computer has got an output; it may be the first.</summary>
    void OnOutputAdded() { }

    /// <summary>Starts a clip, the path of a WAV file.</summary>
    ISoundPlayback Start(string clip, float gain, float pitch, bool loop);
}

/// <summary>A clip that a device plays.</summary>
public interface ISoundPlayback
{
    float Gain { set; }
    void Stop();
}
