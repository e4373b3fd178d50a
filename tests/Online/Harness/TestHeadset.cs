namespace Strivane.Game.Tests;

/// <summary>A microphone into which a tone is put, and speakers that are listened to, both by a clock that tells seconds.</summary>
public sealed class TestHeadset(Func<double> clock) : IHeadset
{
    const short Amplitude = 8000;

    readonly List<(double At, short[] Samples)> played = [];

    public bool IsLive { get; init; }
    public bool HasMicrophone { get; set; } = true;
    public bool IsRecording { get; private set; }

    /// <summary>The pitch that sounds in the room at a moment; 0 is silence.</summary>
    public Func<double, int> Tone { get; set; } = static _ => 0;

    /// <summary>Each piece that the speakers were given, with the moment at which it begins to sound.</summary>
    public (double At, short[] Samples)[] Played { get { lock (played) return [.. played]; } }

    double Now => clock();

    /// <summary>Level and pitch, to ten hertz, of what was put on the speakers since a moment.</summary>
    public (int Level, int Pitch) HeardSince(double moment)
    {
        short[] samples = [.. Played.Where(piece => piece.At >= moment).SelectMany(piece => piece.Samples)];
        var rises = samples.Zip(samples.Skip(1)).Count(pair => pair is ( < 0, >= 0));
        return (Speech.Level(samples), 10 * (int)Math.Round(rises * Speech.Rate / 10.0 / Math.Max(1, samples.Length)));
    }

    public void Forget()
    {
        lock (played) played.Clear();
    }

    public IRecording? Record(int rate) => (IsRecording = HasMicrophone) ? new Recording(this, rate, Now) : null;
    public IFedSound Play(int rate) => new Playing(this, rate);

    sealed class Recording(TestHeadset headset, int rate, double begun) : IRecording
    {
        long taken;

        public bool IsOutdated => !headset.HasMicrophone;

        public bool Read(Span<short> samples)
        {
            if (begun + (double)(taken + samples.Length) / rate > headset.Now) return false;
            foreach (ref var sample in samples)
            {
                var time = (double)taken++ / rate;
                sample = (short)(Amplitude * Math.Sin(Math.Tau * headset.Tone(begun + time) * time));
            }
            return true;
        }

        public void Dispose() => headset.IsRecording = false;
    }

    sealed class Playing(TestHeadset headset, int rate) : IFedSound
    {
        double busyUntil;

        public int Waiting => (int)Math.Max(0, (busyUntil - headset.Now) * rate);

        public void Put(ReadOnlySpan<short> samples)
        {
            var at = Math.Max(busyUntil, headset.Now);
            lock (headset.played) headset.played.Add((at, samples.ToArray()));
            busyUntil = at + (double)samples.Length / rate;
        }

        public void Clear()
        {
            busyUntil = headset.Now;
            lock (headset.played) headset.played.RemoveAll(piece => piece.At > busyUntil);
        }

        public void Dispose() { }
    }
}
