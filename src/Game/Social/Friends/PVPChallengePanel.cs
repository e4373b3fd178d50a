/*
 * Builds the friends' panel and steers its four tabs. A tap goes through Choose, which needs the
 * server, to HeaderButtonUI, which hides all lists, notes the new tab and asks for its data. The
 * answers reach the handlers added in OnWake, and these compare _ScrollViewEnabled to see whether
 * they still matter. OnShow refreshes the badge and the friends before it opens a tab; OnHide
 * drops the cells of the other three tabs but keeps those of the friends.
 */
using Material.Icons;
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>The friends' panel: Facebook friends, requests, buddies and recent opponents, with the ways to invite and to a room.</summary>
public sealed partial class PVPChallengePanel : FriendsScreen
{
    const float ButtonsHeight = 128;

    // In the left half of a wide page, on the line of the lists' search.
    static readonly Place LeftOfSearch = Page.Half(right: false) with
    {
        Y = -Page.Head - 48,
        Height = 88,
        AnchorMin = new(0, 1),
        AnchorMax = new(0.5f, 1),
    };

    readonly SegmentedSwitch tabs;
    readonly Badge badge;
    readonly FriendList fbFriendsList, requestsList, gameList, recentList;
    readonly LoginOffer fbLoginPopup;
    readonly IconButton btnRemove, btnVideo;
    readonly PushButton btnConnect, btnInvite;

    public PVPChallengePanel()
    {
        var page = Add(new Page(tabs: true));
        var header = page.Put(new Header("_Friends", back: false, purse: true));
        header.AddFirst(new ReferAndEarnButton(FirebaseManager.ReferralRedirectType.InviteFriends));
        // The labels stand in the order of ScrollViewEnabled, whose values index the switch:
        // "_Buddies" is third because Game is 2.
        tabs = page.Put(new SegmentedSwitch("ImgTopButtons", "_Friends", "_Requests", "_Buddies", "_Recent")
        {
            Place = Place.Top(0, -210, 1000, 88),
        }, LeftOfSearch);
        NameTab(ScrollViewEnabled.FbFriends, "BtnChallenge", OnClickBtnChallenge);
        NameTab(ScrollViewEnabled.Requests, "BtnRequest", OnClickBtnRequest);
        NameTab(ScrollViewEnabled.Game, "BtnGame", OnClickBtnGame);
        NameTab(ScrollViewEnabled.Recent, "BtnRecent", OnClickBtnRecent);
        badge = tabs.Mark((int)ScrollViewEnabled.Requests);

        var lists = page.Put(new Node("Lists") { Place = Place.Fill(0, 274, 0, 378) }, Place.Fill(0, Page.Head - 8, 0, 184));
        var btnFacebook = new IconButton("BtnFacebook", MaterialIconKind.AccountMultiplePlus);
        btnRemove = new IconButton("BtnRemoveMode", MaterialIconKind.AccountMinus);
        var noFriends = new EmptyNote("TxtNoFriendsAvailable", "empty-friends", "_None of your friends plays yet");
        var noRequests = new EmptyNote("TxtNoFriendsAvailable", "empty-inbox", "_No requests just now");
        var noBuddies = new EmptyNote("LabelNoData", "empty-friends", "_Add buddies from your recent opponents");
        var noOpponents = new EmptyNote("LabelNoData", "empty-friends", "_Play online to meet somebody");
        fbFriendsList = new("FbFriendsScrollView", noFriends, btnFacebook, static content => new PVPFbFriendsScrollview(content));
        requestsList = new("RequestsScrollView", noRequests);
        gameList = new("GameScrollView", noBuddies, btnRemove);
        recentList = new("RecentScrollView", noOpponents);
        foreach (var list in Lists)
        {
            lists.Add(list);
            list.Note.IsLarge = true;
        }
        fbFriendsList.Add(fbLoginPopup = new LoginOffer("FbLoginPopup") { Place = Place.At(0, -56, 1000, 720) });
        listOfGameCell = new(gameList.Content);
        listOfRecentCell = new(recentList.Content);
        listOfPendingBuddy = new(requestsList.Content);

        var ways = page.Put(new Row("Ways") { Gap = 24, Place = Place.Bottom(0, 290, 0, ButtonsHeight) },
            Place.Bottom(0, Page.Margin + ButtonsHeight / 2, 0, ButtonsHeight));
        ways.Add(btnConnect = RoomCodeButton("BtnConnect")).Clicked.Add(this, OnClickConnectWithRoomCode);
        ways.Add(btnVideo = new IconButton("BtnVideo", MaterialIconKind.PlayBox) { Place = Place.At(0, 0, ButtonsHeight, ButtonsHeight) });
        ways.Add(btnInvite = new PrimaryButton("BtnWhatsApp", "_Invite a friend") { Sign = MaterialIconKind.AccountPlus, TextSize = 44 });
        btnInvite.Place = Place.At(0, 0, 0, ButtonsHeight);

        page.Turned.Add(this, () =>
        {
            // Hidden lists are folded too, so that a tab opened later already fits the page.
            foreach (var list in Lists) list.Fold(page.Fills);
        });
        btnVideo.Clicked.Add(this, OnClickVideo);
        btnInvite.Clicked.Add(this, OnClickWAInvite);
        btnFacebook.Clicked.Add(this, OnClickFbInvite);
        btnRemove.Clicked.Add(this, OnClickBtnGameEditRemove);
        fbLoginPopup.BtnFbLogIn.Clicked.Add(this, OnClickFBLogin);
        fbFriendsList.Search!.Field.Changed.Add(this, OnSearchValueChanged);
        gameList.Search!.Field.Changed.Add(this, OnSearchGameValueChanged);

        void NameTab(ScrollViewEnabled tab, string name, Action click)
        {
            tabs[(int)tab].Name = name;
            tabs[(int)tab].Clicked.Add(this, click);
        }
    }

    public static PVPChallengePanel? Instance => IntroSceneCanvas.GetInstance()?.GetPanel(State.PVPChallengePanel) as PVPChallengePanel;

    /// <summary>The tab with which the panel opens next.</summary>
    public static ScrollViewEnabled CurrentScrollViewEnabled
    {
        // Kept in Hub and not in the panel, so another screen can choose the tab before this one
        // opens. Tapping a tab changes _ScrollViewEnabled and leaves this alone.
        get => Hub.CurrentScrollViewEnabled;
        set => Hub.CurrentScrollViewEnabled = value;
    }

    /// <summary>The tab on show.</summary>
    public ScrollViewEnabled _ScrollViewEnabled { get; private set; }

    /// <summary>It opens on the requests, whatever tab was asked for.</summary>
    public bool _ShowRequestList { get; init; }

    static MySocketManager Sockets => MySocketManager.Instance;

    /// <summary>
    /// In the order of ScrollViewEnabled, since Choose takes the list at (int)tab. A new tab needs
    /// its place here, in the enum and among the labels.
    /// </summary>
    FriendList[] Lists => [fbFriendsList, requestsList, gameList, recentList];

    /// <summary>
    /// Made at the first tap on the video button and then used again.
    /// </summary>
    PanelVideos panelVideos => field ??= AddDialog(new PanelVideos());

    public void OnClickBtnChallenge() => Choose(ScrollViewEnabled.FbFriends);
    public void OnClickBtnGame() => Choose(ScrollViewEnabled.Game);
    public void OnClickBtnRecent() => Choose(ScrollViewEnabled.Recent);

    public void OnClickBtnRequest()
    {
        // Choose tells whether the server can be asked, not whether the tab changed. A tap on the
        // open requests tab therefore loads the challenges again, which is also what a cell's
        // ListStale relies on.
        if (Choose(ScrollViewEnabled.Requests)) ReadRequests();
    }

    public void OnClickConnectWithRoomCode()
    {
        if (Needs.Server()) OpenRoomCode(mayCreate: true);
    }

    public static void OnClickFbInvite()
    {
        if (Needs.Server()) facebookHandler.SendFBAppRequestToAppUsers();
    }

    public static void OnClickWAInvite() => CDeepLinkManager.Instance.ShareGameInviteLink(
        WhatsappSharingHandler.IsInstalled() ? WhatsappSharingHandler.packageNameOfWhatsApp : "");

    public void OnClickVideo() => panelVideos.Reopen();

    public void HeaderButtonUI(ScrollViewEnabled tab)
    {
        // Coming from the inbox overrides the tab asked for, once: the flag is cleared here, and
        // Recent is also kept for the next opening.
        if (Hub.isFromInbox)
        {
            Hub.isFromInbox = false;
            CurrentScrollViewEnabled = ScrollViewEnabled.Recent;
            tab = ScrollViewEnabled.Recent;
        }
        // Set before anything is asked for, because the handlers of the answers go by it.
        _ScrollViewEnabled = tab;
        tabs.Show((int)tab);
        // Of the four, the friends' list is shown again right below, as its cells are at hand. The
        // requests stay hidden until an answer reaches ShowRequests.
        foreach (var list in Lists) list.Active = false;
        switch (tab)
        {
            case ScrollViewEnabled.FbFriends:
                fbFriendsList.Active = true;
                ShowFriendsOrLogin();
                fbFriendsList.ClearSearch();
                break;
            case ScrollViewEnabled.Requests:
                SocketAddBuddy.EmitRequestBuddyList(false, false, false, true);
                break;
            case ScrollViewEnabled.Game:
                Sockets.eventMyBuddyList.GetList(0);
                break;
            default:
                Sockets.eventRecentList.GetList(0);
                break;
        }
    }

    protected override void OnWake()
    {
        // Each of them acts only on the tab on show, and a hidden panel shows none of the three.
        Sockets.eventMyBuddyList.OnDelegateGetMyBuddyList.Add(this, UpdateGameListUI);
        Sockets.eventRecentList.OnDelegateGetRecentList.Add(this, UpdateRecentListUI);
        Sockets.eventPendingBuddies.OnDelegateGetPendingBuddyList.Add(this, UpdatePendingBuddyListUI);
        Sockets.eventPendingBuddies._DelegateOnMaxBuddyReachOnAcceptPR.Add(this, ActivePendingBuddyListCellOnMax);
        Sockets.eventRecentList._DelegateOnMaxBuddyReachOnRecent.Add(this, ActiveRecentBuddyListCellOnMax);
    }

    protected override void OnShow()
    {
        btnVideo.Active = Hub.dataManager.appJSONData.settings.video.Count > 0;
        // Fills the row to 1000 either way: 360 + 24 + 128 + 24 + 464 with the video button, 360 +
        // 24 + 616 without it.
        btnInvite.Width = btnVideo.Active ? 464 : 616;
        SetBadge();
        RefreshFriends();
        ShowChallengeSentFTUE();
        HeaderButtonUI(_ShowRequestList ? ScrollViewEnabled.Requests : CurrentScrollViewEnabled);
        // Looks at the tab that was really opened, since HeaderButtonUI may have turned to Recent
        // instead.
        if (_ScrollViewEnabled == ScrollViewEnabled.Requests) ReadRequests();
        Hub.canOpenFacebookTabInChallengeScreen = true;
        // These two are added at each showing and hold while it lasts, whereas the handlers of
        // OnWake stay on a hidden panel.
        SessionManager.Instance.LoginCompleteEvent.AddWhileShown(this, OnLoginComplete);
        facebookHandler.FriendsChanged.AddWhileShown(this, RefreshFriends);
    }

    protected override void OnHide()
    {
        CleanupRequestCells();
        listOfGameCell.Cleanup();
        listOfRecentCell.Cleanup();
        listOfPendingBuddy.Cleanup();
        // Keeps late answers out: a pending buddy list that arrives while the panel is hidden
        // finds another tab here and just updates the badge.
        _ScrollViewEnabled = ScrollViewEnabled.FbFriends;
        hint?.Active = false;
    }

    // Above the tab bar, so that the veil covers that too.
    static T AddDialog<T>(T dialog) where T : Dialog => Canvas.AddAbove(dialog);

    // Its dialogs take the back key themselves.
    protected override void OnBackKey()
    {
        // With a hint open, the key closes the hint and the panel stays.
        if (hint is { Active: true }) CloseHint();
        else FlashTo(State.MainMenuScreen);
    }

    protected override void OnSignedIn() => ShowFriendsOrLogin();

    internal static QuietButton RoomCodeButton(string name) =>
        new(name, "_Room code") { Sign = MaterialIconKind.Key, TextSize = 42, Place = Place.At(0, 0, 360, ButtonsHeight) };

    bool Choose(ScrollViewEnabled tab)
    {
        var canAsk = Needs.Server();
        // A list that is already visible isn't asked for again. One still waiting for its answer
        // is inactive, so a second tap repeats the request.
        if (canAsk && !Lists[(int)tab].Active) HeaderButtonUI(tab);
        // Sets the switch to the tab really on show, not to the one tapped. Offline on the
        // friends' tab, a tap on Requests leaves 0 marked and returns false, so nothing is marked
        // as read.
        tabs.Show((int)_ScrollViewEnabled);
        return canAsk;
    }
}
