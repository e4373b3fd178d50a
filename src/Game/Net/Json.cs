using System.Collections;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;
using ErrorEventArgs = Newtonsoft.Json.Serialization.ErrorEventArgs;

namespace Strivane.Game;

/// <summary>Reads, merges and writes the game's records, whose fields bear the names of their JSON keys.</summary>
public static class Json
{
    static readonly JsonSerializer serializer = JsonSerializer.Create(new()
    {
        ContractResolver = new RecordContracts(),
        NullValueHandling = NullValueHandling.Ignore,
        Error = KeepField,
    });

    /// <summary>A new record with what the text holds. Throws a JsonException when the text isn't a JSON object.</summary>
    public static T Read<T>(string text) where T : class, new() => Merge(new T(), text);

    /// <summary>
    /// Present keys overwrite, absent ones and nulls stay, nested records merge likewise, lists are replaced,
    /// and a value of the wrong kind leaves its field alone. A broken text throws and changes nothing.
    /// </summary>
    public static T Merge<T>(T record, string text) where T : class => Merge(record, Parse(text));

    public static T Merge<T>(T record, JObject from) where T : class
    {
        using var reader = from.CreateReader();
        serializer.Populate(reader, record);
        return record;
    }

    public static string Write(object record)
    {
        using var text = new StringWriter();
        serializer.Serialize(text, record);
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

    // A wrong element spoils its whole list, since positions have a meaning; so the error goes up to the field that holds the list.
    static void KeepField(object? sender, ErrorEventArgs error) =>
        error.ErrorContext.Handled = error.CurrentObject is not IEnumerable;

    sealed class RecordContracts : DefaultContractResolver
    {
        protected override JsonProperty CreateProperty(System.Reflection.MemberInfo member, MemberSerialization serialization)
        {
            var property = base.CreateProperty(member, serialization);
            if (typeof(IEnumerable).IsAssignableFrom(property.PropertyType))
                property.ObjectCreationHandling = ObjectCreationHandling.Replace;
            property.Ignored |= !property.Writable;
            return property;
        }
    }
}
