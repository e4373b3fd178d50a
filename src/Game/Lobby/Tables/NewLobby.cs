/*
 * Lets the player choose a lobby of an online mode: it fills a strip of cards from the
 * configuration and follows which page is shown. An opening goes through Select, which sets
 * Hub.gameType; SelectedModeSetup then fills the cards, and AutoEscalate has
 * CreateProfile.ScrollToPage jump to a page. That calls back PageCountCallback, which sets Chosen,
 * and the entry fee and prize that Play uses are read from Chosen. Pages count the open lobbies,
 * while currentLobby is a position among all lobbies of the mode, so the two numbers must not be
 * mixed.
 */
using Material.Icons;
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>The lobbies of the chosen online mode, a card for each, and the choice of the game.</summary>
public sealed partial class NewLobby : LobbyScreen
{
    const int LobbyPictures = 10;
    const float WidestStrip = 1360, WideTable = 1240;

    public readonly CreateProfile createProfileRef;

    /// <summary>No swipe is under way.</summary>
    public bool _CanClickPlay;

    /// <summary>The next page is the lobby's own choice.</summary>
    public bool bAutoEscalate;

    readonly Spread page;
    readonly Header header;
    readonly SegmentedSwitch gameTypes;
    readonly Label gameLine;
    readonly Node common_lobby, permissionPanel;
    readonly List<NewLobbyScrollObj> scrollObjects = [];
    PlayerNotFound? playerNotFound;

    public NewLobby()
    {
        page = Add(new Spread());
        page.Put(header = new Header("", purse: true));
        common_lobby = page.Put(new Box("common_lobby") { Fill = Palette.TealGlow, Place = Place.Top(0, -1196, 1500, 1300) });
        createProfileRef = page.Put(new CreateProfile(this) { Place = Place.Top(0, -866, 1080, NewLobbyScrollObj.CardHeight + 100) },
            Place.Fill(0, 148, 0, 62), share: 0);
        var game = page.Put(new Node("GameType") { Place = Place.Box(180, 1568, 720, 88) },
            Place.Top(-54, -Page.Head / 2, 720, 88), share: 0);
        game.Add(gameTypes = new SegmentedSwitch("Types", "_Black and white", "_Free style"));
        gameTypes[0].Name = "BtnBlackWhite";
        gameTypes[1].Name = "BtnFreeStyle";
        var btnTypeInfo = game.Add(new IconButton("BtnInfo", MaterialIconKind.HelpCircleOutline) { Place = Place.Right(66, 0, 84, 84) });
        page.Put(new ReferAndEarnButton(FirebaseManager.ReferralRedirectType.Lobby) { Place = Place.Box(828, 1464, 212, 72) },
            Place.BottomRight(-146, 66, 212, 72), share: 0);
        gameLine = page.Put(new Label("GameLine")
        {
            Style = Letter.Body.Centered.At(32),
            Color = Palette.Muted,
            Place = Place.TopWide(-1708, 48, 40),
        }, Place.BottomWide(36, 48, 660), share: 0);
        permissionPanel = page.Put(new Node("MicePermission") { Active = false, Place = Place.Top(0, -1812, 720, 88) },
            Place.BottomLeft(340, 66, 600, 72), share: 0);
        var btnPermission = new GhostButton("BtnPermission", "_Allow the microphone") { Sign = MaterialIconKind.MicrophoneOff };
        permissionPanel.Add(btnPermission);
        page.Put(new Node("Bottom") { Place = Place.Box(0, 1920, 1080, 0) });

        page.Turned.Add(this, ShapeStrip);
        // PageCountCallback is reached through this event and also straight from ScrollToPage, so
        // it must stay harmless to repeat: it derives its values from the page number alone.
        createProfileRef.Turned.Add(this, PageCountCallback);
        gameTypes[0].Clicked.Add(this, onClickBW);
        gameTypes[1].Clicked.Add(this, onClickFreestyle);
        btnTypeInfo.Clicked.Add(this, OnClickTypeInfo);
        btnPermission.Clicked.Add(this, OnClickPermission);
    }

    /// <summary>The page that is shown, and the position of its lobby among all of the mode.</summary>
    public int lobbyPage { get; private set; }
    public int currentLobby { get; private set; }
    /// <summary>
    /// Zero also when no lobby is chosen, which is why OnPlayClicked tests Chosen before it
    /// compares coins.
    /// </summary>
    public int lobbyEntryAmt => Chosen?.price ?? 0;
    public int lobbyWinAmt => Chosen?.Prize(Kind.IsTeamUp) ?? 0;

    static List<OnlineLobbyItem> Lobbies => Configuration.lobby_setting.Of(Kind);
    static List<string> OpenIds => Configuration.lobby_setting.OpenTo(Kind, Hub.gameType);

    /// <summary>The lobby as its card shows it; none while the mode has none.</summary>
    OnlineLobbyItem? Chosen { get; set; }

    public int JSONvisibleLobbyCount() => OpenIds.Count;

    /// <summary>
    /// Takes the id of the open lobby on that page, then looks up the position of this id among
    /// all. With the first and third of three lobbies open, page 1 stands for the third. A page out
    /// of range gives 0, the same as the first lobby, so 0 doesn't prove that a lobby was found.
    /// </summary>
    public int GetLobbyIndexFromPage(int argPage)
    {
        var id = OpenIds.ElementAtOrDefault(argPage);
        if (id == null) return 0;
        if (Kind.IsVip) return NetworkConstant.VipLobbyIndexFromID(id);
        return Kind.IsTeamUp ? NetworkConstant.TeamupLobbyIndexFromID(id) : NetworkConstant.OnlineLobbyIndexFromID(id);
    }

    /// <summary>The page of the dearest open lobby that the player can pay for.</summary>
    public int HighestPlayableLobby() => Configuration.lobby_setting.HighestFor(Hub.dataManager.GetCoins(), Kind, Hub.gameType);

    public void PageCountCallback(int pageNo)
    {
        lobbyPage = pageNo;
        currentLobby = GetLobbyIndexFromPage(pageNo);
        Hub.currLobby = currentLobby;
        Chosen = Lobbies.ElementAtOrDefault(currentLobby);
    }

    /// <summary>
    /// The page before is reached as a drag to the right: SimulateSwipe sets 100, more than the 30
    /// that turn a page, so page 2 becomes 1. On page 0 nothing happens.
    /// </summary>
    public void OnLeftClicked()
    {
        if (lobbyPage > 0) createProfileRef.SimulateSwipe(rightButton: true);
    }

    public void OnRightClicked()
    {
        if (lobbyPage < JSONvisibleLobbyCount() - 1) createProfileRef.SimulateSwipe(rightButton: false);
    }

    /// <summary>
    /// Closes what lies on top before it leaves. After an open PlayerNotFound the player stays here
    /// if no game id is stored; otherwise the steps below still run. An open type panel is closed
    /// instead of leaving the lobby.
    /// </summary>
    public void OnBackClicked()
    {
        createProfileRef.DisableScroll = false;
        if (playerNotFound is { IsOpen: true })
        {
            playerNotFound.Close();
            if (GameProperties.OnlineGameId.GetValue() == "") return;
        }
        if (Canvas.panelTypeInfo.Active) Canvas.panelTypeInfo.OnClickClose();
        else SlideTo(Kind is OMPGameType.Global or OMPGameType.VipLobby ? State.Online1v1SelectModePanel : State.MainMenuScreen);
    }

    protected override void OnWake()
    {
        SocketPlayerCount.Instance.Counted.Add(this, ShowCounts);
        Hub.onMicrophoneAnswered.Add(this, OnMicrophoneAnswered);
        Canvas.panelTypeInfo.closeCallBack = OnPopupCloseCallBack;
    }

    protected override void OnShow()
    {
        base.OnShow();
        Stop(routineTeamupCreateRoom);
        // Must come before the dialog is reopened below, because PlayerNotFound locks the strip
        // again when it shows.
        createProfileRef.DisableScroll = false;
        // Reported before Select, whose jump to a page can overwrite currentLobby: the event is
        // about the lobby where the search failed. Position 2 is sent as 3.
        if (Hub.bNoPlayerFound) Hub.firebaseManager.FireModeEvent(string.Format(FirebaseConstants.modeMatchmakingFailed, currentLobby + 1));
        ShowLook();
        if (Kind.IsVip) OnVipBW();
        else Select(isFreeStyle: App.Settings.GetInt(GameTypeKey) == 1);
        if (Hub.bNoPlayerFound) (playerNotFound ??= Canvas.AddAbove(new PlayerNotFound(this))).Reopen();
        Hub.bNoPlayerFound = false;
        SocketPlayerCount.EmitPlayerCount();
    }

    protected override void OnLoad() => isCanGoPrivateRoomCode = true;

    protected override void OnHide()
    {
        // Outdates the callbacks made by WhileHere: a room asked for in opening 3 finds 4 when its
        // answer comes late, and doesn't pull the player in.
        opening++;
        permissionPanel.Active = false;
        IntroSceneCanvas.GetInstance()?.ShowLounge(false);
    }

    protected override void OnBackKey() => OnBackClicked();

    static string GameTypeKey => Kind.IsTeamUp ? Constant.prefasGameTypeTEAMUP : Constant.prefasGameTypeOMP;

    // The lounge has a single table, which takes the room of its neighbours.
    void ShapeStrip()
    {
        // The widths depend both on the page's layout and on the mode, so this runs when the page
        // turns and again from ShowLook.
        if (!page.Fills) createProfileRef.Width = Math.Clamp(Width, App.ColumnWidth, WidestStrip);
        createProfileRef.PageWidth = page.Fills && Kind.IsVip ? WideTable : Carousel.CardWidth;
    }

    void ShowLook()
    {
        Canvas.ShowLounge(Kind.IsVip);
        gameTypes.Offer(1, !Kind.IsVip);
        common_lobby.Active = !Kind.IsVip;
        ShapeStrip();
        // Returning here leaves permissionPanel as it is; it starts hidden, and OnHide turns it
        // off.
        if (!Kind.IsVip || !Hub.HasVoices || Configuration.viplobby.permissionRequired != 0) return;
        if (Hub.ShowMicePermissionPopup(isVipChallenge: false)) OnClickPermission();
        else
        {
            var wasAsked = App.Settings.GetInt(Constant.prefasMicePermission) == 1;
            permissionPanel.Active = wasAsked && !Hub.IsMicrophoneEnabled() && !Hub.IsiOSPlatform();
        }
    }

    void onClickBW()
    {
        if (!Kind.IsVip) Select(isFreeStyle: false);
    }

    void onClickFreestyle() => Select(isFreeStyle: true);

    void OnVipBW() => Select(isFreeStyle: false);

    /// <summary>One against one and the teams each remember their own choice.</summary>
    void Select(bool isFreeStyle)
    {
        // Set before SelectedModeSetup, since the open lobbies, the player counts and the first
        // page are looked up by it.
        Hub.gameType = isFreeStyle ? GameType.freeStyle : GameType.blackAndWhite;
        App.Settings.Set(GameTypeKey, isFreeStyle ? 1 : 0);
        gameTypes.Show(isFreeStyle ? 1 : 0);
        gameLine.Text = (isFreeStyle, Kind.IsTeamUp) switch
        {
            (true, _) => "_Every puck gives points. Reach the goal first.",
            (_, true) => "_Pocket your team's nine pucks before the other team does.",
            _ => "_Pocket your nine pucks before the other does.",
        };
        SelectedModeSetup();
    }

    void SelectedModeSetup()
    {
        // The order of the cases matters: a team mode can be public too, and must be caught before
        // the public test.
        header.Title = Kind switch
        {
            { IsTeamUp: true } => "2 vs 2",
            { IsPublic: true } => "1 vs 1",
            _ => "_Friends",
        };
        BuildCards();
        // Zip stops at the shorter list, so all cards are hidden first: with 6 cards and 4 lobbies
        // the last two stay hidden, as do the cards of the other kind.
        foreach (var card in scrollObjects) card.Active = false;
        foreach (var (card, lobby) in CardsOfMode.Zip(Lobbies))
        {
            card.LobbyID = lobby.id;
            card.Active = OpenIds.Contains(lobby.id);
            card.SetLobbyNumber(lobby.name);
            card.SetEntryFee(lobby.price);
            card.SetPrize(lobby.Prize(Kind.IsTeamUp));
            card.SetLobbyCoinText($"{lobby.coins}");
            card.SetBoard(LobbyLook.BoardOf(lobby.id, Kind.IsTeamUp));
        }
        // Needs the ids set above, by which lounge cards find their count. The strip then closes
        // up before AutoEscalate picks a page among the cards that are left.
        ShowCounts();
        createProfileRef.UpdateObjectAfterDisable();
        AutoEscalate();
    }

    /// <summary>The teams take the cards of one against one.</summary>
    IEnumerable<NewLobbyScrollObj> CardsOfMode => scrollObjects.Where(static card => card.IsVipLobby == Kind.IsVip);

    // Again only when a new configuration has brought more lobbies, or fewer.
    void BuildCards()
    {
        var normal = Configuration.lobby_setting.online.Count;
        var vip = Configuration.lobby_setting.vip.Count;
        // Both numbers are compared, because 5 normal and 1 VIP lobby make the same total as 4 and
        // 2. Team lobbies aren't counted, as they borrow the normal cards.
        if (scrollObjects.Count == normal + vip && scrollObjects.Count(static card => card.IsVipLobby) == vip) return;
        scrollObjects.Clear();
        for (var i = 0; i < normal + vip; i++)
        {
            var card = new NewLobbyScrollObj(isVip: i >= normal);
            // The pictures repeat after ten: card 9 gets lobby-10, card 10 gets lobby-1. A VIP
            // card keeps the picture from its constructor.
            if (i < normal) card.SetLobbyPicture($"lobby-{i % LobbyPictures + 1}");
            // The handler isn't told which card was pressed; it plays Chosen, the lobby of the
            // current page.
            card.btnPlay.Clicked.Add(this, OnPlayClicked);
            scrollObjects.Add(card);
        }
        createProfileRef.LoadObjects(scrollObjects);
    }

    /// <summary>
    /// A lounge card turns its id into a position, "3" into 2, and an id that is no number ends as
    /// -1. Other cards go by their place among the cards of the mode.
    /// </summary>
    void ShowCounts()
    {
        foreach (var (position, card) in CardsOfMode.Index())
            card.SetPlayersOnline(SocketPlayerCount.In(Kind, Hub.gameType, card.IsVipLobby ? NumberOf(card.LobbyID) - 1 : position));
    }

    void AutoEscalate()
    {
        // With no open lobby ScrollToPage returns before PageCountCallback, and the lobby of the
        // mode before would stay chosen. The flag makes the jump immediate and allows Play at
        // once; ScrollToPage clears it, so it must be set anew before each such jump.
        Chosen = null;
        bAutoEscalate = true;
        createProfileRef.ScrollToPage(Configuration.lobby_setting.FirstFor(Hub.dataManager.GetCoins(), Kind, Hub.gameType));
    }

    void OnClickTypeInfo()
    {
        // Keeps the strip still under the panel until closeCallBack, set in OnWake, or
        // OnBackClicked frees it.
        createProfileRef.DisableScroll = true;
        Canvas.panelTypeInfo.Active = true;
    }

    void OnPopupCloseCallBack() => createProfileRef.DisableScroll = false;

    void OnMicrophoneAnswered(bool isAllowed) =>
        permissionPanel.Active = !isAllowed && Kind.IsVip && Configuration.viplobby.permissionRequired == 0;

    static void OnClickPermission() => PopupPriority.Offer(100, PriorityPanelState.MicrophonePermission, PopupAnimationType.TopEntry);

    static int NumberOf(string lobbyId) => int.TryParse(lobbyId, out var number) ? number : 0;
}
