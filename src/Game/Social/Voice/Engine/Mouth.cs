using Concentus;
using Strivane.Wire;

namespace Strivane.Game;

/// <summary>Sends what the microphone hears over a line, until <see cref="Close"/>. Only its worker opens and closes the device.</summary>
sealed class Mouth
{
    const int Beat = 10;

    /// <summary>Nothing cancels echo, so the microphone is turned down while the other is heard, and for 300 ms after.</summary>
    const int DuckedPackets = 15, DuckedBy = 8;

    readonly IHeadset headset;
    readonly VoiceLine line;
    readonly Ear ear;
    readonly Action<VoiceTrouble> failed;
    readonly Thread? worker;
    readonly short[] samples = new short[Speech.Packet];
    readonly byte[] packet = new byte[VoiceLine.Largest];
    IOpusEncoder encoder = null!;
    IRecording? microphone;
    volatile bool isClosed;
    int loudest, heard, ducked;

    /// <param name="former">It may still hold the device.</param>
    /// <param name="failed">Told on any thread that nothing can be said.</param>
    public Mouth(IHeadset headset, VoiceLine line, Ear ear, Mouth? former, Action<VoiceTrouble> failed)
    {
        this.headset = headset;
        this.line = line;
        this.ear = ear;
        this.failed = failed;
        heard = ear.LoudPackets;
        if (headset.IsLive)
        {
            worker = new(() => Work(former)) { Name = "Microphone", IsBackground = true };
            worker.Start();
        }
        else Open();
    }

    /// <summary>The level of the loudest packet since this was last asked.</summary>
    public int TakeLevel() => Interlocked.Exchange(ref loudest, 0);

    /// <summary>Does the work where there is no worker.</summary>
    public void Frame()
    {
        if (worker == null) Listen();
    }

    public void Close()
    {
        isClosed = true;
        if (worker == null) Release();
    }

    /// <summary>Returns when a closed one has let go of the device.</summary>
    public void Join() => worker?.Join();

    void Work(Mouth? former)
    {
        former?.Join();
        try
        {
            if (isClosed) return;
            Open();
            for (; microphone != null && !isClosed; Thread.Sleep(Beat)) Listen();
        }
        catch (OpusException) { failed(VoiceTrouble.CantEncode); }
        finally { Release(); }
    }

    void Open()
    {
        encoder = Speech.Encoder();
        // The first packet takes a tenth of a second to encode, so it is done before the microphone is open.
        encoder.Encode(samples, Speech.Packet, packet, packet.Length);
        microphone = headset.Record(Speech.Rate);
        if (microphone == null) failed(VoiceTrouble.NoMicrophone);
    }

    void Release()
    {
        microphone?.Dispose();
        microphone = null;
    }

    void Listen()
    {
        if (microphone?.IsOutdated == true)
        {
            Release();
            Open();
        }
        Empty();
    }

    void Empty()
    {
        while (!isClosed && microphone?.Read(samples) == true)
        {
            Duck();
            loudest = Math.Max(loudest, Speech.Level(samples));
            var length = encoder.Encode(samples, Speech.Packet, packet, packet.Length);
            line.Send(packet[..length]);
        }
    }

    void Duck()
    {
        if (ear.LoudPackets != heard)
        {
            heard = ear.LoudPackets;
            ducked = DuckedPackets;
        }
        if (ducked == 0) return;
        ducked--;
        foreach (ref var sample in samples.AsSpan()) sample /= DuckedBy;
    }
}
