using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Strivane.Stage;

/// <summary>Takes the marks &lt;color=…&gt; and &lt;b&gt; out of a text and tells which letters they cover.</summary>
public static partial class Marks
{
    internal readonly record struct Span(int Start, SKColor? Color, bool Bold);

    [GeneratedRegex(@"<(?:color=(?<color>#?\w+)|(?<bold>b)|/(?<end>color|b))>", RegexOptions.IgnoreCase)]
    private static partial Regex Mark();

    public static string Remove(string text) => text.Contains('<') ? Mark().Replace(text, "") : text;

    internal static (string Text, List<Span> Spans) Read(string text)
    {
        List<Span> spans = [new(0, null, false)];
        var colors = new Stack<SKColor?>([null]);
        var bold = 0;
        var plain = new StringBuilder(text.Length);
        var from = 0;
        foreach (Match mark in Mark().Matches(text))
        {
            plain.Append(text, from, mark.Index - from);
            from = mark.Index + mark.Length;
            if (mark.Groups["color"] is { Success: true } color)
                colors.Push(Color(color.Value) ?? colors.Peek());
            else if (mark.Groups["bold"].Success)
                bold++;
            else if (mark.Groups["end"].Value is "b" or "B")
                bold = Math.Max(0, bold - 1);
            else if (colors.Count > 1)
                colors.Pop();
            spans.Add(new(plain.Length, colors.Peek(), bold > 0));
        }
        plain.Append(text, from, text.Length - from);
        return (plain.ToString(), spans);
    }

    /// <summary>#rgb, #rrggbb, #rrggbbaa or a colour's English name.</summary>
    static SKColor? Color(string name)
    {
        if (name[0] != '#')
            return (SKColor?)typeof(SKColors).GetField(name, BindingFlags.Public | BindingFlags.Static | BindingFlags.IgnoreCase)?.GetValue(null);
        if (name.Length == 9)
            name = $"#{name[7..]}{name[1..7]}";
        return SKColor.TryParse(name, out var color) ? color : null;
    }
}
