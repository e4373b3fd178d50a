namespace Strivane.Game;

/// <summary>The rules of the game, page by page, as the texts have them.</summary>
sealed class RulesBook
{
    readonly JsonTree pages = Json.Parse(SVResourceHandler.Instance.GetTextAsset("Rules_EN") ?? "{}");

    /// <summary>One rule: its lines, and the words of the button that leads to more, if it has one.</summary>
    public sealed record Rule(string Title, string Picture, string[] Lines, string? More);

    /// <summary>The rules of a page; the time in which the sandbox's pucks come back stands for their {0}.</summary>
    public IEnumerable<Rule> Page(string name, string resetTime) =>
        from JsonTree rule in pages.GetValueOrDefault(name) as List<object?> ?? []
        let lines = (rule.GetValueOrDefault("Info") as List<object?>)?.Select(line => Line(line).Replace("{0}", resetTime))
        let texts = lines ?? [Text(rule, "text") ?? ""]
        select new Rule(Text(rule, "title") ?? "", Text(rule, "picture") ?? "", [.. texts], Text(rule, "BtnMoreDetails"));

    static string? Text(JsonTree rule, string key) => rule.GetValueOrDefault(key) as string;

    static string Line(object? line) => line is List<object?> parts ? string.Join('\n', parts.Select(Line)) : Phrase.Say($"{line}");
}
