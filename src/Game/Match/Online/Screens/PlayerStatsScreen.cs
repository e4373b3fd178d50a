/*
 * Fills a card from a player of the join record and decides which actions it offers. SetPlayerData
 * has to choose the player before the card is shown, because chat, report and buddy actions all
 * work on the playerInfo it stores. Refresh sets the buttons on opening, and again if the player
 * changes while the card is visible. Muting changes the match's shared chat history, stores it and
 * updates the HUD, while buddy requests are remembered per match.
 */
using System.Globalization;
using Material.Icons;
using Standing = Strivane.Game.RequestedPlayers.Standing;

namespace Strivane.Game;

/// <summary>The card of a player at an online table, on which that player can be muted, reported or asked to be a buddy.</summary>
public abstract class PlayerStatsScreen : PopupScreen
{
    readonly OnlineScene game;
    readonly string blockedKey;
    readonly PushButton btnChatOn, btnChatOff, btnReportPlayer, btnAddBuddy, txtWaitingForOpponent;

    /// <param name="game">The match.</param>
    /// <param name="blockedKey">Under which the muted players are stored.</param>
    protected PlayerStatsScreen(OnlineScene game, string blockedKey) : base(game, Screens.ScreenPlayerStats, new PlayerCard())
    {
        this.game = game;
        this.blockedKey = blockedKey;
        btnChatOn = Card.AddAction("btnChatOn", MaterialIconKind.MessageOff, "_Mute chat", OnclickChatOn);
        btnChatOff = Card.AddAction("btnChatOff", MaterialIconKind.Message, "_Chat is muted", OnclickChatOff);
        btnReportPlayer = Card.AddAction("btnReportPlayer", MaterialIconKind.Flag, "_Report", OnClickReportPlayer);
        btnAddBuddy = Card.AddAction("btnAddBuddy", MaterialIconKind.AccountPlus, "_Add buddy", OnClickAddBuddy);
        txtWaitingForOpponent = Card.AddAction("txtWaitingForOpponent", MaterialIconKind.ClockOutline, "_Request sent", OnClickAddBuddy);
        // Serves as a notice in the place of the buddy button, so it can't be pressed, although it
        // is given the same handler.
        txtWaitingForOpponent.Interactable = false;
    }

    protected PlayerCard Card => (PlayerCard)Popup;
    protected EventJoinGame.PlayerInfo playerInfo { get; private set; } = new();
    protected bool IsBlocked => game.inGameChatHistory.IsBlocked(playerInfo.userId);

    /// <summary>Under which a buddy request from this card is reported.</summary>
    protected abstract string BuddyKey { get; }

    /// <summary>
    /// The index counts in the order of the join record, not by placement around the table. It must
    /// lie within that list.
    /// </summary>
    public void SetPlayerData(int playerIndexInList)
    {
        var who = playerInfo = game.Join.players[playerIndexInList];
        Card.Show(Contender.Of(who), who.tmpCoins, who.s_country_code);
        Card.SetResults(
            Figure("Online", "_1 vs 1", who.OMPBWW + who.OMPFSW, who.OMPBWL + who.OMPFSL + who.OMPFSD),
            Figure("TeamUp", "_2 vs 2", who.OMP2BWW + who.OMP2FSW, who.OMP2BWL + who.OMP2FSL + who.OMP2FSD),
            Figure("VsComp", "_Computer", who.COMBWW + who.COMFSW, who.COMBWL + who.COMFSL + who.COMFSD) with { Note = "_won" },
            new("WinningStreak", "_Streak", $"{who.winStreak}", "_in a row"));
        Card.SetStrikerData(who.striker, who.strikerData);
        Card.SetPuckData(who.puck);
        Card.SetXpLevelData(who.xp, who.xpReq);
        // A hidden card needs no refresh here, since OnShow does it.
        if (Visible) Refresh();
    }

    public void OnClickBack() => GoBack();
    public void OnclickChatOn() => Block(true);
    public void OnclickChatOff() => Block(false);

    public void OnClickReportPlayer()
    {
        // Past the limit the click does nothing. Otherwise the report screen gets its player
        // before it is shown.
        if (!ReportLimit.Allows()) return;
        ((ReportScreen)game.pScreenController.GetScreenObj(Screens.ScreenReportPlayer)).playerInfo = playerInfo;
        GameManager.Instance.firebaseManager.FireReportPlayer(FirebaseManager.ReportPlayerType.InGame);
        game.ShowScreen(Screens.ScreenReportPlayer);
    }

    public void OnClickAddBuddy()
    {
        // Both values are taken now, because the callback may run after the card has been given
        // another player.
        var asked = playerInfo.userId;
        var gameId = game.Join._id;
        if (Needs.Server()) SocketAddBuddy.AddBuddyAPI(asked, () => AddRequestedPlayers(asked, gameId));
    }

    protected override void OnBackKey() => OnClickBack();

    protected override void OnShow()
    {
        base.OnShow();
        Refresh();
        // Keeps the buddy buttons in step with requests that are noted while the card is open.
        SocketAddBuddy.Instance.OnAddRequestedPlayers.AddWhileShown(this, CheckForAddBuddy);
    }

    /// <summary>The card is opened: on the own one there is nothing to do.</summary>
    protected virtual void CheckForChatAndReportPlayer()
    {
        ShowChatSwitch();
        // Offered only for another player who isn't reported yet, and only where the match has a
        // report screen, as the click handler fetches that screen and casts it.
        btnReportPlayer.Active = !playerInfo.IsUser && game.pScreenController.Has(Screens.ScreenReportPlayer)
            && !game.reportedPlayer.reportedPlayersList.Contains(playerInfo.userId);
    }

    /// <summary>
    /// Three wins and one other result give "3/4" and "75.00%". Without a win the share is 0, which
    /// also avoids dividing by zero when nothing was played. The invariant culture keeps the
    /// decimal point the same in every language.
    /// </summary>
    static PlayerCard.Result Figure(string name, string caption, int wins, int others)
    {
        var share = wins > 0 ? 100.0 * wins / (wins + others) : 0;
        return new(name, caption, $"{wins}/{wins + others}", share.ToString("F2", CultureInfo.InvariantCulture) + "%");
    }

    void Refresh()
    {
        CheckForChatAndReportPlayer();
        CheckForAddBuddy();
    }

    void ShowChatSwitch()
    {
        btnChatOn.Active = !playerInfo.IsUser && !IsBlocked;
        btnChatOff.Active = !playerInfo.IsUser && IsBlocked;
    }

    void CheckForAddBuddy()
    {
        var standing = playerInfo.IsUser ? Standing.Friend : RequestedPlayers.Of(game.Join._id).Check(playerInfo);
        btnAddBuddy.Active = standing == Standing.Stranger;
        txtWaitingForOpponent.Active = standing == Standing.Sent;
        Card.StandActions();
    }

    /// <summary>
    /// Runs as the callback of the buddy call, so a request is noted and reported only once that
    /// call invokes it.
    /// </summary>
    void AddRequestedPlayers(string userId, string gameId)
    {
        RequestedPlayers.Of(gameId).Add(userId);
        GameManager.Instance.firebaseManager.FireBuddyRequestEvent(BuddyKey);
    }

    void Block(bool isBlocked)
    {
        var blocked = game.inGameChatHistory.blockedUsers;
        // Removing first serves both directions: it is all that unmuting needs, and muting twice
        // leaves no second entry.
        blocked.blockedUsersList.Remove(playerInfo.userId);
        if (isBlocked) blocked.blockedUsersList.Add(playerInfo.userId);
        App.Settings.Set(blockedKey, Json.Write(blocked));
        // The HUD finds the icon by placement, counted from my own seat, unlike the list index
        // that SetPlayerData takes.
        game.Running.Hud.SetChatIconPlayer(playerInfo.placementId, isBlocked);
        ShowChatSwitch();
    }
}
