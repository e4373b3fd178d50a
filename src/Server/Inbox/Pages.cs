using System.Text;
using static System.Net.WebUtility;

namespace Strivane.Server;

/// <summary>The web pages to which the inbox's entries lead, written from its table.</summary>
sealed class Pages(GameServer server) : Feature(server)
{
    const string Style = """
        body { margin: 0; background: #171d52; color: #d5dcff; font: 1.1rem/1.55 Roboto, system-ui, sans-serif }
        main { max-width: 38rem; margin: auto; padding: 2rem 1.25rem 4rem }
        img { width: 100%; border-radius: 1.25rem }
        h1 { margin: 1rem 0 0; color: #fff3dc; font-size: 2.4rem }
        h2 { margin: 1.5rem 0 0; color: #ffd98a; font-size: 1.2rem }
        p { margin: .2rem 0 }
        """;

    public override void Open() => Get("~/pages/*", form => Send(form.Rest));

    static Response Send(string name)
    {
        var page = Tables.Read<Dictionary<string, Page>>("inbox", "pages").GetValueOrDefault(name) ?? throw new Refused("no such page") { Status = 404 };
        var sections = page.Sections.Select(static section => $"<h2>{HtmlEncode(section.Key)}</h2><p>{HtmlEncode(section.Value)}</p>");
        var html = $"""
            <!doctype html>
            <html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
            <title>{HtmlEncode(page.Title)} · Strivane</title><style>{Style}</style>
            <main><img src="{HtmlEncode(page.Picture)}" alt=""><h1>{HtmlEncode(page.Title)}</h1>{string.Concat(sections)}</main></html>
            """;
        return new(200, Encoding.UTF8.GetBytes(html), "text/html; charset=utf-8");
    }

    sealed record Page(string Title, string Picture, OrderedDictionary<string, string> Sections);
}
