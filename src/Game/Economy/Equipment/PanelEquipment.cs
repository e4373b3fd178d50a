/*
 * Shows one window at a time beneath a row of tabs, and makes each window when its tab is first
 * chosen. A tap or OnShow goes to OnClickHeaderTab, which calls ShowTab, which in turn reports the
 * visit, finds the window and fills it. The fields tabCurrent (chosen) and tabShown (visible)
 * steer all this; OnHide clears both, so that the next showing starts afresh. Server answers
 * arrive as signals tied in OnWake and refill an empty window, change the stage or open a card.
 */
using static Strivane.Game.EquipmentTab;
using Kind = Strivane.Game.EquipmentItemType;
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>The equipment screen: a tab for each kind of item, and one for the power-ups. A tapped striker comes on the stage.</summary>
public sealed partial class PanelEquipment : MenuPanel
{
    /// <summary>
    /// BelowSwitch is 284 + 110 = 394. The switch between avatars and emojis starts at 282 and is
    /// 84 high, so it ends at 366 and leaves 28 above the cards.
    /// </summary>
    const float Top = 284, BelowStage = Top + CellEquipment.StageHeight + 30, BelowSwitch = Top + 110, SnapDelay = 0.1f;

    // The same on a wide page, where the stage stands beside the cards.
    const float WideTop = Page.Head + 112, WideBelowSwitch = WideTop + 108, WideStage = 600;

    /// <summary>The tabs from left to right, each with the names by which its taps and its visits are reported.</summary>
    static readonly (EquipmentTab Tab, string Button, string Text, string Tapped, string Visited)[] tabs =
    [
        (STRIKER, "BtnStriker", "_Strikers", "Striker", "Striker"),
        (PUCK, "BtnPuck", "_Pucks", "Puck", "Pucks"),
        (POWERUP, "BtnPowerUp", "_Power-ups", "PowerUp", "Powerup"),
        (FRAME, "BtnFrame", "_Frames", "Frame", "Frames"),
        (AVATAR, "BtnAvatar", "_Avatars", "Avatar", "Avatar"),
        (TRAIL, "BtnTrail", "_Trails", "Trail", "Trail"),
    ];

    /// <summary>The tab on which it opens next; each showing uses it up.</summary>
    public EquipmentTab CurrentEquipmentTab = STRIKER;

    /// <summary>
    /// The header has one segment for each row of tabs. Emojis have no row, and are reached through
    /// faces beneath the avatar tab.
    /// </summary>
    readonly SegmentedSwitch header, faces;
    readonly Dictionary<EquipmentTab, Badge> badges = [];
    /// <summary>
    /// Filled by WindowOf and kept when the screen hides, so a window may exist without being
    /// visible.
    /// </summary>
    readonly Dictionary<EquipmentTab, Node> windows = [];
    /// <summary>
    /// Null until the striker window is first made.
    /// </summary>
    CellEquipment? stage;
    EquipmentTab? tabCurrent, tabShown; // they differ while the power-ups are chosen, but have no catalogue yet
    (int Id, Kind Type) snapTarget = (0, Kind.NONE);

    public PanelEquipment()
    {
        Add(video);
        var page = Add(new Page(tabs: true));
        page.Put(new Header("_Equipment", back: false, purse: true));
        page.Put(header = new("Tabs", [.. tabs.Select(static tab => tab.Text)])
        {
            FitsTexts = true,
            Place = Place.Box(40, 164, 1000, 88),
        }, Place.TopWide(-Page.Head - 44, 88, Page.Margin));
        page.Put(faces = new("Faces", "_Avatars", "_Emojis") { Active = false, Place = Place.Box(290, Top - 2, 500, 84) },
            Place.Top(0, -WideTop - 42, 500, 84));
        // A row's index is also its segment's index. SegmentOf and the handler below rely on that,
        // so the header must be built from the same rows in the same order.
        foreach (var (index, tab) in tabs.Index())
        {
            header[index].Name = tab.Button;
            badges[tab.Tab] = header.Mark(index);
        }
        header.Chosen.Add(this, index =>
        {
            // The change of tab reports the visit under the row's Visited name; the tap itself is
            // reported afterwards under Tapped, even if the tab was already chosen.
            OnClickHeaderTab(tabs[index].Tab);
            StrivaneAllEvents.EquipmentsVisited(tabs[index].Tapped);
        });
        faces.Chosen.Add(this, index => OnClickHeaderTab(index == 0 ? AVATAR : EMOJI));
    }

    /// <summary>The menu's, shown or not.</summary>
    public static PanelEquipment? Instance => IntroSceneCanvas.GetInstance()?.GetPanel(State.PanelEquipment) as PanelEquipment;

    /// <summary>Null unless the player is on it.</summary>
    public static PanelEquipment? Current =>
        LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState == State.PanelEquipment ? Instance : null;

    /// <summary>
    /// The tab must be set before the transition, because OnShow reads it and then puts it back to
    /// STRIKER. Without a menu nothing happens.
    /// </summary>
    public static void Open(EquipmentTab tab)
    {
        var panel = Instance;
        if (panel == null) return;
        panel.CurrentEquipmentTab = tab;
        Navigator.OnlineTransitionToState(State.PanelEquipment, AnimationType.LEFTENTRY);
    }

    /// <summary>
    /// Matches by name, so Kind.PUCK gives the tab PUCK. A kind without a name prints as a number,
    /// which TryParse accepts too; IsDefined turns such a number away, and STRIKER is the answer.
    /// </summary>
    public static EquipmentTab TabOf(Kind kind) =>
        Enum.TryParse<EquipmentTab>($"{kind}", out var tab) && Enum.IsDefined(tab) ? tab : STRIKER;

    /// <summary>At its next showing this item is brought into sight.</summary>
    public void SnapToElement(int id, Kind itemType) => snapTarget = (id, itemType);

    public void GoHome() => Navigator.OnlineTransitionToState(State.MainMenuScreen, AnimationType.LEFTENTRY);

    /// <summary>Tells how a locked item is come by.</summary>
    public void OnLockedCellClicked(CellEquipment cell)
    {
        // A locked striker goes on the stage and, with internet, also opens the chest view. A
        // trail is only shown large, and the other kinds only open the chest view.
        if (cell.equipmentItemType == Kind.STRIKER) OnCellClicked(cell);
        if (cell.equipmentItemType == Kind.TRAIL) cell.OnClickMagnify();
        else if (GachaUtils.InternetAvailable()) ViewManager.GetView<UIProChestPurchaseView>()?.Init(cell.equipmentItemType, cell.cellID);
    }

    internal void OnCellClicked(CellEquipment cell)
    {
        if (cell.equipmentItemType == Kind.STRIKER) PutOnStage(cell.cellID);
        else cell.OnClickMagnify();
    }

    protected override void OnWake()
    {
        Hub.onPreviewPowerUp.Add(this, PreviewPowerUp);
        Hub.powerUpManager.getPowerupsJson.Fetched.Add(this, OnPowerUpsFetched);
        GachaService.Instance.Events.ChestOpenCompleteEvent.Add(this, RefreshCardData);
        SocketEquipment.Instance.InventoryChanged.Add(this, FillIfEmpty);
        SocketEquipment.Instance.delegateEquipmentPurchased.Add(this, OnItemPurchased);
        // A choice may be confirmed while another striker is on the stage, so the stage follows
        // the confirmed one.
        SocketEquipment.Instance.delegateEquipmentSelected.Add(this, (kind, id, _) =>
        {
            if (kind == Kind.STRIKER) PutOnStage(id);
        });
    }

    protected override void OnShow()
    {
        StartSortingCells();
        ShowBadges();
        // Both tab fields are null after hiding, so any tab counts as another one and is filled
        // and visited again.
        OnClickHeaderTab(CurrentEquipmentTab);
        // Still null if the power-ups were wanted but have no catalogue. The strikers fill the
        // gap, while tabCurrent stays POWERUP so that OnPowerUpsFetched can still change over.
        if (tabShown == null) ShowTab(STRIKER);
        CurrentEquipmentTab = STRIKER;
        // Snap needs the striker window and its cards, which the lines above have made.
        After(SnapDelay, Snap);
    }

    protected override void OnHide()
    {
        tabCurrent = tabShown = null;
        foreach (var window in windows.Values) window.Active = false;
        ClosePopups();
    }

    // Each tab orders its cards anew when it is next looked at.
    void StartSortingCells()
    {
        if (Hub.isLoginSwitch) App.Log.Info("Login Switched-------------->>");
        Hub.isLoginSwitch = false;
        Hub.ResetInventoryFlag(true);
    }

    void ShowBadges()
    {
        var menu = ItroGameController.GetInstance()!;
        foreach (var (tab, badge) in badges)
        {
            // An id of 0 counts as news too; only a negative one means that there is none.
            badge.Active = tab switch
            {
                PUCK => menu.isEquipmentPuckBadge >= 0,
                FRAME => menu.isEquipmentFrameBadge >= 0,
                AVATAR => Hub.canWeEnableBadgeOnAvatar,
                POWERUP => Hub.canWeEnableBadgeOnPowerUps,
                _ => false,
            };
        }
    }

    /// <summary>
    /// Suppose pucks are shown and the power-ups are tapped without a catalogue: tabCurrent becomes
    /// POWERUP, tabShown stays PUCK, and the header goes back to the pucks. A second tap finds the
    /// same tabCurrent and asks for nothing more. A tap on the pucks shows them again and gives up
    /// the wait.
    /// </summary>
    void OnClickHeaderTab(EquipmentTab argItem)
    {
        var isOther = argItem != tabCurrent;
        tabCurrent = argItem;
        if (argItem == POWERUP && !HasPowerUps)
        {
            header.Show(SegmentOf(tabShown ?? STRIKER));
            if (isOther) AskForPowerUps();
        }
        else if (isOther) ShowTab(argItem);
    }

    void ShowTab(EquipmentTab argItem)
    {
        // Set before Fill, which reads it to decide whether the stage needs a striker.
        tabShown = argItem;
        header.Show(SegmentOf(argItem));
        faces.Active = argItem is AVATAR or EMOJI;
        faces.Show(argItem == EMOJI ? 1 : 0);
        // Emojis have no entry in badges, so Visit would throw for them.
        if (argItem != EMOJI) Visit(argItem);
        foreach (var window in windows.Values) window.Active = false;
        var shown = WindowOf(argItem);
        // Filled while still hidden, so the player doesn't see the cards being made.
        Fill(shown);
        shown.Active = true;
    }

    /// <summary>
    /// EMOJI takes the segment of AVATAR, which is index 4. A tab without a row would give -1.
    /// </summary>
    static int SegmentOf(EquipmentTab tab) => Array.FindIndex(tabs, row => row.Tab == (tab == EMOJI ? AVATAR : tab));

    void Visit(EquipmentTab tab)
    {
        Reports.FireEquipmentVisit(tabs[SegmentOf(tab)].Visited);
        badges[tab].Active = false;
        if (tab == AVATAR) Seen(out Hub.canWeEnableBadgeOnAvatar, Constant.kPlayerPrefAvatarBadge);
        // Avatars can be paid for with a video, so one is requested as soon as the tab is visited.
        if (tab == AVATAR && !RewardVideo.IsReady) AdController.instance.RequestVideo(null);
        if (tab == POWERUP) Seen(out Hub.canWeEnableBadgeOnPowerUps, Constant.kPlayerPrefPowerUpsBadge);

        // The out parameter writes straight into the badge flag of Hub, and the stored key records
        // the visit.
        void Seen(out bool isNews, string key)
        {
            isNews = false;
            App.Settings.Set(key, 1);
        }
    }

    // A window is made when it is first looked at, and lies below the head and the tabs.
    Node WindowOf(EquipmentTab tab) => windows.GetValueOrDefault(tab) ?? (windows[tab] = Insert(0, Hidden(tab switch
    {
        PUCK => new EquipmentWindow("WindowPucks", this, Kind.PUCK, Top, WideTop),
        FRAME => new EquipmentWindow("WindowFrames", this, Kind.FRAME, Top, WideTop),
        AVATAR => new EquipmentWindow("WindowAvatar", this, Kind.AVATAR, BelowSwitch, WideBelowSwitch),
        TRAIL => new EquipmentWindow("WindowTrails", this, Kind.TRAIL, Top, WideTop),
        EMOJI => new EmojiWindow(this, BelowSwitch, WideBelowSwitch),
        POWERUP => PowerUpShop(),
        _ => StrikerWindow(),
    })));

    /// <summary>
    /// Lets WindowOf insert a window that stays out of sight until ShowTab has filled it.
    /// </summary>
    static Node Hidden(Node node)
    {
        node.Active = false;
        return node;
    }

    EquipmentWindow StrikerWindow()
    {
        // On a wide page the cards begin to the right of the stage, after its 600 and one gap.
        const float left = Page.Margin, below = Page.Margin;
        var window = new EquipmentWindow("WindowStrikers", this, Kind.STRIKER, BelowStage, WideTop, left + WideStage + Page.Gap);
        // The wide stage reaches from WideTop down to one margin above the bottom. With 300 and 40
        // on a page 1000 high, it would be 660 high and its centre 130 below the middle, hence Y =
        // (40 - 300) / 2 = -130.
        window.Put(stage = new(isStage: true) { Active = false, Place = Place.Box(40, Top, 1000, CellEquipment.StageHeight) },
            Place.LeftHigh(left + WideStage / 2, WideStage) with { Y = (below - WideTop) / 2, Height = -WideTop - below });
        stage.AddCallback(OnLockedCellClicked);
        return window;
    }

    void Fill(Node shown)
    {
        // Other windows, such as the power-up shop, get no cells from here.
        if (shown is not EquipmentWindow window) return;
        window.InstantiateCells();
        // The stage exists here, since WindowOf has made the striker window before Fill is called.
        // Without items there is no striker to bind, and FillIfEmpty comes back to it.
        if (tabShown == STRIKER && window.Items.Count > 0) stage!.Rebind(Hub.localUserStrikerID, Kind.STRIKER, this);
    }

    /// <summary>The catalogue may come while the player is looking.</summary>
    void FillIfEmpty()
    {
        // Runs at each InventoryChanged, but leaves a window that already has items alone. The
        // lookup finds a window because ShowTab makes one for each tab it shows.
        if (tabShown is { } tab && windows[tab] is EquipmentWindow { Items.Count: 0 } window) Fill(window);
    }

    void PutOnStage(int id)
    {
        // Nothing to do before the strikers were first opened, while another tab hides the stage,
        // or when the striker is already on it, which would only replay the animation.
        if (stage is not { Visible: true } || stage.cellID == id) return;
        stage.Rebind(id, Kind.STRIKER, this);
        stage.Find("Picture")!.ScaleTo(0.8f, 1, 0.3f, Ease.OutBack);
    }

    void RefreshCardData()
    {
        // Copied to an array first, so that an update may change the tree without breaking the
        // enumeration.
        foreach (var cell in All().OfType<CellEquipment>().Where(static cell => cell.Visible).ToArray()) cell.UpdateCell(true);
    }

    void Snap()
    {
        var (id, kind) = snapTarget;
        // Used up even when it can't be followed, so an old target doesn't move a later showing.
        // Only strikers are scrolled to; targets of other kinds are dropped.
        snapTarget = (0, Kind.NONE);
        if (kind != Kind.STRIKER || tabShown != STRIKER) return;
        // The cast holds because the entry for STRIKER is made by StrikerWindow. The striker goes
        // on the stage only if its card was found.
        if (((EquipmentWindow)windows[STRIKER]).ScrollTo(id)) PutOnStage(id);
        else App.Log.Info("Failed to find target!");
    }

    // Popups and loaders lie above the screen, and get the key before it.
    protected override void OnBackKey()
    {
        // While a video runs or another view is enabled, the key must not leave the screen beneath
        // it.
        if (video.IsRunning || ViewManager.GetEnabledView() != null) return;
        Sound_handler.Instance.Play_ClickSound();
        FlashTo(State.MainMenuScreen);
    }
}
