using System.Globalization;
using System.Text;

namespace Strivane.Game;

/// <summary>The fields of a call as they travel.</summary>
readonly record struct FormBody(string Type, string Text)
{
    const int LongestEncoded = 256;

    public static FormBody AsJson(OrderedDictionary<string, object> fields) => new("application/json", Json.Write(fields));

    public static FormBody Encoded(OrderedDictionary<string, object> fields) => new("application/x-www-form-urlencoded",
        string.Join('&', fields.Select(field => $"{Uri.EscapeDataString(field.Key)}={Uri.EscapeDataString(TextOf(field.Value))}")));

    /// <summary>Encoded like an address, unless a value is long: that would triple it.</summary>
    public static FormBody Fitting(OrderedDictionary<string, object> fields)
    {
        if (fields.Values.All(value => TextOf(value).Length <= LongestEncoded)) return Encoded(fields);
        var boundary = Guid.NewGuid().ToString("N");
        var text = new StringBuilder();
        foreach (var (name, value) in fields)
            text.Append($"--{boundary}\r\nContent-Disposition: form-data; name=\"{name}\"\r\n\r\n{TextOf(value)}\r\n");
        return new($"multipart/form-data; boundary={boundary}", $"{text}--{boundary}--\r\n");
    }

    static string TextOf(object value) => value switch
    {
        string text => text,
        Enum member => member.ToString("D"),
        IFormattable number => number.ToString(null, CultureInfo.InvariantCulture),
        _ => Json.Write(value),
    };
}
