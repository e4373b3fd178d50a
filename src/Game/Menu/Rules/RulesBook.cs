using Newtonsoft.Json.Linq;

namespace Strivane.Game;

/// <summary>The rules of the game, page by page, as the texts have them.</summary>
sealed class RulesBook
{
    readonly JObject pages = Json.Parse(SVResourceHandler.Instance.GetTextAsset("Rules_EN") ?? "{}");

    /// <summary>One rule: its lines, and the words of the button that leads to more, if it has one.</summary>
    public sealed record Rule(string Title, string Picture, string[] Lines, string? More);

    /// <summary>The rules of a page; the time in which the sandbox's pucks come back stands for their {0}.</summary>
    public IEnumerable<Rule> Page(string name, string resetTime) =>
        from rule in pages[name] ?? new JArray()
        let lines = rule["Info"]?.Select(line => Line(line).Replace("{0}", resetTime)) ?? [$"{rule["text"]}"]
        select new Rule($"{rule["title"]}", $"{rule["picture"]}", [.. lines], (string?)rule["BtnMoreDetails"]);

    static string Line(JToken line) => line is JArray parts ? string.Join('\n', parts.Select(Line)) : Phrase.Say($"{line}");
}
