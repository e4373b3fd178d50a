using Concentus;
using Concentus.Enums;

namespace Strivane.Game;

/// <summary>The form in which speech travels: Opus, 16 kHz mono, 20 ms in a packet.</summary>
public static class Speech
{
    public const int Rate = 16_000, Millisecond = Rate / 1000, Packet = 20 * Millisecond;

    /// <summary>A packet whose <see cref="Level"/> is lower holds no word.</summary>
    public const int Quiet = 500;

    /// <summary>The root mean square.</summary>
    public static int Level(ReadOnlySpan<short> samples)
    {
        var sum = 0L;
        foreach (var sample in samples) sum += sample * sample;
        return (int)Math.Sqrt((double)sum / Math.Max(1, samples.Length));
    }

    /// <summary>A level as the seats show it: 255 at full scale, 0 from 50 dB below.</summary>
    public static int Volume(int level) => level <= 0 ? 0 : (int)Math.Clamp(255 * (1 + 20 * Math.Log10(level / 32768.0) / 50), 0, 255);

    internal static IOpusEncoder Encoder()
    {
        OpusCodecFactory.AttemptToUseNativeLibrary = false; // all machines run the same code
        var encoder = OpusCodecFactory.CreateEncoder(Rate, 1, OpusApplication.OPUS_APPLICATION_VOIP);
        encoder.Bitrate = 24_000;
        encoder.Complexity = 3;
        return encoder;
    }

    internal static IOpusDecoder Decoder()
    {
        OpusCodecFactory.AttemptToUseNativeLibrary = false;
        return OpusCodecFactory.CreateDecoder(Rate, 1);
    }
}
