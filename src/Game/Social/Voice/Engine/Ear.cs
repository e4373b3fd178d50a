using Concentus;

namespace Strivane.Game;

/// <summary>
/// Plays the other's packets as they arrive, on the line's reader. The line neither loses nor reorders them, so what waits at the
/// speakers is the whole buffer against jitter.
/// </summary>
sealed class Ear(IHeadset? headset) : IDisposable
{
    const int Cushion = 60 * Speech.Millisecond, Behind = 80 * Speech.Millisecond, FarBehind = 200 * Speech.Millisecond;

    /// <summary>A resampler keeps a few samples back, so speakers that have run dry aren't quite empty.</summary>
    const int Dry = 2 * Speech.Millisecond;

    readonly Lock gate = new();
    readonly short[] samples = new short[Speech.Packet];
    IOpusDecoder? decoder;
    IFedSound? speakers;
    bool isDisposed;
    int loudest, loudPackets;

    public bool IsMuted { get; set; }

    /// <summary>How many packets with a word in them have been played.</summary>
    public int LoudPackets => Volatile.Read(ref loudPackets);

    /// <summary>The level of the loudest packet since this was last asked.</summary>
    public int TakeLevel() => Interlocked.Exchange(ref loudest, 0);

    public void Hear(byte[] packet)
    {
        lock (gate)
        {
            if (isDisposed || IsMuted || !Decode(packet)) return;
            var level = Speech.Level(samples);
            loudest = Math.Max(loudest, level);
            speakers ??= headset?.Play(Speech.Rate);
            if (speakers != null) Play(speakers, isQuiet: level < Speech.Quiet);
        }
    }

    public void Dispose()
    {
        lock (gate)
        {
            isDisposed = true;
            speakers?.Dispose();
        }
    }

    bool Decode(byte[] packet)
    {
        decoder ??= Speech.Decoder();
        // The bytes come from another player's machine, and for broken ones the codec throws more than its own exceptions.
        try { return packet.Length > 0 && decoder.Decode(packet, samples, Speech.Packet) == Speech.Packet; }
        catch (Exception) { return false; }
    }

    // Each hitch makes more packets wait, and so adds to the delay. To catch up, quiet packets are left out.
    void Play(IFedSound on, bool isQuiet)
    {
        var waiting = on.Waiting;
        if (waiting is <= Dry or > FarBehind)
        {
            on.Clear();
            on.Put(stackalloc short[Cushion]);
        }
        else if (waiting > Behind && isQuiet) return;
        on.Put(samples);
        if (!isQuiet) loudPackets++;
    }
}
