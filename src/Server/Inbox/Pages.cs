using System.Text;
using static System.Net.WebUtility;

namespace Strivane.Server;

/// <summary>The web pages to which the inbox's entries lead, written from its table, in the language that the link names.</summary>
sealed class Pages(GameServer server) : Feature(server)
{
    const string Style = """
        body { margin: 0; background: #171d52; color: #d5dcff; font: 1.1rem/1.55 Roboto, system-ui, sans-serif }
        main { max-width: 38rem; margin: auto; padding: 2rem 1.25rem 4rem }
        img { width: 100%; border-radius: 1.25rem }
        h1 { margin: 1rem 0 0; color: #fff3dc; font-size: 2.4rem }
        h2 { margin: 1.5rem 0 0; color: #ffd98a; font-size: 1.2rem }
        p { margin: .2rem 0 }
        code { color: #fff3dc; white-space: nowrap }
        """;

    public override void Open() => Get("~/pages/*", form => Send(form.Rest, form.Text("language", "")));

    Response Send(string name, string code)
    {
        var pages = Tables.Read<Dictionary<string, Page>>("inbox", "pages");
        var page = pages.GetValueOrDefault(name) ?? throw new Refused("no such page") { Status = 404 };
        var language = Tables.Read<Dictionary<string, Language>>("page-languages").GetValueOrDefault(code) ?? new("en", []);
        var sections = page.Sections.Select(section => $"<h2>{language.Say(section.Key)}</h2><p>{language.Say(section.Value)}</p>");
        var html = $"""
            <!doctype html>
            <html lang="{language.Tag}" dir="{language.Direction}"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
            <title>{language.Say(page.Title)} · Strivane</title><style>{Style}</style>
            <main><img src="{HtmlEncode(page.Picture)}" alt=""><h1>{language.Say(page.Title)}</h1>{string.Concat(sections)}</main></html>
            """.Replace(ServerParts.UsualCommand, HtmlEncode(Server.Parts.Command));
        return new(200, Encoding.UTF8.GetBytes(html), "text/html; charset=utf-8");
    }

    sealed record Page(string Title, string Picture, OrderedDictionary<string, string> Sections);

    sealed record Language(string Tag, Dictionary<string, string> Words, string Direction = "ltr")
    {
        /// <summary>
        /// An English text in this language, as HTML.
        /// What stands between backticks is a command, which runs from the left in any.
        /// </summary>
        public string Say(string text) => string.Concat(HtmlEncode(Words.GetValueOrDefault(text, text)).Split('`')
            .Select(static (piece, i) => i % 2 == 0 ? piece : $"<code dir=\"ltr\">{piece}</code>"));
    }
}
