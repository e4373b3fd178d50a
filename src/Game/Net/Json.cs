using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;
using Newtonsoft.Json;

namespace Strivane.Game;

/// <summary>Reads, merges and writes the game's records, whose public fields bear the names of their JSON keys.</summary>
/// <remarks>
/// Newtonsoft reads the text and spells the values, but its serializer, trees and writer aren't asked: they need longer to get going
/// than all else at the start of the game, and the serializer drops single elements of a list, where positions have a meaning.
/// </remarks>
public static class Json
{
    const int LongestList = 200;

    static readonly ConcurrentDictionary<Type, Dictionary<string, Member>> known = new();

    /// <summary>A new record with what the text holds. Throws a JsonException when the text isn't a JSON object.</summary>
    public static T Read<T>(string text) where T : class, new() => Merge(new T(), text);

    /// <summary>
    /// Present keys overwrite, absent ones and nulls stay, nested records merge likewise, lists are replaced,
    /// and a value of the wrong kind leaves its field alone. A broken text throws and changes nothing.
    /// </summary>
    public static T Merge<T>(T record, string text) where T : class => Merge(record, Parse(text));

    public static T Merge<T>(T record, JsonTree from) where T : class
    {
        var members = Members(record.GetType());
        foreach (var (key, value) in from)
        {
            if (value == null || !members.TryGetValue(key, out var member)) continue;
            if (value is JsonTree nested && IsRecord(member.Type) && member.Get(record) is { } held)
                Merge(held, nested);
            else if (Convert(value, member.Type) is { } converted) member.Set(record, converted);
        }
        return record;
    }

    public static string Write(object record) => Write(new(), record).ToString();

    /// <summary>The text as a tree whose dates stay the texts that they were.</summary>
    public static JsonTree Parse(string text) => Parse(text, longestList: int.MaxValue);

    static JsonTree Parse(string text, int longestList)
    {
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        if (Next(reader) != JsonToken.StartObject) throw new JsonReaderException("The text is no JSON object.");
        var tree = (JsonTree)Value(reader, longestList)!;
        while (reader.Read())
            if (reader.TokenType != JsonToken.Comment)
                throw new JsonReaderException("More text follows the JSON object.");
        return tree;
    }

    /// <summary>
    /// Whether a text from outside is one JSON object, from its beginning to its end. A list beyond all measure counts as nonsense:
    /// screens have a row for each entry.
    /// </summary>
    public static bool IsWhole(string text)
    {
        try
        {
            Parse(text, LongestList);
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    static JsonToken Next(JsonReader reader)
    {
        while (reader.Read())
            if (reader.TokenType != JsonToken.Comment) return reader.TokenType;
        throw new JsonReaderException("The JSON text breaks off.");
    }

    /// <summary>What begins where the reader stands. The reader sees to it that the marks pair up, and limits the depth.</summary>
    static object? Value(JsonReader reader, int longestList)
    {
        switch (reader.TokenType)
        {
            case JsonToken.StartObject:
                var tree = new JsonTree();
                while (Next(reader) == JsonToken.PropertyName)
                {
                    var key = (string)reader.Value!;
                    Next(reader);
                    tree[key] = Value(reader, longestList);
                }
                return tree;
            case JsonToken.StartArray:
                var list = new List<object?>();
                while (Next(reader) != JsonToken.EndArray)
                {
                    if (list.Count == longestList) throw new JsonReaderException($"The list is too long at {reader.Path}.");
                    list.Add(Value(reader, longestList));
                }
                return list;
            case JsonToken.StartConstructor or JsonToken.EndObject or JsonToken.EndArray:
                throw new JsonReaderException($"A value is missing at {reader.Path}.");
            default:
                return reader.Value;
        }
    }

    static StringBuilder Write(StringBuilder text, object? value) => value switch
    {
        null => text.Append("null"),
        string words => text.Append(JsonConvert.ToString(words)),
        bool flag => text.Append(flag ? "true" : "false"),
        int or long or Enum =>
            text.Append(System.Convert.ToInt64(value, CultureInfo.InvariantCulture).ToString(CultureInfo.InvariantCulture)),
        float number => text.Append(float.IsFinite(number) ? JsonConvert.ToString(number) : $"\"{JsonConvert.ToString(number)}\""),
        double number => text.Append(double.IsFinite(number) ? JsonConvert.ToString(number) : $"\"{JsonConvert.ToString(number)}\""),
        ValueType => text.Append(JsonConvert.ToString(value)),
        IList list and not IDictionary => WriteList(text, list),
        _ => WriteRecord(text, value),
    };

    static StringBuilder WriteList(StringBuilder text, IList list)
    {
        text.Append('[');
        for (var i = 0; i < list.Count; i++)
            Write(text.Append(i > 0 ? "," : ""), list[i]);
        return text.Append(']');
    }

    static StringBuilder WriteRecord(StringBuilder text, object record)
    {
        var begun = text.Append('{').Length;
        foreach (var (key, held) in Content(record))
            if (held != null)
                Write(Write(text.Append(text.Length > begun ? "," : ""), key).Append(':'), held);
        return text.Append('}');
    }

    static IEnumerable<(string key, object? value)> Content(object record) => record is IDictionary table
        ? table.Keys.Cast<string>().Select(key => (key, table[key]))
        : Members(record.GetType()).Select(member => (member.Key, member.Value.Get(record)));

    /// <summary>The value in the kind of a field, where numbers and texts stand for each other; null when it's of the wrong kind.</summary>
    static object? Convert(object? value, Type type) => value switch
    {
        JsonTree nested when IsRecord(type) => Merge(Activator.CreateInstance(type)!, nested),
        JsonTree table when IsTable(type) => ConvertTable(table, type),
        List<object?> list when IsList(type) => ConvertList(list, type),
        null or JsonTree or List<object?> => null,
        _ => ConvertPlain(value, Nullable.GetUnderlyingType(type) ?? type),
    };

    static IList? ConvertList(List<object?> from, Type type)
    {
        var kind = type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[0];
        var list = type.IsArray ? Array.CreateInstance(kind, from.Count) : (IList)Activator.CreateInstance(type)!;
        for (var i = 0; i < from.Count; i++)
        {
            var element = Convert(from[i], kind);
            if (element == null) return null;
            if (type.IsArray) list[i] = element;
            else list.Add(element);
        }
        return list;
    }

    static IDictionary? ConvertTable(JsonTree from, Type type)
    {
        var table = (IDictionary)Activator.CreateInstance(type)!;
        foreach (var (key, value) in from)
        {
            var element = Convert(value, type.GetGenericArguments()[1]);
            if (element == null) return null;
            table[key] = element;
        }
        return table;
    }

    static object? ConvertPlain(object value, Type type)
    {
        try
        {
            if (type.IsEnum)
                return Enum.ToObject(type, System.Convert.ToInt32(value, CultureInfo.InvariantCulture));
            if (value is bool != (type == typeof(bool))) return null;
            var converted = System.Convert.ChangeType(value, type, CultureInfo.InvariantCulture);
            return converted is float.NaN or double.NaN ? null : converted; // no comparison would hold it to any range
        }
        catch (Exception fault) when (fault is FormatException or OverflowException or InvalidCastException)
        {
            return null;
        }
    }

    static bool IsList(Type type) => typeof(IList).IsAssignableFrom(type);
    static bool IsTable(Type type) => typeof(IDictionary).IsAssignableFrom(type);
    static bool IsRecord(Type type) => type.IsClass && type != typeof(string) && !IsList(type) && !IsTable(type);

    static Dictionary<string, Member> Members(Type type) => known.GetOrAdd(type, static type =>
    {
        var members = new Dictionary<string, Member>();
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance))
            members[field.Name] = new(field.FieldType, field.GetValue, field.SetValue);
        foreach (var property in type.GetProperties(BindingFlags.Public | BindingFlags.Instance))
            if (property.CanWrite || type.IsDefined(typeof(CompilerGeneratedAttribute))) // an anonymous object has only getters
                members[property.Name] = new(property.PropertyType, property.GetValue, property.SetValue);
        return members;
    });

    sealed record Member(Type Type, Func<object, object?> Get, Action<object, object?> Set);
}
