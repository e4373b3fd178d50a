using System.Net;

namespace Strivane.Game;

/// <summary>Stands in for a service of short links: our server makes and reads them. No host that a link names is ever called.</summary>
public sealed class LocalDynamicLinks() : StandIn("DynamicLinks", Outcome.Success), IDynamicLinks
{
    const string ShortPath = "/link/", LongPath = "/referral";
    const float RetryTime = 3;

    public Signal<string> Received { get; } = new();

    /// <summary>Whether a link is an invitation, short or long.</summary>
    public static bool Knows(string link) => PathOf(link) == LongPath || CodeOf(link) != null;

    public void GetShortLink(LinkComponents components, Action<ShortLink?> answer) => Answer(
        () => new Call($"{ShortPath}shorten") { ["link"] = components.Link.Replace(' ', '+') }
            .Send<LinkAnswer>(this, made => answer(Reachable(made?.d.link) is { } link ? new(link.AbsoluteUri, []) : null)),
        () => answer(null));

    protected override void OnWake() => App.Links.Arrived.Add(this, Open);

    protected override void OnStart()
    {
        if (App.Links.First is { } link) Open(link);
    }

    static string PathOf(string link) => Uri.TryCreate(link, UriKind.Absolute, out var address) ? address.AbsolutePath : "";

    static string? CodeOf(string link) =>
        PathOf(link).Split(ShortPath) is ["", { Length: > 0 } code] && code.All(char.IsAsciiLetterOrDigit) ? code : null;

    // A friend types this link into a terminal. So it is made anew: of the server's answer it takes the code, and an address in numbers
    // where the server is on this machine, and only itself knows how others reach it.
    Uri? Reachable(string? link)
    {
        if (link == null || CodeOf(link) is not { } code) return null;
        var server = new UriBuilder(App.Server) { Path = ShortPath + code };
        var told = new Uri(link);
        if (server.Uri.IsLoopback && IPAddress.TryParse(told.Host, out var address))
        {
            server.Host = $"{address}";
            server.Port = told.Port;
        }
        return server.Uri;
    }

    void Open(string link)
    {
        if (CodeOf(link) is { } code) Lengthen(code);
        else if (PathOf(link) == LongPath) Received.Raise(link);
    }

    // The server may not be up yet, and the code is needed by the first login.
    void Lengthen(string code) => new Call(ShortPath + code) { Via = Via.Get }.Send(this, reply =>
    {
        if (reply.Succeeded) Received.Raise(reply.Read<LinkAnswer>()?.d.link ?? "");
        else if (reply.IsLost) After(RetryTime, () => Lengthen(code));
    });

    sealed class LinkAnswer
    {
        public Link d = new();
    }

    sealed class Link
    {
        public string link = "";
    }
}
