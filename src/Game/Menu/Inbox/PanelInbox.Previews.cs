/*
 * Builds the inbox with made-up data for previews. Each preview puts its lists into InboxManager
 * before the panel is opened, so the windows find them there and do not ask a server; Showing then
 * selects the tab and puts pictures on the news cells.
 */
namespace Strivane.Game.Inbox;

public sealed partial class PanelInbox
{
    [Preview("inbox")]
    static Node WithNews() =>
        Showing(new() { T = "Welcome to Strivane", D = "The lamps are lit and the board is powdered. Take a seat for your first match." },
            empty: [InboxTab.VIDEOS, InboxTab.MOREGAME]);

    [Preview("inbox-reward")]
    static Node WithReward() =>
        Showing(new()
        {
            T = "A gift from the house",
            D = "Every new player is greeted with a handful of coins. These are yours.",
            TYP = "coins",
            AMT = 200,
        });

    [Preview("inbox-empty")]
    static Node Empty()
    {
        // Not null but without entries, so the news window shows its empty note instead of asking
        // for news.
        InboxManager.Instance.newsList = new();
        return Opened(new PanelInbox());
    }

    [Preview("inbox-list")]
    static Node WithVideos()
    {
        string[] titles =
        [
            "Your first shot", "Off the cushion", "Covering the queen", "Playing as a team",
            "Three stars", "Free style", "The break",
        ];
        string[] texts = ["Place, pull back, let go.", "How to reach a puck behind your own line."];
        // The first two videos count as unread. There are seven, one more than a batch, so the
        // button for more rows appears.
        var videos = titles.Select((title, i) => new VideoData { _id = title, T = title, D = texts[i % 2], IR = i > 1 });
        InboxManager.Instance.videosList = new() { d = { V = [.. videos] } };
        return Showing(new(), InboxTab.VIDEOS);
    }

    [Preview("inbox-community")]
    static Node WithCommunity()
    {
        List<CommunityData> places = [new() { _id = "page", T = "Our page" }, new() { _id = "group", T = "The players' group" }];
        InboxManager.Instance.communityList = new() { d = { C = places } };
        return Showing(new(), InboxTab.COMMUNITY);
    }

    // There is no server: the pictures are the game's own.
    static Node Showing(Message first, InboxTab tab = InboxTab.NEWS, params List<InboxTab> empty)
    {
        first._id = "first";
        first.NT = "PRO";
        List<Message> news = [first, new() { _id = "second", NT = "PRO" }, new() { _id = "third", NT = "PRO" }];
        InboxManager.Instance.newsList = new() { d = { N = news, B = { VBA = true }, E = empty } };
        var panel = new PanelInbox();
        // The panel's own OnShow selects the news, so the wanted tab is chosen only after it has
        // opened.
        App.Current.Root.After(0, () => panel.OnWindow(tab));
        App.Current.Root.After(0.2f, () =>
        {
            // The numbers run from 1 to 10 and start at 9: cells 0, 1 and 2 get lobby-9, lobby-10
            // and lobby-1.
            foreach (var (i, cell) in panel.All().OfType<InboxCell>().Index())
                cell.Find<Image>("Picture/Icon")!.Picture = $"lobby-{(i + 8) % 10 + 1}";
        });
        return Opened(panel);
    }
}
