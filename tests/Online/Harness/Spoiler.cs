using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using SkiaSharp;
using Strivane.Wire;

namespace Strivane.Game.Tests;

/// <summary>
/// Stands between a game and its server, and spoils what that says: single values, whole lists, pictures. All else in an answer stays as
/// it was, its version too, so the game has no reason to doubt it.
/// </summary>
public sealed partial class Spoiler(Random random)
{
    const int LongList = 20_000, LongText = 50_000, FloodOfEvents = 5000;

    /// <summary>Letters in a list that is made longer. The real way ends if a message is too large.</summary>
    const int MostLetters = 800_000;

    static readonly Lazy<byte[]> hugePicture = new(static () =>
    {
        using var bitmap = new SKBitmap(4096, 4096);
        return bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    });

    static readonly double[] oddNumbers = [0, 1, -1, 2, 7, 999, int.MaxValue, int.MinValue, 4e9, long.MaxValue, 1e300, 0.5, -1e-9];
    static readonly string[] oddTexts =
    [
        "", " ", "0", "-1", "1", "NaN", "null", "<b>", "{0} {", "\0", "../../settings.db", "http://127.0.0.1:1/x.png", "/content/x",
        "9999-99-99 99:99:99", "2099-01-01 00:00:00", "#zzz", "😀", new('W', LongText),
    ];

    public WebAnswer Answer(WebAnswer answer)
    {
        if (answer.Status == 0 || random.Next(2) > 0) return answer;
        if (answer.Body is [0x89 or 0xFF or (byte)'R', ..]) return answer with { Body = hugePicture.Value };
        return Parse(answer.Text) is { } json ? new(answer.Status, Sealed(json, Spoil)) { Headers = answer.Headers } : answer;
    }

    /// <summary>The frames that take a frame's place.</summary>
    public IEnumerable<string> Frame(string frame)
    {
        if (random.Next(2) > 0 || Event().Match(frame) is not { Success: true } parts) return [frame];
        if (Parse(parts.Groups["json"].Value) is not JsonArray { Count: > 0 } list) return [frame];
        var isAnswer = frame.StartsWith("43");
        if (!isAnswer && list.Count < 2) return [frame];
        var place = isAnswer ? 0 : 1;
        list[place] = Spoil(list[place]?.DeepClone());
        var spoilt = parts.Groups["head"].Value + list.ToJsonString();
        return !isAnswer && random.Next(100) == 0 ? Enumerable.Repeat(spoilt, FloodOfEvents) : [spoilt];
    }

    static JsonNode? Parse(string text)
    {
        try { return JsonNode.Parse(text); }
        catch (JsonException) { return null; }
    }

    /// <summary>The inbox's answers are encrypted, and would else only be unreadable.</summary>
    static string Sealed(JsonNode json, Func<JsonNode?, JsonNode?> spoil)
    {
        var data = (json as JsonObject)?["d"] as JsonValue;
        if (data?.TryGetValue<string>(out var encrypted) != true) return Text(spoil(json));
        string open;
        try { open = EncryptionDecryptionManager.DecryptStr(encrypted!, addPading: true, useRandomKey: false); }
        catch (Exception fault) when (fault is FormatException or CryptographicException) { return Text(spoil(json)); }
        json["d"] = EncryptionDecryptionManager.EncryptStr(Text(spoil(JsonNode.Parse(open))), addPading: true);
        return Text(json);
    }

    static string Text(JsonNode? json) => json?.ToJsonString() ?? "null";

    /// <summary>The larger an answer, the more of it is spoilt.</summary>
    JsonNode? Spoil(JsonNode? json)
    {
        var places = Places(json).ToArray();
        for (var count = random.Next(1, 3 + places.Length / 20); count > 0 && places.Length > 0; count--)
        {
            var (holder, key) = places[random.Next(places.Length)];
            if (holder is JsonArray list && (int)key < list.Count) list[(int)key] = Odd(list[(int)key]);
            else if (holder is JsonObject record && record.ContainsKey((string)key)) Change(record, (string)key);
        }
        return json;
    }

    void Change(JsonObject record, string key)
    {
        if (random.Next(10) == 0) record.Remove(key);
        else record[key] = Odd(record[key]);
    }

    JsonNode? Odd(JsonNode? value)
    {
        if (random.Next(12) == 0) return null;
        return value switch
        {
            JsonArray { Count: 0 } => new JsonArray(NetworkConstant.GetAppVersionCode()), // such as the versions that are barred
            JsonArray list => random.Next(4) switch
            {
                0 => new JsonArray(),
                1 => Longer(list),
                _ => new JsonArray([.. list.Reverse().Select(static item => item?.DeepClone())]),
            },
            JsonObject => new JsonObject(),
            JsonValue number when number.GetValueKind() == JsonValueKind.Number => Any(oddNumbers),
            JsonValue flag when flag.TryGetValue<bool>(out var isSo) => !isSo,
            _ => Any(oddTexts),
        };
    }

    static JsonArray Longer(JsonArray list)
    {
        var length = MostLetters / Math.Max(1, list.ToJsonString().Length / list.Count);
        return [.. Enumerable.Range(0, Math.Clamp(length, 1, LongList)).Select(i => list[i % list.Count]?.DeepClone())];
    }

    static IEnumerable<(JsonNode Holder, object Key)> Places(JsonNode? node) => node switch
    {
        JsonObject record => record.SelectMany(field => Places(field.Value).Prepend((record, field.Key))),
        JsonArray list => list.SelectMany((item, place) => Places(item).Prepend((list, place))),
        _ => [],
    };

    T Any<T>(T[] all) => all[random.Next(all.Length)];

    [GeneratedRegex(@"^(?<head>4[23]\d*)(?<json>\[.*)$", RegexOptions.Singleline)]
    private static partial Regex Event();

    /// <summary>A line on which a game's spoiler, if it has one, meets what arrives before the game does.</summary>
    internal sealed class Cable(MemoryTransport inner, Func<Spoiler?> spoiler) : ITransport
    {
        readonly Queue<string> arrived = [];

        public string? Ended => inner.Ended;
        public string? Take() => arrived.TryDequeue(out var frame) ? frame : inner.Take();
        public void Send(string frame) => inner.Send(frame);
        public void Close() => inner.Close();

        /// <summary>Outside the game's frames, which are timed.</summary>
        public void Meet()
        {
            if (spoiler() is not { } busy) return;
            while (inner.Take() is { } frame)
                foreach (var spoilt in busy.Frame(frame)) arrived.Enqueue(spoilt);
        }
    }
}
