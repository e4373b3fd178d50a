namespace Strivane.Stage;

/// <summary>The links with which the game is opened from outside, and those that it opens. Both are a stranger's words.</summary>
public sealed class Links(App app, string? first)
{
    const int Kept = 20;

    readonly List<string> opened = [];

    /// <summary>The latest addresses that the game wanted to open.</summary>
    public IReadOnlyList<string> Opened => opened;

    /// <summary>The link with which the program was started, if any.</summary>
    public string? First { get; } = first;

    /// <summary>A link was opened while the game runs.</summary>
    public Signal<string> Arrived { get; } = new();

    /// <summary>
    /// The game wanted to open a page that nobody has published yet. Its address ends with "example", which no browser ever finds.
    /// </summary>
    public Signal Missing { get; } = new();

    /// <summary>The game wanted to write to such an address.</summary>
    public Signal MissingMailbox { get; } = new();

    /// <summary>Tells a link in the next frame; any thread may call.</summary>
    public void Arrive(string link) => app.Post(() =>
    {
        app.Log.Info("A link was handed over");
        Arrived.Raise(link);
    });

    /// <summary>Opens a web page in the browser, and nothing else: no file, no program.</summary>
    public void Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme is not ("http" or "https"))
        {
            app.Log.Warn($"This is no web address: {address}");
            return;
        }
        Note(page.AbsoluteUri);
        if (IsNowhere(page.Host)) Missing.Raise();
        else app.Machine.Browser?.Invoke(page.AbsoluteUri);
    }

    /// <summary>Begins a mail in the player's mail program.</summary>
    public void OpenMail(string to, string subject, string body)
    {
        var address = Uri.EscapeDataString(to).Replace("%40", "@");
        var mail = $"mailto:{address}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}";
        Note(mail);
        if (IsNowhere(to)) MissingMailbox.Raise();
        else app.Machine.Browser?.Invoke(mail);
    }

    static bool IsNowhere(string address) => address.EndsWith(".example", StringComparison.OrdinalIgnoreCase);

    void Note(string link)
    {
        if (opened.Count == Kept) opened.RemoveAt(0);
        opened.Add(link);
    }
}
