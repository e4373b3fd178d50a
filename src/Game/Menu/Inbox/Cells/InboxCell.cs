/*
 * Builds the parts that the inbox's cards and rows arrange for themselves, and fills them from one
 * entry in InitCell, which each derived constructor has to call. A tap on the cell runs BtnGo: it
 * marks the entry as read through BtnRead, then opens the link after a short delay. The badge is a
 * button of its own that only marks. Its Active flag holds the unread state, and the picture is
 * fetched only once the cell is visible.
 */
namespace Strivane.Game.Inbox;

/// <summary>
/// What all cards and rows of the inbox share: a picture from the web, a title, a text, the mark of what is unread, and a link.
/// </summary>
public abstract class InboxCell : Button
{
    /// <summary>So that the tap is seen and heard before the browser covers it.</summary>
    internal const float LinkDelay = 0.2f;

    protected readonly Node frame = new("Picture");
    protected readonly Image icon = new("Icon") { Fit = Fit.Cover };
    protected readonly Label textTitle = new("TextTitle") { Color = Palette.Ivory };
    protected readonly Label textDesc = new("TextDesc") { Color = Palette.OnPlate };
    readonly Image iconNA = new("IconNA") { Active = false, Place = Place.Fill(16, 16, 16, 16) };
    readonly Spinner loading = new("Loading") { Active = false };
    readonly Button badge = new("BtnRead") { Place = Place.TopRight(-56, -6, 96, 48) };
    readonly InboxTab window;
    string iconUrl = "";

    protected InboxCell(InboxTab window, float radius, float pictureRadius)
    {
        this.window = window;
        icon.Radius = pictureRadius;
        IsPassage = true;
        Add(new Surface("Ground", Palette.PanelChosen) { Radius = radius, Shadow = Palette.Low });
        Add(frame).Add(new Box("Well") { Fill = Palette.Well, Radius = pictureRadius });
        foreach (var part in (Node[])[iconNA, loading, icon]) frame.Add(part);
        Add(textTitle);
        Add(textDesc);
        Add(badge).Add(new Kit.Badge("_New", height: 46) { Place = Place.At(0, 0, 46, 46) });
        badge.Layer = 1;
        badge.Clicked.Add(this, BtnRead);
        Clicked.Add(this, BtnGo);
    }

    public string id { get; private set; } = "";
    public string url { get; private set; } = "";

    protected static FirebaseManager Reports => GameManager.Instance.firebaseManager;

    /// <summary>
    /// The entry counts as read even without a connection; only the opening of the link depends on
    /// one.
    /// </summary>
    public virtual void BtnGo()
    {
        BtnRead();
        if (Needs.Internet()) After(LinkDelay, OpenURLWithDelay);
    }

    /// <summary>
    /// The lit badge is the guard: once it is off, a further tap neither reports nor stores the id
    /// again.
    /// </summary>
    public void BtnRead()
    {
        if (!badge.Active) return;
        OnRead();
        InboxOfflineData.Instance.PushOfflineData(id);
        badge.Active = false;
    }

    public void OpenURLWithDelay()
    {
        OnOpened();
        App.Links.Open(NetworkConstant.Whole(InOwnLanguage(url)));
    }

    protected void InitCell(InboxItem entry, string title, string link)
    {
        Name = entry._id;
        id = entry._id;
        url = link;
        iconUrl = entry.IU;
        Title = title;
        textTitle.Text = title;
        textDesc.Text = entry.D;
        badge.Active = InboxManager.IsUnread(entry);
        // The sprite is picked by the tab's number, so the order of the sprites must follow the
        // values of InboxTab.
        iconNA.Picture = SVResourceHandler.Instance.GetSpriteArray("Inbox_Icons")![(int)window];
        iconNA.Active = true;
        // A cell that isn't visible yet leaves the loading to OnShow.
        if (Visible) LoadIcon();
    }

    /// <summary>For the reports.</summary>
    protected virtual void OnRead() { }

    protected virtual void OnOpened() { }

    /// <summary>As the server wrote it, whatever the player's language.</summary>
    protected string Title { get; private set; } = "";

    protected override void OnShow() => LoadIcon();

    protected override void OnStateChanged() => ScaleTo(Down ? 0.98f : 1, 0.08f);

    // Only our own server's pages are told the language.
    static string InOwnLanguage(string link)
    {
        var language = LocalizationManager.Instance.currentLanguage;
        if (!link.StartsWith('/') || language == LanguageType.EN) return link;
        // "/a" becomes "/a?language=..", and "/a?b=1" becomes "/a?b=1&language=..".
        var joint = link.Contains('?') ? '&' : '?';
        return $"{link}{joint}language={language}";
    }

    void LoadIcon()
    {
        // InitCell and OnShow may both come here, so a load under way isn't started twice. A
        // failed one turns the spinner off, which lets the next OnShow try again.
        if (icon.Picture != null || iconUrl == "" || loading.Active) return;
        // A row's frame is 168 high, which gives 0.56; from 300 upwards the spinner keeps its full
        // size.
        loading.Scale = Math.Min(1, frame.Height / 300);
        InboxManager.SetIcon(iconUrl, icon, loading, iconNA);
    }
}
