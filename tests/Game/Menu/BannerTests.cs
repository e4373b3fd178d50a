/*
 * Drives the queue of `HeaderNotificationManager`: which news is kept, in what order it is shown,
 * what holds it back and how a banner leaves. The constructor opens the menu scene, `Tell` queues
 * a record with a name and a priority, and `OnScreen` reads the titles of the banner views under
 * the manager. Time passes only through the stage, so the waits are tuned to the 3.5 seconds that
 * a record asks for and the half second allowed for the change to the next.
 */
using static Strivane.Game.NotificationType;

namespace Strivane.Game.Tests;

/// <summary>The queue of the banners at the head of the screen.</summary>
public sealed class BannerTests : IDisposable
{
    readonly TestStage stage = new(GameServices.StartPastSignIn);

    public BannerTests() => Open("IntroScene");

    HeaderNotificationManager Queue => stage.App.Get<HeaderNotificationManager>();
    GameManager Hub => stage.App.Get<GameManager>();
    /// <summary>
    /// Visibility is not looked at here: a banner that is hidden but still hangs under the manager
    /// counts as well.
    /// </summary>
    string[] OnScreen => [.. Queue.Children.OfType<NotificationView>().Select(view => view.Title.Text)];

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Three_wait_by_priority_and_show_one_after_the_other()
    {
        // While loading is on no banner starts, so all five records meet in the list before the
        // first is shown.
        Hub.isLoadingEnable = true;
        foreach (var (name, priority) in new[] { ("late", 5), ("first", 2), ("second", 2), ("refused", 5), ("third", 3) })
            Tell(name, priority);
        // The ids follow the records that were let in: "late" 1, "first" 2, "second" 3. "refused"
        // finds three waiting with none behind it in priority and gets no id, so "third" is 4 and
        // pushes "late" out. Equal priorities keep the order of their arrival.
        Assert.Equal([2, 3, 4], Queue.mainNotificationList.Select(record => record.id));
        Hub.isLoadingEnable = false;
        stage.Wait(1);
        // A smaller number goes first, but not before the banner that is already up: "urgent"
        // comes after "first" and ahead of "second", and "third" is not seen any more.
        Tell("urgent", 1);

        List<string> seen = [];
        stage.Until(() =>
        {
            // This runs again and again while time passes, so a title is noted only when it
            // differs from the last one. `SingleOrDefault` throws if two banners are ever up
            // together.
            if (OnScreen.SingleOrDefault() is { } name && seen.LastOrDefault() != name) seen.Add(name);
            return Queue.mainNotificationList.Count == 0;
        }, seconds: 3 * (3.5f + 0.5f));
        Assert.Equal(["first", "urgent", "second"], seen);
    }

    [Fact]
    public void A_banner_leaves_once_and_one_without_a_view_holds_nobody_up()
    {
        Tell("nothing", 1, NONE);
        Tell("first", 2);
        Tell("second", 2);
        stage.Click("StatusUpdateNotification/BtnContainer/BtnClose");
        var first = Queue.FindDown<NotificationView>()!;
        stage.Wait(0.3f);
        // The banner is already on its way out after the click. Closing it again in the middle
        // must not cost "second" its turn.
        stage.App.Do(first.CloseButtonAction);
        stage.Wait(0.3f);
        Assert.Equal(["second"], OnScreen);

        Tell("third", 2);
        // The first banner is long gone, and destroying its record once more must leave the one
        // now on screen alone.
        stage.App.Do(first.notificationScript.DestroyNotification);
        // Disabling alone keeps the banner's place at the head, so "third" is still waiting ten
        // seconds later. The full exit further down lets it through.
        stage.App.Do(() => Queue.FindDown<NotificationView>()!.ExitNotification(isOnlyDisable: true));
        stage.Wait(10);
        Assert.Equal(["second"], OnScreen);
        stage.App.Do(() => Queue.FindDown<NotificationView>()!.ExitNotification());
        stage.Wait(0.6f);
        Assert.Equal(["third"], OnScreen);
    }

    [Theory]
    [InlineData(BuddyRequestSent, "Friend request", "Sent to _New")]
    [InlineData(BuddyRequestAccepted, "_New", "Accepted your friend request!")]
    [InlineData(PvpGlobalRequestSent, "Receiver", "Challenge request sent")]
    [InlineData(PvpGlobalCantPlay, "Sender", "Can't play right now")]
    [InlineData(PvpGlobalNotifExpire, "Sender", "Challenge has expired")]
    public void Each_kind_has_its_words(NotificationType type, string title, string text)
    {
        var challenge = new SendChallengeCallbackData { name = "Sender", s_profile = "1", r_name = "Receiver", r_profile = "2" };
        // The choice rests on the order of the enum: kinds below `PvpGlobalRequestSent` are told
        // with a status record, those from it on with a challenge. A kind inserted on the wrong
        // side would get the wrong record.
        if (type < PvpGlobalRequestSent) Tell("_New", 1, type);
        else stage.App.Do(() => Queue.AddNotificationToList(new NotificationChallengePvpInfo(challenge, 3.5f) { typeNotification = type }));
        Assert.Equal((title, text), (stage.Read("TextName"), stage.Read("Description")));
    }

    [Fact]
    public void A_full_list_shows_its_numbers_above_the_toast_and_stays_over_a_change_of_scene()
    {
        stage.App.Do(() => Queue.MaxBuddyListCheat());
        stage.Wait(1);
        Assert.Equal(("20", "/20"), (stage.Read("noOfFriends"), stage.Read("totalNoOfFriends")));
        var banner = stage.See("MaxLimitReachedNotification");
        // Half the heights turn the middles into edges: the toast's upper edge has to lie below
        // the banner's lower one.
        Assert.True(stage.Middle(Hub.toastMsg).Y + Hub.toastMsg.Height / 2 < stage.Middle(banner).Y - banner.Height / 2);
        Open("LocalModeScene");
        Assert.True(banner.Visible);
    }

    [Fact]
    public void News_wait_while_they_would_disturb()
    {
        var settings = Hub.dataManager.appJSONData.settings;
        Hub.isAppJSONDataFetched = true;
        var version = NetworkConstant.GetAppVersionCode();
        var update = Hub.dataManager.appJSONData.updateSetting.forceUpdate;
        // Each entry switches one reason to wait on and off. Maintenance and forced update are
        // lists of version codes, and hold news back here because the app's own code is in them.
        Action<bool>[] holds =
        [
            on => Hub.isAlreadyOneChallengeResponded = on,
            on => settings.is_under_maintenance = on ? [version] : [],
            on => update.is_update = on ? [version] : [],
        ];
        foreach (var hold in holds)
        {
            hold(true);
            Tell("news", 1);
            stage.Wait(1);
            Assert.Empty(OnScreen);
            hold(false);
            stage.Step();
            Assert.Single(OnScreen);
            // Outlasts the 3.5 seconds of the banner and its exit, so that the next reason starts
            // with an empty screen.
            stage.Wait(4.1f);
        }

        // That a friend is online waits for the menu, and all behind it waits too.
        Open("LocalModeScene");
        stage.App.Do(Queue.CheatOnlineFriends);
        Tell("behind", 2);
        stage.Wait(1);
        Assert.Empty(OnScreen);
        Open("IntroScene");
        stage.Until(() => OnScreen is ["behind"]);
    }

    [Fact]
    public void A_popup_can_be_closed_whatever_the_news()
    {
        var isClosed = false;
        var popup = OpenTall();
        Tell("news", 1);
        stage.Wait(1);
        Assert.Empty(OnScreen);
        stage.App.Do(popup.Destroy);
        stage.Wait(1);
        Assert.Equal(["news"], OnScreen);

        popup = OpenTall();
        stage.Click("BtnClose");
        // The banner is made transparent rather than removed, and the click reaches the popup's
        // button. That is why the same news can be back a tenth of a second after the popup has
        // gone.
        Assert.Equal((true, 0f), (isClosed, Queue.FindDown<NotificationView>()!.Alpha));
        stage.App.Do(popup.Destroy);
        stage.Wait(0.1f);
        Assert.Equal(1, Queue.FindDown<NotificationView>()!.Alpha);

        Popup OpenTall() => stage.App.Do(() =>
        {
            var tall = stage.App.Root.Add(new Popup("Tall", "Question") { Fits = false, Place = Place.At(0, -24, 920, 1600) });
            tall.Close!.Clicked.Add(tall, () => isClosed = true);
            return tall;
        });
    }

    void Tell(string name, int priority, NotificationType type = BuddyRequestAccepted)
    {
        var news = new NotificationStatusUpdate(priority, name, "1", 4, 3.5f, LoginType.GuestLogin) { typeNotification = type };
        stage.App.Do(() => Queue.AddNotificationToList(news));
    }

    void Open(string scene)
    {
        stage.App.Do(() => stage.App.Scenes.Load(scene));
        stage.Wait(1);
    }
}
