/*
 * Checks a typed code, asks for the room over the socket and leads on to the table. OnClickJoin
 * sends the request and OnJoinedRoom takes the answer: a refusal goes to OnRefused, and an answer
 * with a game id starts TeamUpJoinRoom, whose success stores the match and opens the search for
 * players. isJoinRoomRequested holds back a second request while one is under way. Making a room
 * only prepares the shared state here and slides on to the choice of a table.
 */
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>Where a friend's code is typed to join his room, and from where a room of one's own is made.</summary>
public sealed partial class PanelPrivateRoomCode : LobbyScreen
{
    /// <summary>
    /// The length alone tells the two kinds apart: seven digits lead through the VIP door and are
    /// priced by the VIP lobbies, eight are not.
    /// </summary>
    const int VipCodeLength = 7, CodeLength = 8;

    /// <summary>The kind of a team-up room, by its mode.</summary>
    static readonly Dictionary<TeamUpRoomMode, OMPGameType> teamKinds = new()
    {
        [TeamUpRoomMode.PRIVATE_2_VS_GLOBLE] = OMPGameType.TeamUpPrivateCode2P,
        [TeamUpRoomMode.PRIVATE_4_FRIENDS] = OMPGameType.TeamUpPrivateCode4P,
        [TeamUpRoomMode.FB_2_VS_GLOBLE] = OMPGameType.TeamUpFBfriends2P,
        [TeamUpRoomMode.FB_4_FRIEDS] = OMPGameType.TeamUpFBfriends4P,
    };

    /// <summary>
    /// The typed code without separators. It stays text because its length counts, and a number
    /// would lose leading zeros.
    /// </summary>
    string strRoomCode = "";
    int roomCode;
    /// <summary>
    /// True from the request until a refusal, an answer without a game id, the end of the team-up
    /// join, a change of the connection or the next showing of the panel.
    /// </summary>
    bool isJoinRoomRequested;
    Routine? teamUpJoin;

    static PVPCreateRoomRootObject Room => Hub.dataManager.pvpCreateRoom;

    /// <summary>
    /// Made and added at the first use only.
    /// </summary>
    PanelVideos mPanelVideos => field ??= Add(new PanelVideos());

    /// <summary>
    /// The order of the checks matters. The lounge's door may ask the player for something, and
    /// ResumesMatch clears the last table, so ResumesMatch comes last and runs only when nothing
    /// else stands in the way of joining.
    /// </summary>
    public void OnClickJoin()
    {
        if (!Needs.Server()) return;
        var isCode = int.TryParse(strRoomCode, out var code) && strRoomCode.Length is VipCodeLength or CodeLength;
        if (SessionManager.Instance.IsForceUpdateAvailable()) PopupPriority.Offer(100, PriorityPanelState.PanelForceUpdate);
        else if (strRoomCode == "") AskForCode("Please, enter private room code!");
        else if (!isCode) AskForCode("Please, recheck your room code!");
        else if ((strRoomCode.Length == CodeLength || MayEnterLounge()) && !isJoinRoomRequested && !ResumesMatch())
        {
            isJoinRoomRequested = true;
            roomCode = code;
            Hub.ompGameType = OMPGameType.PlayWithPrivateCode;
            SocketPrivateRoomCode.JoinRoom(roomCode, OnJoinedRoom);
        }
    }

    /// <summary>Whether a room can be made now; if so, the next choice of a table is for one.</summary>
    public static bool BeginsRoom()
    {
        if (!Needs.Server() || ResumesMatch()) return false;
        Hub.lobbyNavigation = LobbyNavigation.Other;
        Hub.ompGameType = OMPGameType.PlayWithPrivateCode;
        return true;
    }

    public void OnClickCreate()
    {
        if (BeginsRoom()) SlideTo(State.OnlineSelectModePanel);
    }

    public void OnClickVideo() => mPanelVideos.Reopen();

    public void OnRoomCodeChange(string argCode)
    {
        // "4821-7305" becomes "48217305", so a code may be written in groups.
        strRoomCode = string.Concat(argCode.Where(static letter => letter is not ('.' or '-' or ' ')));
        // Written back only if it differs. Should that raise Changed again, the cleaned text
        // equals itself and it ends there.
        if (inputFieldRoomCode.Text != strRoomCode) inputFieldRoomCode.Text = strRoomCode;
    }

    public void OnRoomCodeChange() => OnRoomCodeChange(inputFieldRoomCode.Text);

    public static void OnLogingComplete(bool isSignedIn)
    {
        if (isSignedIn) Tell(Constant.msgToastLoginSuccesfully);
    }

    /// <summary>
    /// Takes up the join that the lounge's door interrupted; the whole check runs again from the
    /// start.
    /// </summary>
    public void OnMicPermissionComplete(bool isGranted)
    {
        if (isGranted) OnClickJoin();
    }

    /// <summary>
    /// After a change of the connection the answer may not come any more, so the player may ask
    /// again.
    /// </summary>
    protected override void OnWake() => MySocketManager.Instance.ConnectionChanged.Add(this, _ => isJoinRoomRequested = false);

    protected override void OnShow()
    {
        inputFieldRoomCode.Text = "";
        strRoomCode = "";
        roomCode = 0;
        isJoinRoomRequested = false;
        App.Input.MultiTouch = false;
        ShowBoxes(Canvas.isPVPCreateRoomAvailable);
        mBtnVideo.Active = Configuration.settings.video.Count > 0;
        base.OnShow();
        App.Input.Focus = inputFieldRoomCode.Field;
    }

    protected override void OnHide()
    {
        App.Input.MultiTouch = true;
        // Looked up, not taken from mPanelVideos, which would create the panel just to hide it.
        FindDown<PanelVideos>()?.Active = false;
    }

    protected override void OnBackKey()
    {
        if (Navigator.onlinepreviousState == State.PanelNotEnoughCoin) FlashTo(State.MainMenuScreen);
        else base.OnBackKey();
    }

    /// <summary>
    /// True if a seven-digit code may go on now. If the door doesn't open yet, its callbacks report
    /// the login and the permission for the microphone.
    /// </summary>
    bool MayEnterLounge()
    {
        if (Configuration.viplobby.showInFriendMode == 1) return VipDoor.Opens(this, OnLogingComplete, OnMicPermissionComplete);
        AskForCode(Constant.msgToastVIPMatchTemporaryClosed);
        return false;
    }

    /// <summary>Forgets the last table; and leads back to a match that still runs, if there is one.</summary>
    static bool ResumesMatch()
    {
        // Matches only if there is a table with at least one player; a missing table or an empty
        // one is left alone.
        if (MySocketManager.Instance.joinGame.data is { players.Count: > 0 } table)
        {
            table.players = [];
            table.roomMode = "";
        }
        return Canvas.CheckActionsForOMPGame();
    }

    // For a room of two the answer has no game id, and the table follows by itself.
    void OnJoinedRoom(PVPCreateRoomRootObject answer)
    {
        Hub.dataManager.pvpCreateRoom = answer;
        // Stays true only if a second step follows. An error, or an answer whose game_id is empty,
        // frees the button again, and the method ends below without a team-up join.
        isJoinRoomRequested = answer is { status: not NetworkConstant.responceErrorCode, data.game_id: not "" };
        if (!Visible) return;
        if (answer.status == NetworkConstant.responceErrorCode) OnRefused(answer);
        if (!isJoinRoomRequested) return;
        // Only one join may run, so an earlier one is stopped first.
        Stop(teamUpJoin);
        teamUpJoin = Run(TeamUpJoinRoom());
    }

    void AskForCode(string why)
    {
        Tell(why);
        SelectCode();
    }

    /// <summary>The next key begins the code anew.</summary>
    void SelectCode() => inputFieldRoomCode.Field.SelectAll();

    void OnRefused(PVPCreateRoomRootObject answer)
    {
        // Flags with a toast of their own, such as 4 for a full room, keep the panel open with the
        // code selected; a flag unknown to RoomRefusal leads back.
        if (answer.flag == RoomRefusal.TooFewCoins) OnTooFewCoins(answer);
        else if (answer.flag == RoomRefusal.Guest) AskForCode(Constant.msgLoginRequired);
        else if (RoomRefusal.Tell(answer.flag, answer.msg)) SelectCode();
        else OnClickBack();
    }

    void OnTooFewCoins(PVPCreateRoomRootObject answer)
    {
        // Rooms of four friends are priced by the team-up lobbies and go straight to the offers.
        // The others take their price from the list that fits the length of the code, and may end
        // in a rescue if the purse holds less than the cheapest table costs.
        if (answer.data.roomMode is not (TeamUpRoomMode.PRIVATE_4_FRIENDS or TeamUpRoomMode.FB_4_FRIEDS))
        {
            var isVip = strRoomCode.Length == VipCodeLength;
            var fee = FeeOf(answer.lobbyId, isVip ? Configuration.lobby_setting.vip : Hub.dataManager.onlineLobbyRoot.d.values);
            Shortfall.CheckBankrupt(fee, Shortfall.Cheapest);
        }
        else if (FeeOf(answer.lobbyId, Configuration.lobby_setting.teamup) is { } fee) Shortfall.Tell(fee);
    }

    /// <summary>An unknown lobby costs as much as the first; null if the answer names none.</summary>
    static int? FeeOf(string lobbyId, List<OnlineLobbyItem> lobbies)
    {
        if (lobbyId == "") return null;
        // With an empty list there is no first lobby either, and the price is null.
        var lobby = lobbies.Find(one => one.id == lobbyId) ?? lobbies.FirstOrDefault();
        return lobby?.price;
    }

    IEnumerable<Wait> TeamUpJoinRoom() => TeamRoomWay.Join(Room.lobbyId, Room.data.game_id, this, OnTeamUpJoinRoom);

    /// <summary>
    /// Called by TeamRoomWay only while this panel is visible. Room is still the answer of the
    /// first step, which holds the lobby, game id and code used here; this answer only brings the
    /// status, flag and message.
    /// </summary>
    void OnTeamUpJoinRoom(PVPCreateRoomRootObject answer)
    {
        isJoinRoomRequested = false;
        if (answer.status == NetworkConstant.responceErrorCode)
            PVPNotificationHandler.TeamupAcceptChallengeFlagController(answer.flag, Room.lobbyId, answer.msg);
        if (answer.status != NetworkConstant.responseSuccessCode) return;
        GameProperties.OnlineGameId.SetValue(Room.data.game_id);
        GameProperties.OnlinePrivateRoomCode.SetValue(Room.data.roomCode);
        // SocketPrivateRoomCode.OnExitRoom takes back this mark and the two values above once the
        // server has closed the room.
        App.Settings.Set(Constant.lastGameStatus, nameof(GameOverStatus.RUNNING));
        Hub.gameType = Room.data.gameType == GameType.blackAndWhite ? GameType.blackAndWhite : GameType.freeStyle;
        Hub.currLobby = NetworkConstant.TeamupLobbyIndexFromID(Room.lobbyId);
        Hub.onlineLobbyAmt = MultiplayerConstants.GetTeamupEntryAmount(Room.lobbyId);
        // Needs currLobby from above. An index outside the list gives a prize of 0.
        Hub.onlineWinAmt = Configuration.lobby_setting.teamup.ElementAtOrDefault(Hub.currLobby)?.Prize(isTeamUp: true) ?? 0;
        // A mode that teamKinds doesn't list counts as plain TeamUp.
        Hub.ompGameType = teamKinds.GetValueOrDefault(Room.data.roomMode, OMPGameType.TeamUp);
        Navigator.OnlineTransitionToState(State.SearchingPlayerPannel, AnimationType.LEFTENTRY);
    }
}
