using System.Globalization;
using System.Numerics;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Strivane.Server;

/// <summary>
/// The fields of a call or an event, however they came. A handler says what it needs, and gets that or has refused: a field is
/// required unless <c>orElse</c> stands for it. Numbers may come as texts, and texts as numbers.
/// </summary>
public sealed class Form
{
    readonly Dictionary<string, string> fields;

    internal Form(Request request, Dictionary<string, string> fields)
    {
        Request = request;
        this.fields = fields;
    }

    /// <summary>Of an event, it has only the sender and the header "Host".</summary>
    public Request Request { get; }

    /// <summary>The line on which an event came.</summary>
    public PlayerLine? Line { get; internal init; }

    /// <summary>What stands in the path for the "*" of its route.</summary>
    public string Rest { get; internal init; } = "";

    /// <summary>Told each field that is asked for, and as what: so a test learns what a handler takes.</summary>
    internal Action<string, Type>? Asked { get; init; }

    /// <summary>The JSON that the fields came from, if they did.</summary>
    internal string Whole { get; init; } = "{}";

    public bool Has(string name) => Field<string>(name) != null;

    public string Text(string name, string? orElse = null, int longest = 1024)
    {
        var text = Field<string>(name);
        if (text == null) return orElse ?? throw Missing(name);
        return text.Length <= longest ? text : throw Wrong(name);
    }

    public int Int(string name, int? orElse = null, int min = int.MinValue, int max = int.MaxValue) => Number(name, orElse, min, max);

    public long Long(string name, long? orElse = null, long min = long.MinValue, long max = long.MaxValue) =>
        Number(name, orElse, min, max);

    /// <summary>A finite number, to the bit as it was sent.</summary>
    public float Float(string name, float? orElse = null, float min = float.MinValue, float max = float.MaxValue) =>
        Number(name, orElse, min, max);

    /// <summary>1 or true; 0, false or nothing.</summary>
    public bool Flag(string name) => Field<bool>(name)?.ToLowerInvariant() switch
    {
        "1" or "true" => true,
        "0" or "false" or "" or null => false,
        _ => throw Wrong(name),
    };

    /// <summary>A field that is JSON, or a text of JSON, as a record or a list.</summary>
    public T Read<T>(string name) => Parse<T>(name, Field<T>(name) ?? throw Missing(name));

    /// <summary>All of an event, or of a JSON body, as a record.</summary>
    public T Read<T>()
    {
        Asked?.Invoke("", typeof(T));
        return Parse<T>("the message", Whole);
    }

    /// <summary>A field that is a JSON list of objects, each as a form of its own.</summary>
    public List<Form> Rows(string name, int most)
    {
        try
        {
            using var list = JsonDocument.Parse(Field<Form[]>(name) ?? throw Missing(name));
            if (list.RootElement.ValueKind != JsonValueKind.Array || list.RootElement.GetArrayLength() > most) throw Wrong(name);
            var rows = new List<Form>();
            foreach (var row in list.RootElement.EnumerateArray()) rows.Add(new(Request, Fields.AddJson([], row.GetRawText(), out _)));
            return rows;
        }
        catch (JsonException)
        {
            throw Wrong(name);
        }
    }

    string? Field<T>(string name)
    {
        Asked?.Invoke(name, typeof(T));
        return fields.GetValueOrDefault(name);
    }

    T Number<T>(string name, T? orElse, T min, T max) where T : struct, INumber<T>
    {
        if (Field<T>(name) is not { Length: > 0 } text) return orElse ?? throw Missing(name);
        return T.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && number >= min && number <= max
            ? number
            : throw Wrong(name);
    }

    static T Parse<T>(string name, string json)
    {
        try
        {
            var kind = (JsonTypeInfo<T>)Json.Received.GetTypeInfo(typeof(T));
            return JsonSerializer.Deserialize(json, kind) is { } read && !HasHole(json) ? read : throw Wrong(name);
        }
        catch (JsonException)
        {
            throw Wrong(name);
        }
    }

    // The serializer keeps null out of a record's fields, but not out of its lists.
    static bool HasHole(string json)
    {
        if (!json.Contains("null")) return false;
        var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(json));
        for (var before = JsonTokenType.None; reader.Read(); before = reader.TokenType)
            if (reader.TokenType == JsonTokenType.Null && before != JsonTokenType.PropertyName) return true;
        return false;
    }

    static Refused Missing(string name) => new($"{name} is missing");
    static Refused Wrong(string name) => new($"{name} is not valid");
}
