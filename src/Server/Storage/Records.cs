/*
 * Turns objects into UTF-8 JSON and back by two recursive walks that have to mirror each other.
 * Writing picks its case by the runtime type of each value, reading by the declared type, since
 * the JSON names none. Both pass tables, lists and records to methods that call back for each item
 * inside, and records get their members and constructor from Shape. A new kind of field therefore
 * needs a case in both walks.
 */
using System.Buffers;
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Strivane.Server;

/// <summary>
/// Writes and reads the server's own records. Names are spelt as in the code, and read in any case; what is missing keeps its default;
/// null is stored, but not sent. The library's serializer would compile code for each kind of field, half of all that a start compiles.
/// </summary>
static class Records
{
    /// <summary>
    /// With stored set, members that can't be set are left out and nulls are kept; without it, the
    /// other way round. The choice is made in WriteRecord alone, and is only passed along
    /// elsewhere.
    /// </summary>
    public static byte[] Write(object? value, bool stored)
    {
        var bytes = new ArrayBufferWriter<byte>(1024);
        // Without validation the writer doesn't notice a missing end or name, so each method here
        // must close what it starts. The depth limit still holds and equals the one
        // JsonDocument.Parse has by default: what nests deeper fails here and not when it is read.
        var options = new JsonWriterOptions { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, MaxDepth = 64, SkipValidation = true };
        // The writer hands its last bytes to the buffer only when it is disposed, so this must end
        // before they are copied.
        using (var writer = new Utf8JsonWriter(bytes, options)) Write(writer, value, stored);
        return bytes.WrittenSpan.ToArray();
    }

    /// <summary>
    /// A JSON null gives null for a class, but fails in the cast if T is a plain value type such as
    /// int.
    /// </summary>
    public static T Read<T>(JsonElement json) => (T)Read(json, typeof(T))!;

    public static object? Read(byte[] json, Type type)
    {
        using var document = JsonDocument.Parse(json);
        return Read(document.RootElement, type);
    }

    public static object? Read(JsonElement json, Type type)
    {
        // The clone outlives the document, which the overload for bytes disposes before its caller
        // sees the result. As this comes before the test for null, a JSON null becomes an element
        // of kind Null here.
        if (type == typeof(JsonElement) || type == typeof(object)) return json.Clone();
        if (json.ValueKind == JsonValueKind.Null) return null;
        if (Nullable.GetUnderlyingType(type) is { } plain) return Read(json, plain);
        // Must precede the switch: the type code of an enum is that of its number, and a bare int
        // would come out.
        if (type.IsEnum) return Enum.ToObject(type, json.GetInt64());
        // The order counts. A byte[] is also an IList, and so is an OrderedDictionary, so both are
        // caught before the lists. An interface is taken for a list, whichever it is.
        return Type.GetTypeCode(type) switch
        {
            TypeCode.String => json.GetString(),
            TypeCode.Boolean => json.GetBoolean(),
            TypeCode.Int32 => json.GetInt32(),
            TypeCode.Int64 => json.GetInt64(),
            TypeCode.Single => json.GetSingle(),
            TypeCode.Double => json.GetDouble(),
            TypeCode.DateTime => json.GetDateTime(),
            _ when type == typeof(DateOnly) => DateOnly.ParseExact(json.GetString()!, "O", CultureInfo.InvariantCulture),
            _ when type == typeof(byte[]) => json.GetBytesFromBase64(),
            _ when type.IsAssignableTo(typeof(IDictionary)) => ReadTable(json, type),
            _ when type.IsInterface || type.IsAssignableTo(typeof(IList)) => ReadList(json, type),
            _ when IsOurs(type) => ReadRecord(json, type),
            _ => throw Unknown(type),
        };
    }

    // An anonymous class has no namespace.
    static bool IsOurs(Type type) => type.Namespace?.StartsWith(nameof(Strivane), StringComparison.Ordinal) != false;

    static NotSupportedException Unknown(Type type) => new($"No record can hold a {type}");

    static void Write(Utf8JsonWriter writer, object? value, bool stored)
    {
        // Here, too, the order counts: strings, byte arrays, JSON nodes and tables can all be
        // enumerated, and would end as arrays if the case for IEnumerable came first.
        switch (value)
        {
            case null: writer.WriteNullValue(); break;
            case string text: writer.WriteStringValue(text); break;
            case bool flag: writer.WriteBooleanValue(flag); break;
            case int number: writer.WriteNumberValue(number); break;
            case long number: writer.WriteNumberValue(number); break;
            case float number: writer.WriteNumberValue(number); break;
            case double number: writer.WriteNumberValue(number); break;
            case DateTime time: writer.WriteStringValue(time); break;
            case DateOnly day: writer.WriteStringValue(day.ToString("O", CultureInfo.InvariantCulture)); break;
            case byte[] bytes: writer.WriteBase64StringValue(bytes); break;
            case Live balance: LiveMarker.Write(writer, balance); break;
            case Enum choice: writer.WriteNumberValue(Convert.ToInt64(choice, CultureInfo.InvariantCulture)); break;
            case JsonElement element: element.WriteTo(writer); break;
            case JsonNode node: node.WriteTo(writer); break;
            case IDictionary table: WriteTable(writer, table, stored); break;
            case IEnumerable list: WriteList(writer, list, stored); break;
            case var _ when IsOurs(value.GetType()): WriteRecord(writer, value, stored); break;
            default: throw Unknown(value.GetType());
        }
    }

    static void WriteTable(Utf8JsonWriter writer, IDictionary table, bool stored)
    {
        writer.WriteStartObject();
        for (var entries = table.GetEnumerator(); entries.MoveNext();)
        {
            // An enum is written by its name as a key, but by its number as a value. ReadTable and
            // Read expect just that.
            writer.WritePropertyName(Convert.ToString(entries.Key, CultureInfo.InvariantCulture)!);
            Write(writer, entries.Value, stored);
        }
        writer.WriteEndObject();
    }

    static void WriteList(Utf8JsonWriter writer, IEnumerable list, bool stored)
    {
        writer.WriteStartArray();
        foreach (var item in list) Write(writer, item, stored);
        writer.WriteEndArray();
    }

    static void WriteRecord(Utf8JsonWriter writer, object record, bool stored)
    {
        writer.WriteStartObject();
        foreach (var member in Shape.Of(record.GetType()).Members)
        {
            if (stored && member.Set == null) continue;
            var value = member.Get(record);
            // A stored null has to stay: if it were left out, a member whose default isn't null
            // would come back with that default.
            if (!stored && value == null) continue;
            writer.WritePropertyName(member.Name);
            Write(writer, value, stored);
        }
        writer.WriteEndObject();
    }

    static IList ReadList(JsonElement json, Type type)
    {
        var kind = type.GetElementType() ?? type.GetGenericArguments()[0];
        // An array serves for an interface, too: IReadOnlyList<int> gets an int[] of the exact
        // length. Other types need a constructor without parameters, and are filled by Add.
        var isArray = type.IsArray || type.IsInterface;
        var list = isArray ? Array.CreateInstance(kind, json.GetArrayLength()) : (IList)Activator.CreateInstance(type)!;
        var at = 0;
        foreach (var item in json.EnumerateArray())
            if (isArray) list[at++] = Read(item, kind);
            else list.Add(Read(item, kind));
        return list;
    }

    // Compiled ahead of time, the library keeps the constructors of List and Dictionary for such uses, but not this one.
    [DynamicDependency("#ctor()", typeof(OrderedDictionary<,>))]
    static IDictionary ReadTable(JsonElement json, Type type)
    {
        var table = (IDictionary)Activator.CreateInstance(type)!;
        var kinds = type.GetGenericArguments();
        foreach (var entry in json.EnumerateObject())
        {
            var key = kinds[0].IsEnum
                ? Enum.Parse(kinds[0], entry.Name, ignoreCase: true)
                : Convert.ChangeType(entry.Name, kinds[0], CultureInfo.InvariantCulture);
            // Set by index and not added, so of two equal keys the last one holds instead of
            // failing.
            table[key] = Read(entry.Value, kinds[1]);
        }
        return table;
    }

    /// <summary>What is missing keeps its default, and what the class doesn't know is passed over.</summary>
    static object ReadRecord(JsonElement json, Type type)
    {
        var shape = Shape.Of(type);
        var arguments = Array.ConvertAll(shape.Parameters, static parameter => parameter.HasDefaultValue ? parameter.DefaultValue : null);
        var members = new List<Shape.Member>();
        var values = new List<object?>();
        foreach (var entry in json.EnumerateObject())
        {
            var name = entry.Name;
            // Parameters go before members, as a positional record has both under one name: "by"
            // fills the parameter By, and isn't set a second time.
            var at = Array.FindIndex(shape.Parameters, parameter => name.Equals(parameter.Name, StringComparison.OrdinalIgnoreCase));
            if (at >= 0) arguments[at] = Read(entry.Value, shape.Parameters[at].ParameterType);
            else if (shape.Find(name) is { Set: not null } member)
            {
                // Kept until the loop ends, because the record can't be made before all its
                // arguments are known, and they may come in any order.
                members.Add(member);
                values.Add(Read(entry.Value, member.Type));
            }
        }
        var record = shape.Constructor?.Invoke(arguments) ?? Activator.CreateInstance(type)!;
        // After the constructor, so that values from the JSON replace what it and the initializers
        // have set.
        for (var i = 0; i < members.Count; i++) members[i].Set!(record, values[i]);
        return record;
    }
}
