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

    // Who has joined the server from another machine knows its address there. Only on its own one it has to tell.
    Uri? Reachable(string? link)
    {
        if (!Uri.TryCreate(link, UriKind.Absolute, out var told)) return null;
        var joined = new Uri(App.Server);
        return joined.IsLoopback ? told : new(joined, told.AbsolutePath);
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
        else if (reply.Status == 0) After(RetryTime, () => Lengthen(code));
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
