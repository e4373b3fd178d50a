using System.Buffers.Binary;

namespace Strivane.Stage;

/// <summary>Plays the clips of assets/sounds by their names. Without a device the same clips last as long, unheard.</summary>
public sealed class Sound(ISoundDevice? device = null) : IDisposable
{
    /// <summary>Equal clips that start within this time are heard as one: a break would be a crackle otherwise.</summary>
    const double Together = 0.02;

    readonly Dictionary<string, Voice> latest = [];
    readonly Dictionary<string, float> lengths = [];

    /// <summary>The game wants silence for a while, whatever the window does.</summary>
    public bool Held
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            device?.Paused = Paused || value;
        }
    }

    internal bool Paused
    {
        get;
        set => device?.Paused = (field = value) || Held;
    }

    public Voice Play(string clip, float volume = 1, float pitch = 1, bool loop = false)
    {
        var app = App.Current;
        var path = Path.Combine(app.Assets.Folder, $"sounds/{clip}.wav");
        if (!lengths.TryGetValue(clip, out var length)) lengths[clip] = length = Length(path, app.Log);

        var end = loop ? double.PositiveInfinity : app.Time + length / pitch;
        if (length == 0) end = 0;
        if (!loop && latest.TryGetValue(clip, out var other) && other.Playing && app.Time - other.Started < Together)
        {
            other.Volume = Math.Max(other.Volume, volume);
            return new Voice(app, end, volume, null);
        }
        // What a silent game has to say would all be heard at once when it speaks again.
        var isUnheard = length == 0 || (!loop && (Paused || Held));
        return latest[clip] = new Voice(app, end, volume, isUnheard ? null : device?.Start(path, volume, pitch, loop));
    }

    public void Dispose() => device?.Dispose();

    /// <summary>In seconds; a clip that isn't there has none.</summary>
    static float Length(string path, Log log)
    {
        const int bytesPerSecond = 28; // where a WAV file tells it
        Span<byte> head = stackalloc byte[bytesPerSecond + 4];
        try
        {
            using var file = File.OpenRead(path);
            file.ReadExactly(head);
            return file.Length / (float)BinaryPrimitives.ReadInt32LittleEndian(head[bytesPerSecond..]);
        }
        catch (IOException e)
        {
            log.Warn($"A sound is missing: {e.Message}");
            return 0;
        }
    }
}
