/*
 * Shows news entries as pages to turn, with dots, arrows and one button that follow the current
 * page. On showing, InitCell draws what the client already holds and asks the server only if that
 * is null; each answer arrives through GetNews, which redraws the cards when the list has changed
 * and then calls Follow. Claims and acknowledgements update the cards at once and may fetch the
 * news again.
 */
using Material.Icons;

namespace Strivane.Game.Inbox;

/// <summary>The news, card by card, above the button that follows the card in the middle.</summary>
public sealed class WindowNews : InboxWindow
{
    const float Around = 24, Middle = -NewsPromotionCell.CardHeight / 2;

    readonly PagedView scrollSnap = new("ScrollSnap", PanelInbox.Inside, gap: 2 * Around);
    readonly Dots dots = new() { Place = Place.TopWide(-792, 40) };
    readonly IconButton left = new("BtnLeft", MaterialIconKind.ChevronLeft) { Place = Place.TopLeft(66, -270, 84, 84) };
    readonly IconButton right = new("BtnRight", MaterialIconKind.ChevronRight) { Place = Place.TopRight(-66, -270, 84, 84) };
    readonly PrimaryButton btnPlayNow = new("BtnPlayNow", "_Play now");
    News? newsList;

    /// <summary>The entries that the cards were made from.</summary>
    List<Message>? drawn;

    public WindowNews() : base("WindowNews", "_No news just now")
    {
        scrollSnap.Place = Place.TopWide(Middle, NewsPromotionCell.CardHeight + 2 * Around, -Around);
        ((Row)scrollSnap.Content).Across = 0.5f;
        loader.Place = Place.Top(0, Middle, 200, 200);
        nodata.Place = Place.Top(0, Middle, 720, 0);
        foreach (var part in (Node[])[scrollSnap, dots, left, right, btnPlayNow]) Add(part);
        scrollSnap.Turned.Add(this, _ => Follow());
        left.Clicked.Add(this, () => scrollSnap.TurnTo(scrollSnap.Page - 1));
        right.Clicked.Add(this, () => scrollSnap.TurnTo(scrollSnap.Page + 1));
        btnPlayNow.Clicked.Add(this, BtnPlayNow);
    }

    /// <summary>What the button leaves free at its right.</summary>
    internal float RoomBesideButton { set => btnPlayNow.Place = Foot(0, value); }

    /// <summary>A place in the row of that button.</summary>
    internal static Place Foot(float left, float right) => Place.Box(left, 832, PanelInbox.Inside - left - right, 136);

    /// <summary>
    /// Null when there are no cards, which the button and Follow both handle.
    /// </summary>
    NewsPromotionCell? Card => scrollSnap.Content.Children.ElementAtOrDefault(scrollSnap.Page) as NewsPromotionCell;

    public void GetNews(News? news)
    {
        newsList = news;
        loader.Active = false;
        // Compares the list objects, not their contents: the same list keeps its cards, while a
        // new list is drawn again even if its entries are equal.
        if (news?.d.N != drawn) Draw(news?.d.N);
        nodata.Active = scrollSnap.Pages == 0;
        Follow();
    }

    public void BtnPlayNow()
    {
        // A card decides itself what the button does. Without one the first entry's link opens
        // after a delay, provided there is a connection.
        if (Card is { } card) card.BtnGo();
        else if (Needs.Internet()) After(InboxCell.LinkDelay, OpenURLWithDelay);
    }

    /// <summary>Asks the server anew; the cards change when it has answered.</summary>
    public void RefreshCell() => Client.RefrashNews();

    protected override void OnWake()
    {
        Client.OnGetNews.Add(this, GetNews);
        Client.OnRewardClaim.Add(this, (_, ok) => OnClaimed(ok));
        Client.OnAckStatus.Add(this, OnAcknowledged);
    }

    protected override void OnShow()
    {
        // The old cards must go before InitCell looks at the client's news, as they may belong to
        // whoever was signed in before.
        if (Client.isLogoutNews) FlushNews();
        InitCell();
    }

    void InitCell()
    {
        GetNews(Client.newsList);
        scrollSnap.Page = 0;
        if (newsList != null) return;
        loader.Active = true;
        nodata.Active = false;
        Client.GetNews();
    }

    void FlushNews()
    {
        Client.isLogoutNews = false;
        GetNews(null);
    }

    void Draw(List<Message>? messages)
    {
        // Remembered because the cards are destroyed below; afterwards the reader is put back at
        // the same page number.
        var page = scrollSnap.Page;
        scrollSnap.Content.DestroyChildren();
        drawn = messages;
        // Of entries with the same id only the first is used. Other kinds get no card, so there
        // can be news and yet no page.
        foreach (var message in messages?.DistinctBy(static message => message._id) ?? [])
            if (message.NT == "PRO") scrollSnap.AddPage(new NewsPromotionCell(message));
        scrollSnap.Page = page;
    }

    /// <summary>Dots, arrows and button go by the card in the middle.</summary>
    void Follow()
    {
        var page = scrollSnap.Page;
        var pages = scrollSnap.Pages;
        dots.Page = page;
        dots.Pages = pages;
        dots.Active = pages > 1;
        left.Active = page > 0;
        // On page 0 of 3 only the right arrow shows, on page 2 only the left; with no pages 0 < -1
        // fails and both are hidden.
        right.Active = page < pages - 1;
        btnPlayNow.Text = Card?.Action ?? "_Play now";
        btnPlayNow.Sign = Card?.Action == null ? (Sign?)MaterialIconKind.Play : null;
        // Goes by the entries and not the cards, because the button can open the first entry's
        // link without a card.
        SetBtnUI(newsList is { d.N.Count: > 0 });
    }

    void SetBtnUI(bool flag) => btnPlayNow.Idle = !flag;

    // For news without a card: opens the first entry's link.
    void OpenURLWithDelay()
    {
        if (newsList?.d.N is [var first, ..]) App.Links.Open(NetworkConstant.Whole(first.NTO));
        else GameManager.Instance.toastMsg.ShowToast(Constant.strNoMsg);
    }

    // If it was refused, it may have been claimed on another machine: fetches the news again.
    void OnClaimed(bool ok)
    {
        foreach (var card in scrollSnap.Content.Children.OfType<NewsPromotionCell>()) card.ShowReward();
        Follow();
        if (!ok) RefreshCell();
    }

    void OnAcknowledged(string id, bool ok)
    {
        if (!ok || newsList == null) return;
        // FindAll makes a new list, so GetNews sees a difference from drawn and removes the card
        // without waiting for the server.
        newsList.d.N = newsList.d.N.FindAll(message => message._id != id);
        GetNews(newsList);
        RefreshCell();
    }
}
