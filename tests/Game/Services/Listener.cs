namespace Strivane.Game.Tests;

/// <summary>Stands in for the speakers, and notes what they are given.</summary>
sealed class Listener : ISoundDevice, ISoundPlayback
{
    public readonly List<(string Clip, float Volume, float Pitch)> Heard = [];

    public bool Paused { set { } }

    public ISoundPlayback Start(string path, float volume, float pitch, bool loop)
    {
        Heard.Add((Path.GetFileNameWithoutExtension(path), volume, pitch));
        return this;
    }

    public float Gain { set { } }

    public void Stop() { }

    public void Dispose() { }
}
