/*
 * Seats the player opposite an empty place and waits until a table comes or the wait ends. OnShow
 * starts one of two waits: a routine that leaves when a room's code runs out, or the clock, whose
 * signals drive the seat request, the polls and the end. OnPlayerFound stops both, and
 * SetOpponentProfile then fills the second place. The flags bCanGoBack and _PVPFbCanGoBack decide
 * what the back key may do; OnHide resets the first and OnShow the second.
 */
using Material.Icons;
using static Strivane.Game.FirebaseConstants;

namespace Strivane.Game;

/// <summary>The wait for one opponent: for anybody against the clock, for a challenged friend, or in a room with a code.</summary>
public sealed partial class SearchingPlayerGlobal : SearchScreen
{
    // The size at which the room's code stands between the players.
    const float BetweenPlayers = 0.8f;

    /// <summary>What is reported when a match begins, in black and white and in free style.</summary>
    static readonly Dictionary<OMPGameType, (string BlackAndWhite, string FreeStyle)> startEvents = new()
    {
        [OMPGameType.Global] = (modeR1OmpBW, modeR1OmpFreestyle),
        [OMPGameType.PlayWithFBfriends] = (modeR1PwfBW, modeR1PwfFreestyle),
        [OMPGameType.PlayWithPrivateCode] = (modeR1PwfBW, modeR1PwfFreestyle),
        [OMPGameType.VipLobby] = (VIPMode1v1BW, VIPMode1v1FS),
        [OMPGameType.VipLobbyWithPrivateCode] = (PwfVIPMode1v1BW, PwfVIPMode1v1FS),
    };

    readonly VersusView versus;
    readonly SearchClock time;
    readonly Figure txtTotalOnlineUser;
    readonly RoomCodeCard roomCode;
    readonly IconButton btnPlus;
    readonly SearchCancel cancel;

    public SearchingPlayerGlobal(SerchingPlayer holder) : base("GlobalMode", holder)
    {
        Add(versus = new VersusView());
        versus.Waiting.Add(time = new SearchClock());
        versus.Waiting.Add(roomCode = new RoomCodeCard());
        txtTotalOnlineUser = new Figure("TxtTotalOnlineUser", MaterialIconKind.AccountMultiple, Letter.SmallBody, Palette.Muted);
        txtTotalOnlineUser.Place = Place.Top(0, -86, 0, 44);
        versus.Promise.Add(txtTotalOnlineUser);
        versus.Head.Add(new SearchedGame { Place = Place.Top(0, -198, 0, 44) });
        versus.Turned.Add(this, () => roomCode.Zoom = versus.IsWide ? BetweenPlayers : 1);
        versus.Rival.Add(btnPlus = new IconButton("BtnPlus", MaterialIconKind.Plus, Palette.Secondary));
        btnPlus.Place = Place.Top(104, -290, 84, 84);
        versus.Foot.Add(cancel = new SearchCancel());
        versus.Foot.Add(new SoundSwitches()).Unmuted.Add(this, OnUnmuted);
        versus.Foot.Add(new TipsTextScroller { IsSearchingScreen = true, Place = Place.Bottom(0, 74, 1000, 88) });
        Add(panelQuitRoom = new PanelQuitRoom(BackProcess, OnClickPVPQuitRoomNo));

        cancel.btnBack.Clicked.Add(this, OnClickBack);
        btnPlus.Clicked.Add(this, RoomCodeCard.OnClickPlusShare);
        versus.Rival.Invite.Clicked.Add(this, OnclickInvite);
        // With 45 seconds, BackClosed comes at 5 passed and JoinDue at 6, so the way back is shut
        // before a public search asks for a seat. Polls follow with 35, 30 and so on down to 5
        // seconds left; at 0 only Expired is raised.
        time.BackClosed.Add(this, SetBackFunctionality);
        time.JoinDue.Add(this, CallEmitJoinGame);
        time.PollDue.Add(this, CallExitLobby);
        time.Expired.Add(this, OnExpired);
    }

    public static bool isActive => App.Current.Find<SearchingPlayerGlobal>() is { Visible: true };

    static MySocketManager Sockets => MySocketManager.Instance;
    static JoinGame.Data Table => Sockets.joinGame.data;
    static Sound_handler Sounds => Sound_handler.Instance;

    static string LobbyId
    {
        get
        {
            var lobbies = Kind.IsVip ? Configuration.lobby_setting.vip : Hub.dataManager.onlineLobbyRoot.d.values;
            // A position outside the list gives an empty id instead of an exception.
            return lobbies.ElementAtOrDefault(Hub.currLobby)?.id ?? "";
        }
    }

    /// <summary>The table of this room has come, with the friend at it.</summary>
    static bool IsRoomFull =>
        Table is { players.Count: > 1, roomMode: JoinGame.PrivateRoom } && Table._id == GameProperties.OnlineGameId.GetValue();

    public void SetOpponentProfile()
    {
        // Closes the ways out before the opponent is shown. Setting isPlayerFound then makes
        // OnUnmuted play the coins instead of the spin.
        OnPlayerFound();
        Sockets.isPlayerFound = true;
        btnPlus.Active = false;
        versus.Title = "_Opponent found";
        versus.ShowJoined(Table, fresh: true);
    }

    /// <summary>The entries fly into the chest, and the match is reported.</summary>
    public void StartAnimation()
    {
        // CoinAnim is listened to from OnWake on, not just while shown, hence this check. The
        // table is handed over now because the report runs later, when the socket manager may hold
        // another.
        if (!Visible) return;
        versus.PayIn();
        Run(ReportStart(Table));
    }

    public void ShowFullBox() => versus.ShowBox(full: true);

    public void ShowEmptyBox() => versus.ShowBox(full: false);

    protected override void OnWake()
    {
        base.OnWake();
        var seating = SocketJoinGame.Instance;
        seating.PlayerFound.Add(this, OnPlayerFound);
        seating.SearchStopped.Add(this, versus.Rival.Scroller.StopScrolling);
        seating.CoinAnim.Add(this, StartAnimation);
        SocketPlayerCount.Instance.Counted.Add(this, SetPlayerCount);
        PVPNotificationHandler.instance.Ended.Add(this, OnChallengeEnded);
        Sockets.ConnectionChanged.Add(this, OnConnectionChanged);
    }

    protected override void OnShow()
    {
        _PVPFbCanGoBack = true;
        App.Input.MultiTouch = false;
        PVPNotificationHandler.instance.OnClose();
        base.OnShow();
        CoinAnimator.Instance.Landed.AddWhileShown(this, ShowFullBox);
        Canvas.ShowLounge(Kind.IsVip);
        OnActive();
        // The wait must start before the checks for a table that is already there. They stop the
        // clock or the routine; in the other order it would start afterwards and run on beside a
        // found opponent.
        if (Kind.IsByCode) expiry = Run(ExitOnExpiredRoomCode());
        else StartTimer();
        App.Get<ItroGameController>().delegateOnGameJoined.AddWhileShown(this, SetOpponentProfile);
        // A friend's table may be there before this screen is.
        if (SocketJoinGame.Instance.IsStarting) OnPlayerFound();
        if (Kind.IsByCode && IsRoomFull) SetOpponentProfile();
    }

    protected override void OnHide()
    {
        base.OnHide();
        App.Input.MultiTouch = true;
        // Makes the next search one that can be left, and drops a leave that BackProcess has put
        // off by half a second, which would otherwise fire after the screen has gone.
        ResetTime();
        IntroSceneCanvas.GetInstance()?.ShowLounge(false);
    }

    void OnActive()
    {
        SetTitle();
        versus.Seat(Contender.Me, Hub.onlineLobbyAmt, Hub.onlineWinAmt, isSearched: !Kind.IsByCode);
        // The clock and the room's code share the space between the players, so exactly one of
        // them is active.
        time.Active = !Kind.IsByCode;
        roomCode.Active = Kind.IsByCode;
        btnPlus.Active = Kind.IsByCode;
        // In a public search the button drains in the same 5 seconds after which the clock raises
        // BackClosed. With 0 it has no bar and stays until OnPlayerFound or hiding withdraws it.
        cancel.Open(Kind.IsPublic ? SearchClock.BackTime : 0);
        SetPlayerCount();
    }

    void SetTitle(bool isConnected = true)
    {
        if (!isConnected) versus.Title = Needs.Missing;
        else versus.Title = Kind.IsPublic ? "_Looking for an opponent" : "_Waiting for your friend";
    }

    // When the line is cut, the server forgets the search. Asked again, it also sends a table that was missed meanwhile.
    void OnConnectionChanged(bool isConnected)
    {
        if (!Visible || !IsCurrent || SocketJoinGame.Instance.IsStarting) return;
        SetTitle(isConnected);
        if (!isConnected) return;
        SocketPlayerCount.EmitPlayerCount();
        // Asks again only with 8 to 39 seconds left. At 42 the first request hasn't gone out yet
        // and JoinDue will send it; at 20 it is repeated; at 5 a match could begin too late.
        if (time.Left is >= LastCall and <= SearchClock.Length - SearchClock.JoinTime) CallEmitJoinGame();
    }

    void StartTimer()
    {
        Sockets.isPlayerFound = false;
        Sounds.playSearchingSpin();
        time.Start();
    }

    void ResetTime()
    {
        time.Stop();
        Cancel(DelayOnBack);
        bCanGoBack = false;
        panelQuitRoom.Active = false;
    }

    void SetPlayerCount()
    {
        // The VIP number counts from 1 and the list from 0: lobby 1 is read at position 0. A
        // number of 0 gives -1, for which In returns null and the figure is hidden.
        var lobby = Kind.IsVip ? Hub.currVipLobbyId - 1 : Hub.currLobby;
        ShowCount(txtTotalOnlineUser, Kind.IsPublic ? SocketPlayerCount.In(Kind, Hub.gameType, lobby) : null);
    }

    void CallEmitJoinGame()
    {
        // Called by JoinDue and after a reconnect. The clock also runs for a challenged friend,
        // where no seat is asked for, so this has to test the kind itself.
        if (!Kind.IsPublic || !IsCurrent) return;
        if (ThirdParty.Instance.IsInternetAvailable() && Needs.IsConnected) SocketJoinGame.EmitJoinGame(Hub.gameType, LobbyId);
        else
        {
            holder.waitForResponseCnt = 2;
            // Doesn't leave at once: the next tick keeps Left at 0 and raises Expired, and
            // OnExpired reopens the way back and uses it. A failed request so ends like a search
            // whose time is up.
            time.Left = 0;
        }
    }

    void CallExitLobby()
    {
        // Counts up here and down in the callback, so the number is that of polls without an
        // answer. Passing a callback also keeps EmitExitLobby from its default one, which would
        // change the stored match.
        holder.waitForResponseCnt++;
        Sockets.socketExitLobby.EmitExitLobby(GameProperties.StrOnlinePlayerId, LobbyId, Hub.gameType, EmitexitLobbyCallback);
    }

    void EmitexitLobbyCallback(EmitexitLobbyCallbackResponse _) => holder.waitForResponseCnt--;

    /// <summary>The fee is paid: nothing leads back any more, and nothing runs out.</summary>
    void OnPlayerFound()
    {
        time.Stop();
        Stop(expiry);
        cancel.Withdraw();
        panelQuitRoom.Active = false;
        // The two flags point in opposite directions: false here and true below both forbid
        // leaving. OnBackKey reads this one for kinds that aren't public, DelayOnBack the other.
        _PVPFbCanGoBack = false;
        bCanGoBack = true;
    }

    /// <summary>
    /// A room with a code never started the spin, so there is none to resume.
    /// </summary>
    void OnUnmuted() => ResumeSounds(Sockets.isPlayerFound, isSearching: !Kind.IsByCode);

    static void OnclickInvite()
    {
        if (Kind == OMPGameType.PlayWithPrivateCode) RoomCodeCard.OnClickShareRoomCode();
    }

    IEnumerable<Wait> ReportStart(JoinGame.Data table)
    {
        yield return Wait.EndOfFrame;
        // A kind without an entry in startEvents is logged and not reported.
        if (!startEvents.TryGetValue(Kind, out var events)) App.Log.Error("Invalid game type");
        else if (Kind.IsVip || Kind.IsPublic || table.isVipLobby != "1")
        {
            // A table marked as VIP under a kind that is neither VIP nor public reports nothing.
            // Whatever isn't free style counts as black and white. A {0} in the text becomes "1"
            // for VipLobby and the table's lobby id otherwise.
            var form = Hub.gameType == GameType.freeStyle ? events.FreeStyle : events.BlackAndWhite;
            Hub.firebaseManager.FireModeEvent(string.Format(form, Kind == OMPGameType.VipLobby ? "1" : table.lobbyId));
        }
    }
}
