/*
 * Builds the tiles, cards and badges of the main screen and sends their clicks on to the canvas,
 * the footer or a static method here. The constructor lays the parts out and wires the buttons
 * from the table in Ways; waking then fills the pages that can be swiped. SetUI reads
 * configuration, profile and settings anew and decides what is locked, new or worth a prize. It
 * runs on waking, at each show, and on three events while the screen is shown. One second after a
 * show, a guest whose account is gone is led to the login.
 */
using Material.Icons;
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>The ways into the game on the main screen.</summary>
public sealed partial class MainMenuButtons : Page
{
    public readonly MenuShortcuts shortcuts;

    readonly HeroTile btn1v1 = new("Btn1v1", "mode-1v1", "_1 vs 1", "_Classic match", "_Play");
    readonly HeroTile btn1v1Lobby = new("Btn1v1Lobby", "mode-vip", "_Online", "_Classic or VIP", "_Play", Palette.TilePlum);
    readonly HeroTile btnSB6 = new("BtnSB6", "mode-sandbox", "_13 pucks", "_Your own small board", "_Play", Palette.TileTeal);
    readonly HeroTile btnSB9 = new("BtnSB9", "mode-sandbox", "_19 pucks", "_Your own big board", "_Play", Palette.TileBlue);
    readonly HeroTile btnQuick = new("BtnQuickMatch", "mode-1v1", "_1 vs 1", "_Offline match", "_Play");

    readonly ModeTile btn2v2 = new("Btn2v2", "_2 vs 2", "mode-2v2", Palette.TileBlue, "_Two teams");
    readonly ModeTile btnVip = new("BtnVip", "_VIP lounge", "mode-vip", Palette.TilePlum, VipChoice.Promise);
    readonly ModeTile btnFriends = new("BtnFriends", "_Play with friends", null, Palette.TileTeal, "_Challenge or room code");
    readonly ModeTile btnComputer = new("BtnVsComputer", "_Vs computer", "mode-computer", line: "_Four levels, offline too");
    readonly ModeTile btnPassPlay = new("BtnPassPlay", "_Pass and play", "mode-pass", line: "_Two on one screen");
    readonly ModeTile btnChallenge = new("BtnChallenge", "_Trick shots", "mode-trick", line: "_Puzzles with stars");
    readonly ModeTile btnSB = new("BtnSB", "_Sandbox", "mode-sandbox", line: "_Build your own board");

    readonly LinkCard goalBtn = new("BtnGoals", "goal", "_Goals", "_Stars bring chests", Palette.Muted);
    readonly LinkCard btnRules = new("BtnRules", "puck-queen", "_How to play", "_The rules in a minute", Palette.Muted);
    readonly IconButton btnSettings = new("btn_Settings", MaterialIconKind.Cog) { Place = Place.Box(956, 60, 84, 84) };

    readonly Badge settingBadge, imgOmpBadge, sandboxBadge, goalNotificationBtn;
    readonly MainMenuScroll scroll = new();

    public MainMenuButtons() : base(tabs: true, "MainMenuButtons")
    {
        Widest = 2200;
        var profile = Part(MenuPart.Profile);
        profile.Place = Place.Box(40, 40, 402, 124);
        Put(profile, Place.Box(40, 16, 402, 124));
        Put(btnSettings, Place.TopRight(-82, -Head / 2, 84, 84));
        PutWide(new Image("Logo") { Picture = "logo" }, Place.Top(-85, -Head / 2, 386, 100));

        // The order counts: MenuShelves joins both arrays, and in a wide window puts the last
        // three active modes in one row and those before them in pairs. Here that gives 2v2 and
        // VIP, friends and computer, then the other three.
        Node[] online = [btn2v2, btnVip, btnFriends], alone = [btnComputer, btnPassPlay, btnChallenge, btnSB];
        Node[] links = [Part(MenuPart.FreeRewards), goalBtn, btnRules];
        // The shelves become the parent of what they are given, scroll included, so none of these
        // nodes is added to the page itself.
        var shelves = new MenuShelves(scroll, online, alone, links, Part(MenuPart.Chests)) { Place = Place.Fill(40, 188, 40, 230) };
        Put(shelves, Cell(0, 1));
        shortcuts = scroll.Add(new MenuShortcuts());

        btnFriends.Picture.Add(new Avatar("Second", "avatar-2") { Ring = Palette.Ivory, Place = Place.At(46, 6, 124, 124) });
        btnFriends.Picture.Add(new Avatar("First", "avatar-4")
        {
            Ring = Palette.Ivory,
            RingWidth = 4,
            Place = Place.At(-42, -6, 136, 136),
        });
        settingBadge = btnSettings.Add(Badge.News());
        goalNotificationBtn = goalBtn.Add(Badge.News());
        imgOmpBadge = btn1v1Lobby.Add(Badge.News(-60, 0, "_New", "OmpBadge"));
        sandboxBadge = btnSB.Add(Badge.News(-34, -4, "_New"));
        // The handlers look up the canvas at the click, not here, so it needn't be findable while
        // the buttons are being built.
        foreach (var (button, enter) in Ways()) button.Clicked.Add(this, enter);
    }

    public static MainMenuButtons? Instance => App.Current.Find<MainMenuButtons>();

    static IntroSceneCanvas Canvas => App.Current.Get<IntroSceneCanvas>();
    static GameManager Hub => GameManager.Instance;
    static AppJSONData Configuration => Hub.dataManager.appJSONData;

    static Node Part(MenuPart part) => MenuParts.Makers[part]();

    (Button, Action)[] Ways() =>
    [
        (btn1v1, static () => Canvas.OnClick1v1()),
        (btn1v1Lobby, static () => Canvas.OnClick1v1Lobby()),
        (btnSB6, static () => Canvas.OnClickSandboxMode(SandboxMode.Puck6)),
        (btnSB9, static () => Canvas.OnClickSandboxMode(SandboxMode.Puck9)),
        (btnQuick, static () => Canvas.OnClickVsComputer()),
        (btn2v2, static () => Canvas.OnClick2v2()),
        (btnVip, static () => Canvas.OnClickVipLoungeButton()),
        (btnFriends, static () => App.Current.Get<UIMainMenuFooter>().OnClickPVP()),
        (btnComputer, static () => Canvas.OnClickVsComputer()),
        (btnPassPlay, OnClickPassPlayButton),
        (btnChallenge, OnChallengeClicked),
        (btnSB, static () => Canvas.OnClickSandbox()),
        (goalBtn, static () => Canvas.OnDailyGoalsClick()),
        (btnRules, static () => Canvas.OnClickRules()),
        (btnSettings, static () => Canvas.OnClickSettings()),
    ];

    /// <summary>Shows what there is, what is locked, and what is new.</summary>
    public void SetUI()
    {
        goalBtn.Active = Configuration.settings.enable_goal_menu > 0;
        // Goals and rules share one place in the row of links: exactly one of the two cards is
        // active, whatever the configuration says.
        btnRules.Active = !goalBtn.Active;
        // A total of zero doesn't match the pattern, which also keeps the division from having
        // zero below. With 3 of 12 reached, the card gets 0.25 and the text "3 / 12".
        if (GoalService.Tally is (var reached, > 0 and var all)) goalBtn.ShowProgress((float)reached / all, $"{reached} / {all}");
        btn2v2.Lock = LockUntil(Configuration.settings.teamUpUnlockedLevel);
        btnVip.Lock = LockUntil(Configuration.settings.vipUnlockedLevel);
        btnSB.Lock = btnSB6.Lock = btnSB9.Lock = LockUntil(Configuration.settings.sandboxUnlockedLevel);
        btn1v1.Prize = PrizeOf1v1() is > 0 and var prize ? Phrase.Of("_Win {0}", Constant.ViewFormatPrize(prize)) : "";
        EnableDisableBadgeSetting(!App.Settings.Has(Constant.keySettingBadge));
        // Reads the lock that was set just above, so it must come after it: a sandbox that is
        // still locked isn't advertised as new.
        sandboxBadge.Active = GameProperties.SandboxBadge == 0 && btnSB.Lock.Length == 0;
        goalNotificationBtn.Active = GoalService.Instance.IsNotify;
        CheckForBadge();
        shortcuts.Refresh();
    }

    public void EnableDisableBadgeSetting(bool setStatus) => settingBadge.Active = setStatus;

    public void CheckForBadge() => imgOmpBadge.Active = App.Settings.GetInt(Constant.prefasBadgeTeamUp) == 0;

    public static void OnChallengeClicked() => Canvas.OpenOffline(GameMode.None, State.ChallengeModeScreen);

    public static void OnClickPassPlayButton() => Canvas.OnClickLocalMode();

    public static void OnClickOtherGame() => App.Current.Links.Open(Constant.urlAndroidStoreTarnell);

    public static void BTN_Like()
    {
        if (Needs.Internet()) App.Current.Links.Open(Constant.urlAndroidStoreStrivane);
    }

    public static void BTN_AllShare() => ButtonHandler.Instance?.BTN_AllShare();

    protected override void OnWake()
    {
        SetUI();
        // CreateMainMenu.LastPage is an index into this order, 0 for btn1v1 and 4 for btnQuick, so
        // a tile moved here also changes which one the menu reopens on. Each call adds a page per
        // tile; call it once.
        scroll.Load([btn1v1, btn1v1Lobby, btnSB6, btnSB9, btnQuick]);
    }

    protected override void OnShow()
    {
        base.OnShow();
        Hub.onModeState.AddWhileShown(this, SetUI);
        Hub.onGameConfigDataUpdated.AddWhileShown(this, SetUI);
        Hub.dataManager.OnProfileSaved.AddWhileShown(this, SetUI);
        // The three events are heard only while the screen is shown, so whatever changed in the
        // meantime is caught up with here.
        SetUI();
        // Drops a check still pending from an earlier show, so that leaving and returning within a
        // second doesn't run it twice.
        Cancel(CheckIfAccountDeleted);
        After(1, CheckIfAccountDeleted);
    }

    void CheckIfAccountDeleted()
    {
        App.Log.Info("Checking if account is deleted");
        var navigator = App.Get<LoadUnloadOnlineModePannel>();
        // A profile that is still null fails the pattern as well, so nothing happens before it has
        // come. Accounts with another login than guest stay here even with status -1.
        if (Hub.dataManager.PlayerProfileData is not { eStatus: -1, loginType: LoginType.GuestLogin }) return;
        if (navigator._OnlineCurrState == State.SelectLoginScreen) return;
        // While a guest reads that his account is gone: that popup would close before he could answer it.
        if (PopupPriority.Instance!.CheckForActiveScreen(PriorityPanelState.PanelAccountDeleted)) return;
        App.Log.Info("Transition to login screen");
        navigator.OnlineTransitionToState(State.SelectLoginScreen, isblackBgOn: false, argFlash: true);
    }

    /// <summary>
    /// Reaching the level is enough: with 5 required, level 4 gets the text and level 5 doesn't.
    /// </summary>
    static string LockUntil(int level) =>
        Hub.dataManager.PlayerProfileData.level < level ? Phrase.Of("_Unlocks at level {0}", level) : "";

    /// <summary>The prize of the first match, which comes before all others; then that of the table at which the lobbies open.</summary>
    int PrizeOf1v1()
    {
        if (!Lessons.IsFirstMatchOver) return Lessons.FirstPrize;
        var tables = Configuration.lobby_setting;
        // A stored 1 means free style; any other number falls back to black and white.
        var gameType = App.Settings.GetInt(Constant.prefasGameTypeOMP) == 1 ? GameType.freeStyle : GameType.blackAndWhite;
        var first = tables.FirstFor(Hub.dataManager.GetCoins(), OMPGameType.Global, gameType);
        // FirstFor yields a position among the open tables, not an id, so both calls must be given
        // the same game type. A position outside the list gives the default id instead of an
        // exception.
        var id = tables.OpenTo(OMPGameType.Global, gameType).ElementAtOrDefault(first);
        // No table with that id means a prize of 0, for which SetUI shows no prize on the tile.
        return tables.online.Find(table => table.id == id)?.Prize() ?? 0;
    }
}
