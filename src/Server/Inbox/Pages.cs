using System.Text;
using Strivane.Wire;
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
        code { color: #fff3dc; display: inline-block; max-width: 100%; overflow-wrap: anywhere; white-space: pre-line }
        """;

    static readonly Language english = new("en", []);

    static Dictionary<string, Language> Languages => Tables.Read<Dictionary<string, Language>>("page-languages");

    public override void Open() => Get("~/pages/*", Send);

    /// <summary>Tells in a browser how one gets from there to this server, by the link that has been opened.</summary>
    /// <param name="isValid">Else the link is of no more use.</param>
    public static Response Invite(Request opened, bool isValid)
    {
        var here = opened.Server;
        var way = JoinCommand.For(here, isValid ? new(here, opened.Path) : null);
        var language = Spoken(opened.Header("Accept-Language"));
        var steps = Tables.Read<string[]>("inbox", "invitation").Select(step => language.Say(step).Replace("WAY", HtmlEncode(way)));
        return Write(language, PageOf("play-together"), steps.Select(static step => $"<p>{step}</p>"));
    }

    Response Send(Form form)
    {
        var page = PageOf(form.Rest);
        var language = Languages.GetValueOrDefault(form.Text("language", ""), english);

        // Another machine's player has no use for the game's place on this one, and it may name its owner.
        var command = form.Request.Loopback ? HtmlEncode(Server.Parts.Command) : "./Strivane";
        return Write(language, page, page.Sections.Select(section =>
            $"<h2>{language.Say(section.Key)}</h2><p>{language.Say(section.Value).Replace(ServerParts.UsualCommand, command)}</p>"));
    }

    static Page PageOf(string name) => Tables.Read<Dictionary<string, Page>>("inbox", "pages").GetValueOrDefault(name)
        ?? throw new Refused("no such page") { Status = 404 };

    static Response Write(Language language, Page page, IEnumerable<string> body)
    {
        var html = $"""
            <!doctype html>
            <html lang="{language.Tag}" dir="{language.Direction}"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
            <title>{language.Say(page.Title)} · Strivane</title><style>{Style}</style>
            <main><img src="{HtmlEncode(page.Picture)}" alt=""><h1>{language.Say(page.Title)}</h1>{string.Concat(body)}</main></html>
            """;
        return new(200, Encoding.UTF8.GetBytes(html), "text/html; charset=utf-8");
    }

    /// <summary>The first of a browser's languages that the pages are written in.</summary>
    /// <param name="wanted">Such as "de-AT,de;q=0.9,en;q=0.8".</param>
    static Language Spoken(string wanted)
    {
        var known = Languages.Values.Append(english).ToDictionary(static language => language.Tag);
        var tags = wanted.Split(',').Select(static tag => tag.Trim().Split('-', ';')[0].ToLowerInvariant());
        return tags.Select(known.GetValueOrDefault).FirstOrDefault(static language => language != null) ?? english;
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
