namespace Strivane.Stage;

/// <summary>Plays the clips of assets/sounds by their names.</summary>
public sealed class Sound : IDisposable
{
    public Voice Play(string clip, float volume = 1, float pitch = 1, bool loop = false) => new();
    public void Dispose() { }
}
