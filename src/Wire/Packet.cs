using System.Globalization;
using System.Text.Json;

namespace Strivane.Wire;

/// <summary>
/// One frame of Socket.IO revision 5 over Engine.IO 4: a head of one or two digits, a number if an acknowledgement
/// is asked for or given, and JSON. So <c>427["aim",{"x":1}]</c> is an event, and <c>437[true]</c> acknowledges it.
/// </summary>
readonly record struct Packet(string Head, int? Number, string Body)
{
    public const string Open = "0", Close = "1", Ping = "2", Pong = "3", Noop = "6";
    public const string Connect = "40", Disconnect = "41", Event = "42", Acknowledge = "43", Refusal = "44";

    /// <exception cref="FormatException">It is no packet.</exception>
    public static Packet Read(string frame)
    {
        var start = frame.StartsWith('4') ? 2 : 1;
        if (frame.Length < start) throw new FormatException("A packet without a kind");
        var end = start;
        while (end < frame.Length && char.IsAsciiDigit(frame[end])) end++;
        if (end == start) return new(frame[..start], null, frame[end..]);
        return int.TryParse(frame.AsSpan(start..end), CultureInfo.InvariantCulture, out var number)
            ? new(frame[..start], number, frame[end..])
            : throw new FormatException("A packet's number is too large");
    }

    public static string Quote(string text) => $"\"{JsonEncodedText.Encode(text)}\"";

    /// <summary>The name and the first argument of an event.</summary>
    public (string Name, string? Json) ReadEvent() => ReadBody(static list =>
        (list[0].GetString() ?? throw new FormatException(), At(list, 1)));

    /// <summary>The first argument of an acknowledgement.</summary>
    public string? ReadAnswer() => ReadBody(static list => At(list, 0));

    /// <exception cref="FormatException">The body is no JSON, or not of the shape that the reader expects.</exception>
    public T ReadBody<T>(Func<JsonElement, T> read)
    {
        try
        {
            using var body = JsonDocument.Parse(Body);
            return read(body.RootElement);
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or IndexOutOfRangeException
            or KeyNotFoundException or ArgumentException)
        {
            throw new FormatException("A packet's JSON is not as it should be", e);
        }
    }

    static string? At(JsonElement list, int index) => list.GetArrayLength() > index ? list[index].GetRawText() : null;
}
