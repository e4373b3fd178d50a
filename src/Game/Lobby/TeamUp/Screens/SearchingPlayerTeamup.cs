/*
 * Runs the wait for a team match, showing either the public search or the room of friends, as
 * Kind.IsPublic decides in OnShow. The shown screen hands its clock to SearchingScreenCountdown,
 * and the clock's signals then drive joining, polling and expiry. A join first opens the second
 * line and then asks for a table. Tables come in through OnTable, and a final one shuts the way
 * back and starts the shown screen's animation. The flag finalJoinGameReceived on the shared table
 * holds back further joins, so it is cleared on show and on hide.
 */
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>The wait of the teams: it shows the search or the room, takes the steps of the search, and watches the line.</summary>
public sealed partial class SearchingPlayerTeamup : SearchScreen
{
    const float CalmReminder = 30, UrgentReminder = 10;

    public readonly TeamUpGlobalUI mTeamUpGlobalUI;
    public readonly TeamUpPVP _TeamUpPVP;

    readonly Header header;
    readonly SearchCancel cancel;
    /// <summary>
    /// Null until a screen calls SearchingScreenCountdown. A join starts from this clock's signal,
    /// or again after an earlier join, so it is set wherever clock! is read.
    /// </summary>
    SearchClock? clock;
    Routine? routineEmitJoinGame;
    /// <summary>
    /// Kept between showings: after a failed check the next loop begins with the short wait.
    /// </summary>
    float loopTime = CalmReminder;

    public SearchingPlayerTeamup(SerchingPlayer holder) : base("TeamupMode", holder)
    {
        Add(mTeamUpGlobalUI = new TeamUpGlobalUI(this));
        Add(_TeamUpPVP = new TeamUpPVP());
        var page = Add(new Page());
        page.Put(header = new Header(""));
        page.Put(new SearchedGame(widest: 240) { Place = Place.TopRight(-40, -86, 0, 44) },
            Place.TopRight(-Page.Margin, -Page.Head / 2, 0, 44));
        var foot = page.Put(new Node("Foot") { Place = Place.BottomWide(78, 280) }, Place.Bottom(0, 64, 1080, 280));
        foot.Add(cancel = new SearchCancel());
        foot.Add(new SoundSwitches()).Unmuted.Add(this, OnUnmuted);
        Add(panelQuitPVP = new PanelQuitRoom(OnClickPVPQuitYes, OnClickPVPQuitNo));
        cancel.btnBack.Clicked.Add(this, OnBackClick);
    }

    /// <summary>
    /// Built at its first use and put at index 0, ahead of the children that the constructor added.
    /// </summary>
    public TeamUpFacebook _TeamUpFacebook => field ??= Insert(0, new TeamUpFacebook(this));

    static ParallelSocketManager Line => ParallelSocketManager.instance;
    static EventJoinGame? Table => MySocketManager.Instance.joinGameTeamup;
    static bool IsSeated => Table is { finalJoinGameReceived: true };
    /// <summary>
    /// Empty when currLobby lies outside the list, because ElementAtOrDefault then gives null
    /// instead of throwing.
    /// </summary>
    static string LobbyId => Configuration.lobby_setting.teamup.ElementAtOrDefault(Hub.currLobby)?.id ?? "";

    /// <summary>Starts a screen's clock, and does what is due by it. One that starts anew leaves no way back.</summary>
    public void SearchingScreenCountdown(SearchClock argText, bool argRestartTimer)
    {
        // Handlers are hooked when the clock changes, so the same screen shown again does not hook
        // them twice.
        if (clock != argText)
        {
            clock = argText;
            clock.BackClosed.Add(this, OnJoinGameReceived);
            clock.JoinDue.Add(this, OnJoinDue);
            clock.PollDue.Add(this, CallExitLobby);
            clock.Expired.Add(this, OnExpired);
        }
        if (argRestartTimer) OnJoinGameReceived();
        else StartBackTimer();
        clock.Start();
    }

    /// <summary>A table has come, which the seats already show.</summary>
    internal void OnTable(EventJoinGame.Data table, bool isFinal)
    {
        if (isFinal)
        {
            Hub.gameType = table.gameType;
            Hub.onlineLobbyAmt = table.lobbyChips;
            OnJoinGameReceived();
            cancel.Withdraw();
            All().OfType<TeamUpScreen>().FirstOrDefault(static screen => screen.Active)?.OnJoinAllPlayer();
        }
        else if (Kind == OMPGameType.TeamUpFBfriends4P && table.players.Count(static player => player.userId != "") == 4)
        {
            // An empty userId marks a free seat, so three friends and one free seat change nothing
            // yet. With four, the owner gets his buttons and the way back, and a guest loses both.
            _TeamUpFacebook.ShowOwnersButtons(table.ownerId == Profile._id);
            EnableDisableBackButton(table.ownerId == Profile._id);
        }
    }

    protected override void OnShow()
    {
        base.OnShow();
        isQuitClicked = false;
        bBlockBackKey = false;
        panelQuitPVP.Active = false;
        header.Title = Kind.IsPublic ? "_2 vs 2" : "_2 vs 2 room";
        // A flag left from the last match would make IsSeated true, and EmitJoinGame would then
        // send nothing.
        Table?.finalJoinGameReceived = false;
        EnableDisableBackButton(true);
        cancel.Withdraw();
        LoadingHandler.Instance.HideLoading();
        // One of the two is active at a time. The search hands over its clock when it is shown, so
        // the resets above must come first.
        mTeamUpGlobalUI.Active = Kind.IsPublic;
        _TeamUpPVP.Active = !Kind.IsPublic;
        Line.onSocketReconnect.AddWhileShown(this, OnSocketReconnect);
        // This hooks the event object of the present line, if there is one. OnSocketReconnect does
        // the same for each new line.
        Line.mEventExitRoom?.onReceived.AddWhileShown(this, OnTableDestroy);
        if (Kind.IsPublic) Sound_handler.Instance.playSearchingSpin();
        else if (!Kind.IsPair) Run(InternetLoop());
        // The room may have ended, or begun its match, while this screen was on its way.
        if (!Kind.IsPublic && Line.Membership != null) Line.EmitRejoinRoomEvent();
    }

    protected override void OnHide()
    {
        base.OnHide();
        mTeamUpGlobalUI.Active = false;
        _TeamUpPVP.Active = false;
        App.Find<MySocketManager>()?.joinGameTeamup?.finalJoinGameReceived = false;
    }

    void OnJoinDue()
    {
        if (!Kind.IsPublic || !IsCurrent) return;
        if (ThirdParty.Instance.IsInternetAvailable()) Join();
        else
        {
            Hub.bNoPlayerFound = true;
            holder.waitForResponseCnt = 2;
            Leave(State.NewLobby);
        }
    }

    void Join()
    {
        // A join still waiting for the line would otherwise go on and send a second request.
        Stop(routineEmitJoinGame);
        routineEmitJoinGame = Run(EmitJoinGame());
    }

    IEnumerable<Wait> EmitJoinGame()
    {
        var server = NetworkConstant.GetTeamupServerUrl(LobbyId);
        var header = NetworkConstant.GetTeamupLobbyHeader(LobbyId);
        foreach (var wait in Line.Connect(server, header)) yield return wait;
        // Waiting for the line takes time. A final table may have come meanwhile, or less than
        // LastCall may be left, and then no request goes out.
        if (!IsSeated && clock!.Left >= LastCall) SocketTeamup.EmitTeamUpJoinGame(Hub.gameType, LobbyId, "", "", "");
    }

    void CallExitLobby()
    {
        // Counts the polls without an answer: up before sending, down in the callback. From 0, two
        // unanswered polls leave it at 2. Passing a callback also keeps the line marked as
        // required.
        holder.waitForResponseCnt++;
        Line.EmitExitLobby(GameProperties.StrOnlinePlayerId, LobbyId, Hub.gameType, EmitexitLobbyCallback);
    }

    void EmitexitLobbyCallback(string? _) => holder.waitForResponseCnt--;

    // The server keeps a seat in a room for a while, but forgets a search with its line.
    void OnSocketReconnect()
    {
        Line.mEventExitRoom!.onReceived.AddWhileShown(this, OnTableDestroy);
        if (IsSeated || !IsCurrent) return;
        // Length minus Left is the time already passed. Before JoinTime the clock's own JoinDue
        // will still join. A routine that has not ended is waiting in Connect and sends the
        // request itself, as at the first opening.
        if (!Kind.IsPublic) Line.EmitRejoinRoomEvent();
        else if (routineEmitJoinGame is { Ended: true } && SearchClock.Length - clock!.Left >= SearchClock.JoinTime) Join();
    }

    IEnumerable<Wait> InternetLoop()
    {
        while (true)
        {
            // The wait comes first, so a fresh loop checks after 30 seconds, then every 30 while
            // online and every 10 while not.
            yield return Wait.Seconds(loopTime);
            loopTime = Needs.Internet() ? CalmReminder : UrgentReminder;
        }
    }

    void OnUnmuted() => ResumeSounds(IsSeated, isSearching: Kind.IsPublic);
}
