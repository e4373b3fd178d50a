using System.Runtime.InteropServices;

namespace Strivane.Bench;

/// <summary>Stands in for the speakers, and mixes as they do: the sum of all that sounds, softened where it is too loud.</summary>
sealed class Mixer : ISoundDevice
{
    const int Rate = 44100, Head = 44;

    readonly Dictionary<string, short[]> clips = [];
    readonly List<Playback> playing = [];

    /// <summary>The clips that were started, by their names.</summary>
    public List<string> Started { get; } = [];

    public bool Paused { set { } }

    public ISoundPlayback Start(string path, float gain, float pitch, bool loop)
    {
        if (!clips.TryGetValue(path, out var clip)) clips[path] = clip = Read(path);
        Started.Add(Path.GetFileNameWithoutExtension(path));
        playing.Add(new(clip, pitch, loop) { Gain = gain });
        return playing[^1];
    }

    /// <summary>What is heard in the next moment.</summary>
    public float[] Play(float seconds)
    {
        var samples = new float[(int)(seconds * Rate)];
        foreach (var playback in playing) playback.AddTo(samples);
        playing.RemoveAll(static playback => playback.IsOver);
        Loudness.Soften(samples);
        return samples;
    }

    public void Dispose() { }

    /// <summary>The sounds of a match are plain: mono, with 16 bits a sample.</summary>
    static short[] Read(string path)
    {
        var file = File.ReadAllBytes(path);
        if (file[20] != 1 || file[22] != 1) throw new NotSupportedException($"{path} isn't plain");
        return MemoryMarshal.Cast<byte, short>(file.AsSpan(Head)).ToArray();
    }

    sealed class Playback(short[] clip, float pitch, bool loops) : ISoundPlayback
    {
        double at;

        public float Gain { get; set; }
        public bool IsOver { get; private set; }

        public void Stop() => IsOver = true;

        public void AddTo(float[] samples)
        {
            for (var i = 0; i < samples.Length && !IsOver; i++)
            {
                var first = (int)at;
                var next = clip[(first + 1) % clip.Length];
                samples[i] += Gain * (float)(clip[first] + (at - first) * (next - clip[first])) / short.MaxValue;
                at += pitch;
                if (at < clip.Length) continue;
                at -= clip.Length;
                IsOver = !loops;
            }
        }
    }
}
