using System.Reflection;
using System.Text;
using SkiaSharp;

namespace Strivane.Stage;

/// <summary>Takes the marks &lt;color=…&gt; and &lt;b&gt; out of a text and tells which letters they cover.</summary>
public static class Marks
{
    internal readonly record struct Span(int Start, SKColor? Color, bool Bold);

    const string ColorMark = "color=";

    public static string Remove(string text) => text.Contains('<') ? Walk(text, null) : text;

    internal static (string Text, List<Span> Spans) Read(string text)
    {
        List<Span> spans = [new(0, null, false)];
        List<SKColor?> colors = [null];
        var bold = 0;
        var plain = Walk(text, (mark, at) =>
        {
            if (mark is "b" or "/b") bold = Math.Max(0, bold + (mark == "b" ? 1 : -1));
            else if (mark != "/color") colors.Add(Color(mark[ColorMark.Length..]) ?? colors[^1]);
            else if (colors.Count > 1) colors.RemoveAt(colors.Count - 1);
            spans.Add(new(at, colors[^1], bold > 0));
        });
        return (plain, spans);
    }

    /// <summary>The text without its marks. Each is told in small letters, with its place in what is left.</summary>
    static string Walk(string text, Action<string, int>? met)
    {
        var plain = new StringBuilder(text.Length);
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '<' && MarkAt(text, i + 1) is { } mark)
            {
                met?.Invoke(mark, plain.Length);
                i += mark.Length + 1;
            }
            else plain.Append(text[i]);
        }
        return plain.ToString();
    }

    // By hand, since the log's first line would else wait for the regular expressions to load.
    static string? MarkAt(string text, int start)
    {
        var end = start;
        while (end < text.Length && (char.IsAsciiLetterOrDigit(text[end]) || text[end] is '/' or '=' or '#')) end++;
        if (end == text.Length || text[end] != '>') return null;
        var mark = text[start..end].ToLowerInvariant();
        var isColor = mark.Length > ColorMark.Length && mark.StartsWith(ColorMark, StringComparison.Ordinal);
        return isColor || mark is "b" or "/b" or "/color" ? mark : null;
    }

    /// <summary>#rgb, #rrggbb, #rrggbbaa or a colour's English name.</summary>
    static SKColor? Color(string name)
    {
        const BindingFlags anyCase = BindingFlags.Public | BindingFlags.Static | BindingFlags.IgnoreCase;
        if (name[0] != '#') return (SKColor?)typeof(SKColors).GetField(name, anyCase)?.GetValue(null);
        if (name.Length == 9) name = $"#{name[7..]}{name[1..7]}";
        return SKColor.TryParse(name, out var color) ? color : null;
    }
}
