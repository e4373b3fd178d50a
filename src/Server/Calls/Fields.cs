using System.Net;
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.WebUtilities;
using Microsoft.Net.Http.Headers;

namespace Strivane.Server;

/// <summary>Reads the fields of a form, as texts, from a query, a body or an event. What can't be read is refused.</summary>
static class Fields
{
    /// <summary>Of a call or an event, at most. A game sends twenty; thousands would take more memory than all that they say.</summary>
    public const int Most = 200;

    /// <summary>Those of the query and of the body; <paramref name="json"/> is the body if it is JSON.</summary>
    public static Dictionary<string, string> Of(Request request, out string json)
    {
        var fields = AddEncoded([], request.Query);
        var type = request.Header("Content-Type");
        json = "{}";
        if (request.Body.Length == 0) return fields;
        if (type.StartsWith("multipart/", StringComparison.OrdinalIgnoreCase)) return AddParts(fields, type, request.Body);
        var body = Encoding.UTF8.GetString(request.Body);
        return type.Contains("json", StringComparison.OrdinalIgnoreCase) ? AddJson(fields, body, out json) : AddEncoded(fields, body);
    }

    public static Dictionary<string, string> AddEncoded(Dictionary<string, string> fields, string encoded)
    {
        foreach (var pair in encoded.Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            var sides = pair.Split('=', 2);
            Add(fields, WebUtility.UrlDecode(sides[0]), sides is [_, var value] ? WebUtility.UrlDecode(value) : "");
        }
        return fields;
    }

    /// <summary>The members of an object, which may also come inside a text; <paramref name="bare"/> is the object's JSON.</summary>
    /// <param name="listed">If a list will do, too: the names of its items.</param>
    public static Dictionary<string, string> AddJson(Dictionary<string, string> fields, string json, out string bare,
        string[]? listed = null)
    {
        try
        {
            using var document = JsonDocument.Parse(bare = json);
            var root = document.RootElement;
            if (root.ValueKind == JsonValueKind.String && root.GetString()!.TrimStart() is ['{', ..] inner)
                return AddJson(fields, inner, out bare);
            if (root.ValueKind == JsonValueKind.Null) return fields;
            var members = listed != null && root.ValueKind == JsonValueKind.Array
                ? listed.Zip(root.EnumerateArray())
                : root.EnumerateObject().Select(static member => (member.Name, member.Value));
            foreach (var (name, value) in members)
            {
                if (value.ValueKind == JsonValueKind.Null) continue;
                Add(fields, name, value.ValueKind == JsonValueKind.String ? value.GetString()! : value.GetRawText());
            }
            return fields;
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException)
        {
            throw new Refused("this is no JSON object");
        }
    }

    static Dictionary<string, string> AddParts(Dictionary<string, string> fields, string type, byte[] body)
    {
        try
        {
            // All of the body is in memory, so none of these tasks waits.
            var reader = new MultipartReader(MediaTypeHeaderValue.Parse(type).Boundary.ToString(), new MemoryStream(body));
            while (reader.ReadNextSectionAsync().GetAwaiter().GetResult() is { } section)
                if (section.AsFormDataSection() is { } field) Add(fields, field.Name, field.GetValueAsync().GetAwaiter().GetResult());
            return fields;
        }
        catch (Exception fault) when (fault is FormatException or IOException or InvalidDataException or ArgumentException)
        {
            throw new Refused("this is no multipart form");
        }
    }

    static void Add(Dictionary<string, string> fields, string name, string value)
    {
        fields[name] = value;
        if (fields.Count > Most) throw new Refused("too many fields");
    }
}
