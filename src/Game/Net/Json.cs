using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Strivane.Game;

/// <summary>Reads, merges and writes the game's records, whose public fields bear the names of their JSON keys.</summary>
/// <remarks>
/// Newtonsoft reads and writes the text, but its serializer isn't asked: it needs longer to get going than all else at the start
/// of the game, and it drops single elements of a list, where positions have a meaning.
/// </remarks>
public static class Json
{
    static readonly ConcurrentDictionary<Type, Dictionary<string, Member>> known = new();

    /// <summary>A new record with what the text holds. Throws a JsonException when the text isn't a JSON object.</summary>
    public static T Read<T>(string text) where T : class, new() => Merge(new T(), text);

    /// <summary>
    /// Present keys overwrite, absent ones and nulls stay, nested records merge likewise, lists are replaced,
    /// and a value of the wrong kind leaves its field alone. A broken text throws and changes nothing.
    /// </summary>
    public static T Merge<T>(T record, string text) where T : class => Merge(record, Parse(text));

    public static T Merge<T>(T record, JObject from) where T : class
    {
        var members = Members(record.GetType());
        foreach (var (key, value) in from)
        {
            if (value == null || !members.TryGetValue(key, out var member))
                continue;
            if (value is JObject nested && IsRecord(member.Type) && member.Get(record) is { } held)
                Merge(held, nested);
            else if (Convert(value, member.Type) is { } converted)
                member.Set(record, converted);
        }
        return record;
    }

    public static string Write(object record)
    {
        using var text = new StringWriter(CultureInfo.InvariantCulture);
        using var writer = new JsonTextWriter(text);
        Write(writer, record);
        return text.ToString();
    }

    /// <summary>The text as a tree whose dates stay the texts that they were.</summary>
    public static JObject Parse(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        var tree = JObject.Load(reader);
        while (reader.Read())
            if (reader.TokenType != JsonToken.Comment)
                throw new JsonReaderException("More text follows the JSON object.");
        return tree;
    }

    /// <summary>Whether the text is one JSON object, from its beginning to its end.</summary>
    public static bool IsWhole(string text)
    {
        try
        {
            Parse(text);
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    static void Write(JsonTextWriter writer, object value)
    {
        switch (value)
        {
            case Enum:
                writer.WriteValue(System.Convert.ToInt32(value, CultureInfo.InvariantCulture));
                break;
            case string or ValueType:
                writer.WriteValue(value);
                break;
            case IList list and not IDictionary:
                writer.WriteStartArray();
                foreach (var element in list)
                    Write(writer, element!);
                writer.WriteEndArray();
                break;
            default:
                writer.WriteStartObject();
                foreach (var (key, held) in Content(value))
                {
                    if (held == null)
                        continue;
                    writer.WritePropertyName(key);
                    Write(writer, held);
                }
                writer.WriteEndObject();
                break;
        }
    }

    static IEnumerable<(string key, object? value)> Content(object record) => record is IDictionary table
        ? table.Keys.Cast<string>().Select(key => (key, table[key]))
        : Members(record.GetType()).Select(member => (member.Key, member.Value.Get(record)));

    /// <summary>The value in the kind of a field, where numbers and texts stand for each other; null when it's of the wrong kind.</summary>
    static object? Convert(JToken value, Type type) => value switch
    {
        JObject nested when IsRecord(type) => Merge(Activator.CreateInstance(type)!, nested),
        JObject table when IsTable(type) => ConvertTable(table, type),
        JArray list when IsList(type) => ConvertList(list, type),
        JValue { Value: { } plain } => ConvertPlain(plain, Nullable.GetUnderlyingType(type) ?? type),
        _ => null,
    };

    static IList? ConvertList(JArray from, Type type)
    {
        var kind = type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[0];
        var list = type.IsArray ? Array.CreateInstance(kind, from.Count) : (IList)Activator.CreateInstance(type)!;
        for (var i = 0; i < from.Count; i++)
        {
            if (Convert(from[i], kind) is not { } element)
                return null;
            if (type.IsArray) list[i] = element;
            else list.Add(element);
        }
        return list;
    }

    static IDictionary? ConvertTable(JObject from, Type type)
    {
        var table = (IDictionary)Activator.CreateInstance(type)!;
        foreach (var (key, value) in from)
        {
            if (Convert(value!, type.GetGenericArguments()[1]) is not { } element)
                return null;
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
            return value is bool != (type == typeof(bool)) ? null : System.Convert.ChangeType(value, type, CultureInfo.InvariantCulture);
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
