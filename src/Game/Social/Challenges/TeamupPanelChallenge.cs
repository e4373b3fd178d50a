/*
 * Opening the panel hides the banner, subscribes to the room's player info and to the buddy list,
 * then picks a tab. The friends' cells are built once from the friend data already held and then
 * refreshed with online states, while the buddies' cells come from a pool refilled with each list
 * received. Both lists drop whoever is in listOfJoinedPlayers, which OnPlayerInfoReceived rebuilds
 * from the seated players. A cell that raises Invited closes the panel.
 */
namespace Strivane.Game;

/// <summary>Whom to invite into a room of four: the friends at Facebook and the buddies, without those who sit there already.</summary>
public sealed class TeamupPanelChallenge : Dialog
{
    const int FacebookTab = 0, BuddiesTab = 1;
    const float ListHeight = 1040, WideListHeight = 840;

    readonly SegmentedSwitch tabs;
    readonly FriendList mFbFriendsScrollView, mGameScrollView;
    readonly List<TeamupChallengeCell> mListChallengeCells = [];
    readonly CellPool<GameCell, Buddy> listOfGameCell;
    List<string> listOfJoinedPlayers = [];
    /// <summary>
    /// The signal now subscribed to, kept so that the handler can be taken off that same object
    /// after the manager has put another in its place.
    /// </summary>
    Signal? playerInfo;
    int lastOpenedTab;

    public TeamupPanelChallenge() : base("PanelChallenge", "_Invite a friend", 1000)
    {
        Stays = true;
        Active = false;
        Window.Body.Gap = 20;
        Window.Body.Add(tabs = new SegmentedSwitch("ImgTopButtons", "_Friends", "_Buddies") { Place = Place.TopWide(0, 88) });
        var lists = Window.Body.Add(new Node("Lists") { Place = Place.TopWide(0, ListHeight) });
        Window.WideWidth = 1760;
        Window.Turned.Add(lists, () => lists.Height = Window.IsWide ? WideListHeight : ListHeight);
        var noFriends = new EmptyNote("LabelNoFriendsAvailable", "empty-friends", "_None of your friends plays yet");
        var noBuddies = new EmptyNote("LabelNoFriends", "empty-friends", "_Add buddies from your recent opponents");
        mFbFriendsScrollView = List("FbFriendsScrollView", noFriends, static content => new TeamupFBScrollview(content));
        mGameScrollView = List("GameScrollView", noBuddies);
        listOfGameCell = new(mGameScrollView.Content);
        tabs[FacebookTab].Name = "BtnFacebook";
        tabs[BuddiesTab].Name = "BtnGame";
        tabs[FacebookTab].Clicked.Add(this, OnClickFB);
        tabs[BuddiesTab].Clicked.Add(this, OnClickGame);
        mFbFriendsScrollView.Search!.Field.Changed.Add(this, ShowSearchResult);
        mGameScrollView.Search!.Field.Changed.Add(this, ShowSearchResultOfGame);

        FriendList List(string name, EmptyNote note, Func<Node, ScrollView>? scroll = null) =>
            lists.Add(new FriendList(name, note, scroll: scroll, isSearched: true) { Place = Place.Fill(-40, 0, -40, 0) });
    }

    static GameManager Hub => GameManager.Instance;
    static FacebookHandler Facebook => App.Current.Get<FacebookHandler>();
    static EventMyBuddyList Buddies => MySocketManager.Instance.eventMyBuddyList;
    static bool IsOfFacebook => Hub.dataManager.PlayerProfileData.loginType == LoginType.Facebook;

    public void Show() => Reopen();

    public void Hide() => Close();

    public void OnClickFB()
    {
        if (!mFbFriendsScrollView.Active) HeaderButtonUI(FacebookTab);
    }

    public void OnClickGame()
    {
        if (!mGameScrollView.Active) HeaderButtonUI(BuddiesTab);
    }

    /// <summary>
    /// The friends' tab can be drawn at once from its cells. The buddies' tab only asks for its
    /// list, which stays hidden until UpdateGameListUI has an answer to show.
    /// </summary>
    public void HeaderButtonUI(int argIndex)
    {
        lastOpenedTab = argIndex;
        tabs.Offer(FacebookTab, IsOfFacebook);
        tabs.Show(argIndex);
        mFbFriendsScrollView.Active = argIndex == FacebookTab;
        mGameScrollView.Active = false;
        if (argIndex == BuddiesTab) Buddies.GetList(0);
        else
        {
            mFbFriendsScrollView.Search!.Text = "";
            ShowSearchResult("");
        }
    }

    public void ShowSearchResult(string text)
    {
        // Works out every cell anew, so a friend whose seat has become free comes back. The text
        // filter follows.
        foreach (var cell in mListChallengeCells) cell.Activation = cell.HasAccount && !listOfJoinedPlayers.Contains(cell._userId);
        mFbFriendsScrollView.Filter(text);
    }

    public void ShowSearchResultOfGame(string text) => mGameScrollView.Filter(text);

    public void OnPlayerInfoReceived()
    {
        var seated = ParallelSocketManager.instance.mEventPlayerInfo?.data?.players ?? [];
        // Without player info the list is empty and nobody is held back. An empty id names no
        // player, so it is left out.
        listOfJoinedPlayers = [.. seated.Select(static player => player.userId).Where(static id => id != "")];
        ShowSearchResult(mFbFriendsScrollView.Search!.Text);
        foreach (var cell in listOfGameCell.Cells.Where(cell => listOfJoinedPlayers.Contains(cell.GetID()))) cell.DeactiveMe();
    }

    public void UpdateGameListUI()
    {
        // The answer may come after the player has gone back to the friends' tab, and must not
        // bring up the other list there.
        if (lastOpenedTab != BuddiesTab) return;
        // New cells are added behind the old ones, so skipping this count leaves just those
        // without a handler. With 5 cells before and 8 buddies now, the last 3 are subscribed; the
        // first 5 were subscribed when they were made.
        var known = listOfGameCell.Cells.Count;
        mGameScrollView.Show(listOfGameCell, Buddies.classData.d.buddies);
        foreach (var cell in listOfGameCell.Cells.Skip(known)) cell.Invited.Add(this, Hide);
        // Refilling reactivates reused cells, those of seated buddies too, so they are hidden
        // again here. The note is decided after that, and so also appears when all the buddies
        // already sit in the room.
        OnPlayerInfoReceived();
        mGameScrollView.Note.Active = !listOfGameCell.Cells.Any(static cell => cell.Activation);
    }

    protected override void OnShow()
    {
        base.OnShow();
        BannerAdsController.onDidBannerShow(BannerScreen.BANNER_MATCHMAKING, false);
        EventRegisteration();
        ParallelSocketManager.instance.onSocketReconnect.AddWhileShown(this, EventRegisteration);
        Buddies.OnDelegateGetMyBuddyList.AddWhileShown(this, UpdateGameListUI);
        // A false flag leads to the buddies for this one opening, since it is set back to true
        // right after. Without a Facebook login the buddies' tab is opened whatever the flag says.
        HeaderButtonUI(IsOfFacebook && Hub.canOpenFacebookTabInChallengeScreen ? FacebookTab : BuddiesTab);
        Hub.canOpenFacebookTabInChallengeScreen = true;
    }

    protected override void OnHide()
    {
        if (App.Find<MySocketManager>() == null) return;
        // The banner returns only if the parent is still visible, not when the whole screen goes
        // away with the panel.
        if (Parent is { Visible: true }) BannerAdsController.onDidBannerShow(BannerScreen.BANNER_MATCHMAKING, true);
    }

    // Each opening of the teams' line has events of its own.
    void EventRegisteration()
    {
        playerInfo?.Remove(OnPlayerInfoReceived);
        playerInfo = ParallelSocketManager.instance.mEventPlayerInfo?.onReceived;
        playerInfo?.AddWhileShown(this, OnPlayerInfoReceived);
        mFbFriendsScrollView.Search!.Text = "";
        mFbFriendsScrollView.Note.Active = Facebook.faceBookFriendData.data.userIds.Count == 0;
        // With no friends there are no cells to build or refresh. Seated buddies are still left
        // out, as UpdateGameListUI calls OnPlayerInfoReceived itself.
        if (mFbFriendsScrollView.Note.Active) return;
        CreateCells();
        GetFriendsData();
        OnPlayerInfoReceived();
    }

    void CreateCells()
    {
        // This runs at each opening and each reconnect, and without the check every friend would
        // be listed again.
        if (mListChallengeCells.Count > 0) return;
        foreach (var friend in Facebook.faceBookFriendData.data.userIds)
        {
            var cell = mFbFriendsScrollView.Content.Add(new TeamupChallengeCell());
            cell.SetData(friend);
            cell.Invited.Add(this, Hide);
            mListChallengeCells.Add(cell);
        }
    }

    void GetFriendsData() => Facebook.GetFriendsData(known =>
    {
        // The answer can arrive after the panel has been destroyed, when its cells must not be
        // touched.
        if (Alive) SetCellOnlineStatus(known);
    });

    void SetCellOnlineStatus(OnFbOnlineStatus list)
    {
        // A lookup gives an empty group for an unknown id, and accepts an id that occurs twice,
        // where a dictionary would throw.
        var cells = mListChallengeCells.ToLookup(static cell => cell._fbId);
        foreach (var friend in list.data.userIds) cells[friend.fbId].FirstOrDefault()?.SetData(friend);
        // Online friends come first, as false sorts before true, and the sort is stable, so each
        // group keeps its order. Online states 0, 1, 0, 1 get the places 2, 0, 3, 1.
        foreach (var (i, cell) in mListChallengeCells.OrderBy(static cell => cell._IsOnline != 1).Index()) cell.Index = i;
        ShowSearchResult(mFbFriendsScrollView.Search!.Text);
    }

    [Preview("team-invite")]
    static Node Preview()
    {
        var root = new Background();
        var panel = new TeamupPanelChallenge();
        Buddies.classData.d.buddies =
        [
            new() { _id = "1", s_name = "Leela", level = 14, isOnline = 1, s_profile = "1" },
            new() { _id = "2", s_name = "Yuna", level = 21, isOnline = 1, s_profile = "2" },
            new() { _id = "3", s_name = "Dev", level = 9, isOnline = 1, s_profile = "3" },
            new() { _id = "4", s_name = "Harpreet", level = 17, s_profile = "4" },
            new() { _id = "5", s_name = "Sami", level = 6, s_profile = "5" },
        ];
        root.Add(panel).After(0.05f, () =>
        {
            panel.Show();
            // Has an effect only after Show has settled on the buddies' tab.
            panel.UpdateGameListUI();
        });
        // There is no server to ask for the list.
        root.Every(0.02f, static () => Hub.toastMsg.Active = false);
        return root;
    }
}

/// <summary>A friend at Facebook, to be invited into the room.</summary>
public sealed class TeamupChallengeCell : PVPChallengeCell
{
    public bool HasAccount => _userId != "" && !HasNoAccount;

    public override void OnClickChallenge()
    {
        // The room already has its table, so the invitation goes out without the choice of game
        // and table. A friend invited within the last minute is passed over.
        if (Needs.Server() && !SentChallengePlayers.IsSent(_fbId, _userId)) Invite();
    }
}

/// <summary>The list of those friends.</summary>
public sealed class TeamupFBScrollview(Node content) : PVPFbFriendsScrollview(content);
