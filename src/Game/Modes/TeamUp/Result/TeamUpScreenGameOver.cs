/*
 * Shows the outcome of a team match, pays out the coins and leads on to a rematch or the menu.
 * OnShow calls RefreshUIData, which sets isDraw from a copy of the game's record and fills the
 * four tiles; Winners, Payout and GetOutcome read both, so they hold only after that. Timed
 * sequences start from there, one for the pot and the buttons and one for each winner's chest. The
 * menu button and the back key both go through OnClickMainMenu to Leave, which closes the line and
 * ends in OnCompleteGameOver.
 */
using Reason = Strivane.Game.EventGameSync.GameOverReasonType;
using Status = Strivane.Game.EventJoinGame.PlayerInfo.Status;
using Tile = Strivane.Game.Modes.TeamUp.TeamUpGameOverScreenPlayerProfile;

namespace Strivane.Game.Modes.TeamUp;

/// <summary>
/// The result of two against two, as the server's last record tells it, and the ways on: a rematch of all four, or the menu.
/// </summary>
public sealed partial class TeamUpScreenGameOver : PotResult
{
    const float High = 1204, TeamsTop = 228, TeamsGap = 52, TeamWidth = 824, WideTeam = 900, Beat = 1, ChestDelay = 3;
    const float TeamHigh = TeamUpGameOverScreenPlayerStats.High, Seal = 96;

    readonly TeamUpGame game;

    /// <summary>My team comes first.</summary>
    readonly TeamUpGameOverScreenPlayerStats[] playerStats;

    /// <summary>Mine, my mate's, and those of the rivals to my left and to my right.</summary>
    readonly Tile[] playerProfiles;

    readonly Pot pot;
    readonly VsSeal seal;
    bool isDraw;

    public TeamUpScreenGameOver(TeamUpGame game)
        : this(game, [new(game, "P1", isUser: true), new(game, "P2"), new(game, "P3"), new(game, "P4")]) { }

    /// <summary>
    /// The tiles are built before this constructor runs, because the base needs the first one's
    /// Action while the fields here are still unset.
    /// </summary>
    TeamUpScreenGameOver(TeamUpGame game, Tile[] tiles) : base(game, High, tiles[0].Action)
    {
        this.game = game;
        playerProfiles = tiles;
        playerStats = [new("TeamA", isUser: true, tiles[..2]), new("TeamB", isUser: false, tiles[2..])];
        foreach (var team in playerStats) Panel.Add(team);
        Panel.Add(seal = new VsSeal(0, 0, Seal));
        Panel.Add(pot = new Pot());
        Panel.WideWidth = 2 * WideTeam + TeamsGap + 2 * Popup.Padding;
        Panel.Turned.Add(this, PlaceTeams);
        PlaceTeams();
        Add(new ResultLines(game, tiles));
        Add(vote = new RematchVote(game));
        vote.Voted.Add(this, OnReceivedPlayAgain);
        vote.Expired.Add(this, OnOfferExpired);
        vote.Failed.Add(this, OnOfferFailed);
        vote.Joined.Add(this, OnReceivedJoinGame);
        btnRematch.Clicked.Add(this, OnClickRematch);
        btnMainMenu.Clicked.Add(this, OnClickMainMenu);
    }

    static GameManager Hub => GameManager.Instance;

    Tile Own => playerProfiles[0];
    Tile[] Winners => isDraw ? [] : Array.FindAll(playerProfiles, static tile => tile.playerInfo.GetStatus() == Status.WON);

    // Between the teams and, beside them, between the buttons of two rows.
    float Middle => TeamsTop + (Panel.IsWide ? TeamUpGameOverScreenPlayerStats.BetweenRows : TeamHigh + TeamsGap / 2);

    public override void ShowChatPanl()
    {
        if (game.NeedsLine()) base.ShowChatPanl();
    }

    public void HideChatFeature()
    {
        Own.SetActiveChatFeature(false);
        HideChatPanel();
    }

    public void OnClickMainMenu()
    {
        // An open panelIAP takes the click first, so the back key closes it before it leaves the
        // result. While the button is hidden or locked, a toast answers instead, so the back key
        // can't leave earlier than the button could.
        if (panelIAP is { IsOpen: true }) panelIAP.OnClickClose();
        else if (!btnMainMenu.Active || !btnMainMenu.Interactable) game.ShowToast(Constant.strBackKeyBlock);
        else Leave();
    }

    /// <summary>The chest that the last record grants a player, if any.</summary>
    public ChestBoxData? GetChestData(string playerId) => TileOf(playerId)?.playerInfo.chestBox;

    protected override ChatPicker CreateLines() => new TeamUpChatOptionsUI(game, isGameOver: true);
    protected override void OnBackKey() => OnClickMainMenu();

    /// <summary>Leaves for the menu: at once, or when the offer that lay in the way is closed.</summary>
    protected override void OnCompleteGameOver()
    {
        if (game.IsLeft) return;
        LoadingScreenManager.EnableFakeLoading();
        DeclineRmatchRequest();
        btnRematch.Active = false;
        game.ExitToMainMenu();
    }

    protected override void OnShow()
    {
        base.OnShow();
        SessionManager.Instance.onIapSuccessful.AddWhileShown(this, OnIAPPurchased);
        Hub.resumeGameFunctionality.OnResumeGameAction.AddWhileShown(this, OnMatchNamed);
        RefreshUIData();
    }

    protected override void OnHide()
    {
        base.OnHide();
        BannerAdsController.onDidBannerShow(BannerScreen.BANNER_ONLINE_RESULT, false);
    }

    Tile? TileOf(string userId) => Array.Find(playerProfiles, tile => tile.playerInfo.userId == userId);

    void RefreshUIData()
    {
        var join = game.Join;
        var record = game.CopyOfRecord();
        isDraw = TeamUpGame.IsDraw(record);
        ClearResult();
        // Tiles and players are paired by position, so this must keep the order of playerProfiles.
        // A player missing from the record is shown as the join record has him. ShowTeams and the
        // steps after it need the tiles filled, for Winners reads their status.
        EventJoinGame.PlayerInfo[] seated = [game.User, join.GetTeammate()!, join.GetOpponentLeft()!, join.GetOpponentRight()!];
        foreach (var (tile, player) in playerProfiles.Zip(seated)) tile.RefreshUIData(record.GetPlayer(player.userId) ?? player);
        ShowTeams(record);
        SetWinCoins();
        SetResultStatus();
        Lobby.Show(join.lobbyId, isVip: false, join.gameType);
        pot.IsFull = true;
        pot.Active = true;
        pot.Alpha = 1;
        seal.Active = false;
        ResetOffer();
        Run(DelayInOverAnimation());
        // Comes after SetResultStatus so that its title wins, even over that of a draw.
        if (game.isTurnExhausted) UpdateUiOnTurnExhasted();
    }

    void ShowTeams(EventGameSync.Data record)
    {
        var tallies = OnlineMatchMaker.Result(game.Join, record).Tallies;
        var settings = game.Match.Settings;
        var isQueenLeft = record.pGameOverReasonType is Reason.QueenNotTaken or Reason.OpponentCoinPotted;
        foreach (var (i, team) in playerStats.Index())
        {
            // With i = 0 this is my side, and with i = 1 that of the seat after mine, a rival's.
            var side = Seats.SideOf(game.Match.OwnSeat + i);
            // Null means that nobody has won, so the comparison with false below gives the reason
            // only to a team that has lost. The test relies on each tile's Parent being its team.
            bool? hasWon = Winners is [var winner, ..] ? winner.Parent == team : null;
            // With black and white apart, a team shows the one colour of its side, otherwise both.
            // The queen is added either way.
            CarromItemTag[] plain = settings.isBlackWhite ? [settings.GetPlayerCoinTypeOnIndex(side)] : [CarromItemTag.W, CarromItemTag.B];
            team.RefreshUIData(hasWon, tallies[side], [.. plain, CarromItemTag.Q], game.Board.Look);
            if (hasWon == false && isQueenLeft) team.ShowGameOverReason("_Queen not Pocketed");
        }
    }

    /// <summary>
    /// Who gets coins, and how many. After a draw, everybody who is still there gets his entry back.
    /// A winner whose mate has left gets both shares.
    /// </summary>
    (Tile[] Tiles, long Each) Payout()
    {
        if (isDraw) return (Array.FindAll(playerProfiles, static tile => !tile.playerInfo.IsGone), game.Join.lobbyChips);
        var winners = Winners;
        // If onlineWinAmt is 500, two winners get 500 each and a lone one gets 1000. With no
        // winner the list is empty, and the amount goes unused.
        return (winners, winners.Length == 1 ? 2 * Hub.onlineWinAmt : Hub.onlineWinAmt);
    }

    void SetWinCoins()
    {
        var (tiles, each) = Payout();
        foreach (var tile in tiles) tile.SetWinCoins(each);
        Hub.dataManager.PlayerProfileData.coins = Own.playerInfo.tmpCoins;
        Hub.dataManager.SavePlayerProfile();
    }

    // One team below the other, or beside it in a wide window.
    void PlaceTeams()
    {
        var below = TeamHigh + TeamsGap;
        // Side by side, the panel loses the height of one team and one gap.
        SetHeight(Panel.IsWide ? High - below : High);
        var width = Panel.IsWide ? WideTeam : TeamWidth;
        playerStats[0].Place = Place.Box(Popup.Padding, TeamsTop, width, TeamHigh);
        playerStats[1].Place = Panel.IsWide
            ? Place.Box(Popup.Padding + width + TeamsGap, TeamsTop, width, TeamHigh)
            : Place.Box(Popup.Padding, TeamsTop + below, width, TeamHigh);
        seal.Place = Place.Top(0, -Middle, Seal, Seal);
        pot.Place = Place.Top(0, -Middle, 200, 200);
    }

    void SetResultStatus()
    {
        var (title, result) = GetOutcome();
        Panel.Title = title;
        Celebrate(MoodOf(result));
        if (isDraw) playerStats[0].ShowNote("TxtMatchDraw", "_Entry returned");
        var winners = Winners;
        // The offset from the centre is -100 and 100 for two winners, and 0 for a lone one.
        foreach (var (i, winner) in winners.Index()) Run(ShowChestIfReceived(winner, x: 200 * i - 100 * (winners.Length - 1)));
    }

    (string Title, GameResult Result) GetOutcome()
    {
        if (isDraw) return ("_Match Draw", GameResult.None);
        // Asked before the team's status, because my mate may still win without me, and for me the
        // match is lost all the same.
        if (game.isTurnExhausted) return ("_Turn Exhausted", GameResult.Lost);
        if (IsMyTeam(Status.WON)) return ("_CONGRATULATIONS!", GameResult.Won);
        if (IsMyTeam(Status.LOST)) return ("_Opponent Won", GameResult.Lost);
        return (IsMyTeam(Status.AUTOEXIT) ? "_OHHHH!!!" : "_Match Result", GameResult.None);
    }

    bool IsMyTeam(Status status) => playerProfiles.Take(2).Any(tile => tile.playerInfo.GetStatus() == status);

    ResultMood MoodOf(GameResult result)
    {
        if (isDraw) return ResultMood.Draw;
        // A result of None without a draw, as after AUTOEXIT, also gets the mood of defeat.
        return result == GameResult.Won ? ResultMood.Victory : ResultMood.Defeat;
    }

    void UpdateUiOnTurnExhasted()
    {
        Panel.Title = "_Turn Exhausted";
        foreach (var team in playerStats) team.UpdateUiOnTurnExhasted();
    }

    /// <summary>
    /// The coins set off after 1 second, the pot empties after 2, the seal takes its place after 3,
    /// and the buttons come after 4.
    /// </summary>
    IEnumerable<Wait> DelayInOverAnimation()
    {
        yield return Wait.Seconds(Beat);
        pot.PayOut([.. Payout().Tiles.Select(static tile => tile.GetProfilePosition())]);
        yield return Wait.Seconds(Beat);
        pot.IsFull = false;
        yield return Wait.Seconds(Beat);
        pot.Active = false;
        Reveal(seal);
        yield return Wait.Seconds(Beat);
        OnCoinAnimationComplete();
    }

    void OnCoinAnimationComplete()
    {
        if (!game.isTurnExhausted) Reveal(btnShare);
        Reveal(btnMainMenu);
        var hasNoRoom = Winners.Contains(Own) && Own.playerInfo.chestBox is { chestSlotFull: true };
        if (hasNoRoom) playerStats[0].ShowNote("ChestSlotFullText", "_Chest slots are full");
        // Another player may have voted already, and the server may have refused in my name.
        if (IsRematchAllowed() && vote.VoteOf(Own.playerInfo.userId) == null) ShowRematch(vote);
    }

    /// <summary>
    /// Waits out the three beats until the pot is gone, for the chest appears at the same height.
    /// No chest, a negative type or full slots end it after the wait.
    /// </summary>
    IEnumerable<Wait> ShowChestIfReceived(Tile winner, float x)
    {
        yield return Wait.Seconds(ChestDelay);
        var who = winner.playerInfo;
        var chest = GetChestData(winner.playerInfo.userId);
        App.Log.Info($"Chest of {who.userId}: type {chest?.chestType}, {who.status}, slots full {chest?.chestSlotFull}");
        if (chest is not { chestType: >= 0, chestSlotFull: false }) yield break;
        Hub.mFromGameOverScreen = true;
        // Passes on each wait of the flight, so that the tile shows its chest only when the flight
        // has ended.
        foreach (var wait in FlyChest(chest.chestType, winner, Place.Top(x, -Middle, 190, 190))) yield return wait;
        winner.ShowChestIfReceived();
    }

    void Leave()
    {
        if (Hub.ompGameType == OMPGameType.TeamUp) Hub.isOMPselectionMode = true;
        StopTimer();
        btnRematch.Active = false;
        // Declines before the line goes down. OnCompleteGameOver declines once more, so a second
        // call has to be harmless.
        DeclineRmatchRequest();
        // My mate still plays for both of us, so I don't leave the lobby.
        if (game.isTurnExhausted) Line.DisconnectSocketDontLeaveLobby();
        else Line.DisconnectSocket();
        if (!game.OfferStarterPack()) OnCompleteGameOver();
    }
}
