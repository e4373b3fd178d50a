/*
 * Plays the inbox from its cards and tabs down to read marks, gifts and links. A test clicks as
 * ann or calls the InboxManager that Client returns, then compares what is on the screen, what
 * ReadHere finds stored on the machine and, where it matters, what ann.Player holds on the server.
 * Where an answer has to be special, world.Switches delays or replaces it, and Sealed wraps a
 * replacement in the encrypted form that the client reads. A switch has to be set before the click
 * or call that sends its request.
 */
using System.Net;
using System.Text.RegularExpressions;
using Strivane.Game.Inbox;

namespace Strivane.Game.Tests;

/// <summary>The inbox, played against its server.</summary>
public class InboxTests
{
    [Fact]
    public void The_pages_open_in_the_players_language()
    {
        using var world = new World(out var ann);
        ann.Click("BtnInbox");
        ann.Click("WindowNews/BtnRight");
        ann.Click("WindowNews/BtnRight");
        // Chosen before the tap, because the link has to carry the language of that moment to the
        // server.
        ann.Do(() => LocalizationManager.Instance.SetLanguage(LanguageType.AR));
        ann.Click("BtnPlayNow");
        ann.Wait(0.3f);
        var page = Page(new Uri(Assert.Single(ann.App.Links.Opened)).PathAndQuery);
        Assert.Contains("""<html lang="ar" dir="rtl">""", page);
        Assert.Contains("<h1>طريقة اللعب</h1>", page);

        // No language leaves a heading or a paragraph of any page English; one that the server doesn't know leaves all.
        foreach (var name in (string[])["how-to-play", "play-together", "house-rules"])
        {
            var english = Texts(Page($"/pages/{name}"));
            Assert.Equal(english, Texts(Page($"/pages/{name}?language=XX")));
            // The first language is skipped, since the English page can't differ from itself.
            // Whole elements are compared, so a single one left untranslated shows up in the
            // overlap.
            foreach (var language in Enum.GetValues<LanguageType>()[1..])
                Assert.Empty(Texts(Page($"/pages/{name}?language={language}")).Intersect(english));
        }

        // A page that sends the player to a button of the menu names it as the menu does.
        foreach (var language in Enum.GetValues<LanguageType>())
        {
            ann.Do(() => LocalizationManager.Instance.SetLanguage(language));
            // GetTerm answers in the current language, so SetLanguage has to come first. The page
            // is decoded because its HTML may hold characters of the label in escaped form.
            var button = ann.Do(() => LocalizationManager.Instance.GetTerm("_Pass and play"));
            Assert.Contains(button, WebUtility.HtmlDecode(Page($"/pages/play-together?language={language}")));
        }

        // The \\1 asks for a closing tag of the same kind. The dot doesn't match a line break, so
        // an element is found only if it stands on one line and its tag has no attributes.
        static string[] Texts(string html) => [.. Regex.Matches(html, "<(h1|h2|p)>.*?</\\1>").Select(text => text.Value)];

        string Page(string target)
        {
            string? text = null;
            world.Take(new("GET", target), answer => text = answer!.Text);
            // The answer arrives through the callback, so the game is kept running until it is
            // there.
            ann.Until(() => text != null);
            return text!;
        }
    }

    [Fact]
    public void A_newcomer_reads_it_all_and_the_marks_go_and_stay_away()
    {
        using var world = new World(out var ann);
        ann.See("BtnInbox/Badge");
        ann.Click("BtnInbox");
        ann.Until(() => ann.Shown("welcome/Picture/Icon") is Image { Picture: not null });
        Assert.Equal("Welcome to Strivane", ann.Read("welcome/TextTitle"));
        ann.Click("WindowNews/BtnRight");
        ann.Click("first-gift/BtnRead");
        ann.Click("WindowNews/BtnRight");
        ann.Click("BtnPlayNow");

        ann.See("BtnCommunity/Badge");
        ann.Do(static () => App.Current.Get<InternetCheck>().currentNetworkStatus("false"));
        ann.Click("BtnCommunity");
        ann.UntilToast(Constant.strNoInterNet);
        ann.Do(static () => App.Current.Get<InternetCheck>().currentNetworkStatus("true"));
        // The tab was clicked only while the status was offline and isn't clicked again: its
        // entries have to be there without that once the status is back.
        ann.Click("play-together");
        ann.Click("house-rules");
        ann.Wait(0.3f);
        // One link comes from the how-to-play card and one from each of the two community entries.
        Assert.Equal(3, ann.App.Links.Opened.Count);
        foreach (var link in ann.App.Links.Opened)
            world.Take(new("GET", new Uri(link).AbsolutePath), page => Assert.Contains("<h1>", page!.Text));
        ann.Back();
        Assert.Null(ann.Shown("BtnCommunity/Badge"));

        // The welcome leads into the game.
        ann.Click("BtnPlayNow");
        ann.See("GameTypePannel");
        Assert.Null(ann.Shown("PanelInbox"));
        // The five are welcome, first-gift, how-to-play, play-together and house-rules, still
        // stored on this machine.
        Assert.Equal((5, false), (ReadHere(ann).Count, HasNews(ann)));

        ann.Restart();
        // After the restart newsList stays null until the news has come. By then the five marks
        // must have moved to the server, and the badge must stay away although nothing is stored
        // here any more.
        ann.Until(() => Client(ann).newsList != null);
        Assert.Equal((0, 5, false), (ReadHere(ann).Count, ann.Player.InboxRead.Count, HasNews(ann)));
    }

    [Fact]
    public void The_gift_is_paid_once_though_its_answer_is_lost_and_is_then_put_away()
    {
        using var world = new World(out var ann);
        var had = ann.Profile.coins;
        ann.Click("BtnInbox");
        ann.Click("WindowNews/BtnRight");
        // The claim's answer is held back and the news fails, so the client can learn of the
        // payment from neither. It has to give up, leave the coins as they were and offer the
        // claim again.
        world.Switches.Delay("/inbox/claim", 25);
        world.Switches.Answer("/inbox/news", 500);
        ann.Click("BtnPlayNow");
        ann.Back();
        Assert.True(ann.Says("You can't go back here!"));
        ann.Until(() => ann.Shown("PanelInbox/Loading") == null);
        Assert.Equal((had, "Claim"), (ann.Profile.coins, ann.Read("BtnPlayNow")));

        ann.Click("BtnPlayNow");
        ann.Until(() => ann.Says("Claimed"));
        // The second claim must bring the client to the server's balance without a second payment,
        // which would leave the server at had + 400.
        Assert.Equal((had + 200, had + 200), (ann.Profile.coins, ann.Player.Coins));
        ann.Click("BtnPlayNow");
        ann.Wait(3);
        Assert.Equal(["welcome", "how-to-play"], ann.See("WindowNews").All().OfType<NewsPromotionCell>().Select(card => card.id));
        ann.Click("BtnCross");
        Assert.Equal(Constant.ViewFormatPrize(had + 200), ann.Read("UIMainMenuHeader/Coin"));
    }

    [Fact]
    public void Only_confirmed_ids_leave_the_machine_and_a_login_drops_what_is_on_its_way()
    {
        using var world = new World(out var ann);
        ann.Do(() => Array.ForEach(["welcome", "first-gift", "how-to-play"], InboxOfflineData.Instance.PushOfflineData));
        // A raw string keeps its backslashes, so this text is sealed with its quotes escaped. The
        // other replaced answers are sealed with plain quotes, and the client has to read both
        // forms.
        world.Switches.Answer("/inbox/read", 200, Sealed(ann, """{\"RID\":[\"welcome\",\"first-gift\"]}"""));
        ann.Do(SessionManager(ann).GetProfile);
        ann.Wait(1);
        Assert.Equal(["how-to-play"], ReadHere(ann));
        // The answer confirmed two of three ids, so how-to-play stays to be sent again. It must
        // count as read all the same while it is stored here.
        Assert.False(ann.Do(() => Client(ann).newsList!.d.N.Any(InboxManager.IsUnread)));

        world.Switches.Delay("/inbox/community", 1);
        var asked = world.Requests.Count(request => request.Path.EndsWith("/inbox/news"));
        // The order matters: the community request is on its way when the flush comes, and both
        // calls for news follow it. The late community answer has to be dropped, and the two calls
        // may send only one request.
        ann.Do(() =>
        {
            Client(ann).GetCommunity();
            Client(ann).FlushInboxData();
            Client(ann).GetNews();
            Client(ann).GetNews();
        });
        // Longer than the delay of 1, so the community answer has had time to arrive when its
        // absence is checked.
        ann.Wait(2);
        Assert.Equal((null, 0, true), (Client(ann).communityList, ReadHere(ann).Count, HasNews(ann)));
        Assert.Equal(asked + 1, world.Requests.Count(request => request.Path.EndsWith("/inbox/news")));
    }

    /// <summary>
    /// The steps are the rows shown at first and after each BtnLoadMore: 14 videos give 6, then 12,
    /// then the last 2 to make 14. With exactly 6 there must be no button at all.
    /// </summary>
    [Theory]
    [InlineData(6, "6")]
    [InlineData(7, "6 7")]
    [InlineData(14, "6 12 14")]
    public void Videos_come_six_at_a_time_and_a_spoilt_answer_keeps_them(int count, string steps)
    {
        using var world = new World(out var ann);
        var videos = Enumerable.Range(0, count).Select(i => new VideoData { _id = $"v{i}", T = "\"Quoted\"", IU = "/pictures/none.png" });
        world.Switches.Answer("/inbox/videos", 200, Sealed(ann, Json.Write(new VideosList { V = [.. videos] })));
        ann.Click("BtnInbox");
        // The badge shows that the news has come. Without this wait the two tabs could be missing
        // just because nothing has loaded yet.
        ann.See("BtnCommunity/Badge");
        Assert.Equal((null, null), (ann.Shown("BtnVideo"), ann.Shown("BtnMoreGame")));

        // The server has some by the next time that it tells the news.
        world.Switches.Answer("/inbox/news", 200, Sealed(ann, Json.Write(new NewsData { E = [InboxTab.MOREGAME] })));
        ann.Do(static () => InboxManager.Instance.RefrashNews());
        ann.Click("BtnVideo");
        ann.See("v0/Picture/IconNA");
        // Opening the tab a second time must start at six rows again and not add to those of the
        // first visit.
        ann.Click("BtnBack");
        ann.Click("BtnVideo");
        List<int> shown = [Rows()];
        while (ann.Shown("BtnLoadMore") is Button more)
        {
            ann.Do(more.Click);
            shown.Add(Rows());
        }
        Assert.Equal((steps, "\"Quoted\""), (string.Join(' ', shown), ann.Read("v0/TextTitle")));

        (int Status, string Text)[] faults =
            [(304, ""), (200, "{}"), (200, """{"d":"no cipher"}"""), (200, """{"d":"AAAAAAAAAAAAAAAAAAAAAA=="}""")];
        // The faults are an empty 304, an object without d, and two values of d that give no list.
        // None may clear or shorten what is shown or held.
        foreach (var (status, text) in faults)
        {
            world.Switches.Answer("/inbox/videos", status, text);
            ann.Do(Client(ann).GetVideos);
            ann.Wait(0.2f);
            Assert.Equal((count, count), (Rows(), Client(ann).videosList!.d.V.Count));
        }

        int Rows() => ann.See("WindowVideo").All().OfType<VideoCell>().Count();
    }

    /// <summary>
    /// With two cards the one marked PRO is shown, though it comes second. A PRO card is noted as
    /// read even if its link isn't opened, as with the file address; a card without NT opens its
    /// link but leaves no mark.
    /// </summary>
    [Theory]
    [InlineData("""{"_id":"a","NTO":"https://a.example/"},{"_id":"b","NT":"PRO","NTO":"https://b.example/"}""", "https://b.example/", "b")]
    [InlineData("""{"_id":"a","NTO":"https://a.example/"}""", "https://a.example/", "")]
    [InlineData("""{"_id":"a","NT":"PRO","NTO":"file:///bin/sh"}""", "", "a")]
    [InlineData("", "", "")]
    public void The_button_opens_the_shown_cards_link_if_that_is_a_web_page(string news, string opened, string read)
    {
        using var world = new World(out var ann);
        // Drops the news that the client already holds, so that the inbox shows the replaced
        // answer.
        ann.Do(Client(ann).FlushInboxData);
        world.Switches.Answer("/inbox/news", 200, Sealed(ann, $$"""{"N":[{{news}}]}"""));
        ann.Click("BtnInbox");
        ann.Click("BtnPlayNow");
        ann.Wait(0.3f);
        Assert.Equal((opened, read), (string.Concat(ann.App.Links.Opened), string.Concat(ReadHere(ann))));
        Assert.Equal(news == "", ann.Says(Constant.strNoMsg));
    }

    /// <summary>
    /// A target that the client doesn't know, here 99, must still close the inbox and leave the
    /// player on the main screen.
    /// </summary>
    [Theory]
    [InlineData(InboxNavigation.GO_TO_STORE_CHEST, MainMenuUIPanelState.Store)]
    [InlineData(InboxNavigation.GO_TO_1v1_BW, MainMenuUIPanelState.NewLobby)]
    [InlineData(InboxNavigation.GO_TO_2v2_FREE, MainMenuUIPanelState.NewLobby)]
    [InlineData(InboxNavigation.GO_TO_TRICKSHOT, MainMenuUIPanelState.ChallengeModeScreen)]
    [InlineData(InboxNavigation.GO_TO_FRIEND_RECENT, MainMenuUIPanelState.PVPChallengePanel)]
    [InlineData((InboxNavigation)99, MainMenuUIPanelState.MainMenuScreen)]
    public void An_entry_closes_the_inbox_and_leads_into_the_game(InboxNavigation target, MainMenuUIPanelState panel)
    {
        using var world = new World(out var ann);
        ann.Click("BtnInbox");
        ann.Wait(2);
        // High enough that no mode lock comes between the entry and its panel.
        ann.Profile.level = 12;
        ann.Do(() => Client(ann).GotoInboxNavigation(target));
        ann.Wait(1);
        Assert.Equal((panel, null), (ann.App.Get<LoadUnloadOnlineModePannel>()._OnlineCurrState, ann.Shown("PanelInbox")));
    }

    static InboxManager Client(TestGame game) => game.App.Get<InboxManager>();
    static SessionManager SessionManager(TestGame game) => game.App.Get<SessionManager>();
    static List<string> ReadHere(TestGame game) => game.Do(() => InboxOfflineData.Instance.GetIds());
    static bool HasNews(TestGame game) => game.Do(() => Client(game).CheckInboxBadge(InboxBadgeType.All));
    /// <summary>
    /// The client expects an object whose d holds the encrypted text, so the data is encrypted with
    /// the game's own method, inside Do.
    /// </summary>
    static string Sealed(TestGame game, string data) =>
        game.Do(() => $$"""{"d":"{{EncryptionDecryptionManager.EncryptStr(data, true)}}"}""");
}
