/*
 * Registers named previews of the online screens, from the mode choice to the opponent search,
 * filled with made-up data. Each one ends in Open, which writes player counts and a room code into
 * the shared GameManager at once, and passes the rest of the state to MenuPreviews.Open as its
 * `before` callback. Whatever a preview needs beyond that is set before it calls Open. The
 * optional `then` callback gets the menu and drives it on, by a tap or a scroll.
 */
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>The screens from the menu's tile to the table.</summary>
static class LobbyPreviews
{
    static GameManager Hub => GameManager.Instance;

    [Preview("online-modes")]
    static Node Modes() => Open(State.OnlineSelectModePanel, OMPGameType.PlayWithPrivateCode);

    [Preview("mode-info")]
    static Node ModeInfo() => Open(State.OnlineSelectModePanel, OMPGameType.PlayWithPrivateCode, then: static menu =>
    {
        // The mode screen builds its info dialog on the first tap of this button, so the tap has
        // to come before the dialog is looked up.
        Tap(menu, "InfoBtn");
        menu.FindDown<PanelTypeModeInfo>()!.OnClick2vs2();
    });

    [Preview("online-two-modes")]
    static Node TwoModes()
    {
        // Two hours, 14 minutes and 37 seconds ahead. Set before opening, because the screen reads
        // the timer as soon as it shows.
        OpenLoungeIn(new(2, 14, 37));
        return Open(State.Online1v1SelectModePanel, OMPGameType.Global);
    }

    [Preview("lobby")]
    static Node Lobby() => Open(State.NewLobby, OMPGameType.Global, then: static menu => menu.FindDown<CreateProfile>()!.ScrollToPage(3));

    [Preview("lobby-friends")]
    static Node Friends()
    {
        App.Current.Settings.Set(Constant.prefasGameTypeOMP, 1);
        return Open(State.NewLobby, OMPGameType.PlayWithPrivateCode);
    }

    [Preview("lobby-vip")]
    static Node Vip()
    {
        App.Current.Settings.Set(Constant.prefasMicePermission, 1);
        return Open(State.NewLobby, OMPGameType.VipLobby);
    }

    [Preview("lobby-nobody-found")]
    static Node NobodyFound()
    {
        Hub.bNoPlayerFound = true;
        return Open(State.NewLobby, OMPGameType.Global);
    }

    [Preview("search", After = 2.5f)]
    static Node Search() => Open(State.SearchingPlayerPannel, OMPGameType.Global);

    [Preview("search-room")]
    static Node Room() => Open(State.SearchingPlayerPannel, OMPGameType.PlayWithPrivateCode);

    [Preview("search-room-leave")]
    static Node LeaveRoom() =>
        Open(State.SearchingPlayerPannel, OMPGameType.VipLobbyWithPrivateCode, then: static menu => Tap(menu, "BtnBack"));

    internal static void OpenLoungeIn(TimeSpan wait)
    {
        // The `s` format gives yyyy-MM-ddTHH:mm:ss: fractions of a second are dropped and no
        // offset is written.
        Hub.dataManager.appJSONData.viplobby.startTime = $"{ServerTime.DateTimeNow + wait:s}";
        VipTimerHandler.SetTimer();
    }

    static void Tap(Node menu, string name)
    {
        // Hidden buttons of the same name are passed over; if no visible one is left, First throws
        // and the preview fails.
        var button = menu.All().OfType<Button>().First(one => one.Visible && one.Name == name);
        button.Clicked.Raise();
    }

    internal static Node Open(State panel, OMPGameType kind, Action<IntroSceneCanvas>? then = null)
    {
        List<int> counts = [3904, 2870, 1652, 2318, 940, 611, 402, 187, 96, 41];
        PlayerCountData shown = new() { isShow = 1, BWA = counts, FSA = counts, BWPUBTEAMUPA = counts, BWVIPA = [128] };
        Hub.socketPlayerCountData = new() { data = shown };
        Hub.dataManager.pvpCreateRoom.data = new() { roomCode = 48217305, exipresAt = 300 };
        return MenuPreviews.Open(panel, then, before: () =>
        {
            Hub.gameType = GameType.blackAndWhite;
            Hub.currLobby = 3;
            Hub.onlineLobbyAmt = 500;
            Hub.onlineWinAmt = 1000;
            Hub.ompGameType = kind;
            // The VIP tile of the mode choice needs Other here, besides its own setting, so public
            // kinds never show it there.
            Hub.lobbyNavigation = kind.IsPublic ? LobbyNavigation.Online : LobbyNavigation.Other;
            App.Current.Settings.Set(Constant.redBadgeKey, 1);
        });
    }
}
