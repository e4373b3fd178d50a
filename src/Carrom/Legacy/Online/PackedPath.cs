using System.Buffers.Binary;
using System.Globalization;
using System.IO.Compression;
using System.Text;

namespace Strivane.Carrom.Legacy;

/// <summary>How the way of a piece travels in the older match: its coordinates as one text, compressed.</summary>
public static class PackedPath
{
    /// <summary>Seconds between two samples.</summary>
    public const float Interval = 0.04f;

    public static string Number(float coordinate) => ((int)MathF.Round(coordinate * 1000) / 1000f).ToString(CultureInfo.InvariantCulture);

    public static string Of(IEnumerable<float> coordinates) => Compress(string.Join(',', coordinates.Select(Number)));

    /// <summary>Base64 of the text's length in bytes and its gzip stream.</summary>
    public static string Compress(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        using var packet = new MemoryStream();
        Span<byte> length = stackalloc byte[4];
        BinaryPrimitives.WriteInt32LittleEndian(length, bytes.Length);
        packet.Write(length);
        using (var zip = new GZipStream(packet, CompressionLevel.Optimal, leaveOpen: true))
            zip.Write(bytes);
        return Convert.ToBase64String(packet.ToArray());
    }
}
