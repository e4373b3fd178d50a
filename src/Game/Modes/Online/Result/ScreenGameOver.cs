/*
 * Shows the outcome of a finished one-against-one match and the ways on from it. OnShow calls
 * RefreshUIData, which takes user, opponent and reason from the last record, fills both cards and
 * then starts two sequences side by side: CoinSequence pays out and ends by revealing the buttons,
 * ChestSequence flies the winner's chest. NameOf, GetChestData and Gains read the fields set
 * there, so they give nothing useful before it has run. The menu button and the back key share one
 * path, through OnClickMainMenu to OnCompleteGameOver.
 */
using Reason = Strivane.Game.EventGameSync.GameOverReasonType;
using Status = Strivane.Game.EventJoinGame.PlayerInfo.Status;

namespace Strivane.Game.Modes.Online;

/// <summary>The result of one against one, as the server's last record tells it, and the ways on: a rematch, or the menu.</summary>
public sealed partial class ScreenGameOver : DuelResult
{
    const float ChestDelay = 3;

    /// <summary>
    /// A status without an entry gets the neutral title that RefreshUIData falls back to.
    /// </summary>
    static readonly Dictionary<Status, string> headers = new()
    {
        [Status.AUTOEXIT] = "_OHHHH!!!",
        [Status.WON] = "_CONGRATULATIONS!",
        [Status.LOST] = "_Opponent Won",
        [Status.DRAW] = "_Match Draw",
    };

    /// <summary>
    /// A reason without an entry puts no marker on either card.
    /// </summary>
    static readonly Dictionary<Reason, string> markers = new()
    {
        [Reason.QueenNotTaken] = "_Queen not Pocketed",
        [Reason.OpponentCoinPotted] = "_Queen not Pocketed",
        [Reason.TurnExausted] = "_Turn Exhausted",
        [Reason.OpponentLeft] = "_Opponent Left",
    };

    readonly Game game;
    readonly GameOverScreenPlayerStats own, other;

    // Kept from the last record of the match: a rematch overwrites the scene's records while this is still shown.
    EventJoinGame.PlayerInfo user = null!, opponent = null!;
    Reason reason;

    /// <summary>
    /// The two cards are made here because the base constructor takes them as arguments, while the
    /// private constructor also has to keep them in own and other.
    /// </summary>
    public ScreenGameOver(Game game) : this(game, new(game, isUser: true), new(game, isUser: false)) { }

    ScreenGameOver(Game game, GameOverScreenPlayerStats own, GameOverScreenPlayerStats other) : base(game, own, other)
    {
        this.game = game;
        this.own = own;
        this.other = other;
        Add(new ResultLines(game, own, other));
        Add(vote = new RematchVote(game));
        vote.Voted.Add(this, OnReceivedPlayAgain);
        vote.Expired.Add(this, OnOfferExpired);
        vote.Failed.Add(this, DelayCancelPlayAgain);
        vote.Joined.Add(this, OnReceivedJoinGame);
        btnRematch.Clicked.Add(this, OnClickRematch);
        btnMainMenu.Clicked.Add(this, OnClickMainMenu);
    }

    static GameManager Hub => GameManager.Instance;

    /// <summary>
    /// The back key comes here too, when no button was pressed, so the method itself checks that
    /// leaving is possible now. If it is not, a toast says so and nothing else changes.
    /// </summary>
    public void OnClickMainMenu()
    {
        // A player who can't pay for the rematch may be in the store already, before this button is back.
        if (!(btnMainMenu.Active || Hub.isOMPStoreOpen) || !btnMainMenu.Interactable || delayForResumeResponse)
        {
            game.ShowToast(Constant.strBackKeyBlock);
            return;
        }
        // A VIP match clears the flag and a global one sets it. After a match of another type it
        // keeps its value.
        if (game.IsVip) Hub.isOMPselectionMode = false;
        else if (Hub.ompGameType == OMPGameType.Global) Hub.isOMPselectionMode = true;
        if (!game.OfferStarterPack()) OnCompleteGameOver();
    }

    /// <summary>The chest that the last record grants a player, if any.</summary>
    public ChestBoxData? GetChestData(string playerId, bool fireAnalyticEvent)
    {
        // Any id but the user's own is taken for the opponent's.
        var chest = playerId == user.userId ? user.chestBox : opponent.chestBox;
        // Type 0 is a chest like the others; a negative type means there is none. Gains passes
        // false and ChestSequence true, so a won chest is reported once although both ask for it.
        if (fireAnalyticEvent && chest is { chestType: >= 0 }) GachaAnalytics.ChestCollectedEvent($"{(ChestType)chest.chestType}");
        return chest;
    }

    protected override ChatPicker CreateLines() => new ChatOptionsUI(game, isGameOver: true);
    protected override void OnBackKey() => OnClickMainMenu();

    /// <summary>Leaves for the menu: at once, or when the offer that lay in the way is closed.</summary>
    protected override void OnCompleteGameOver()
    {
        // Leaving can be asked for by a click and again when an offer closes; once the scene is
        // left, nothing is declined or exited a second time.
        if (game.IsLeft) return;
        LoadingScreenManager.EnableFakeLoading();
        DeclineRmatchRequest();
        HideRematch();
        game.ExitToMainMenu();
    }

    protected override void OnShow()
    {
        base.OnShow();
        RefreshUIData();
        SessionManager.Instance.GetProfile();
        Hub.resumeGameFunctionality.OnResumeGameAction.AddWhileShown(this, AskForTable);
        if (game.IsVip) VcManager.instance?.LeaveVC();
    }

    protected override void OnHide()
    {
        base.OnHide();
        BannerAdsController.onDidBannerShow(BannerScreen.BANNER_ONLINE_RESULT, false);
    }

    /// <summary>
    /// The order matters: the three fields come first, because the texts, gains and sequences below
    /// read them, and the sequences start last, when both cards are filled.
    /// </summary>
    void RefreshUIData()
    {
        var join = game.Join;
        var record = game.CopyOfRecord();
        // If the last record lacks a player, the scene's own user and the join record's opponent
        // stand in.
        user = record.GetUser() ?? game.User;
        opponent = record.GetOpponent() ?? join.GetOpponent()!;
        reason = record.pGameOverReasonType;
        var status = user.GetStatus();
        var result = OnlineMatchMaker.Result(join, record);
        var side = game.Match.OwnSeat;
        ResetOffer();
        Panel.Title = headers.GetValueOrDefault(status, "_Match Result");
        Lobby.Show(join.lobbyId, game.IsVip, join.gameType, RoomText(join));
        own.RefreshUIData(user, result.Tallies[side]);
        // The seats are 0 and 1, so 1 - side is the other one: from seat 1, the own tally is at
        // index 1 and the opponent's at 0.
        other.RefreshUIData(opponent, result.Tallies[1 - side]);
        // The marker belongs on the card of the player it speaks of. After a win that is the
        // opponent, otherwise the user; an opponent who left is marked whatever the status says. A
        // loss by exhausted turns, for example, marks the own card.
        var blamed = status == Status.WON || reason == Reason.OpponentLeft ? other : own;
        if (markers.TryGetValue(reason, out var marker)) blamed.ShowGameOverReason(marker);
        own.SetActiveChatFeature(!game.IsAbandoned);
        ShowResult(result, game.Match.Settings, side, NameOf, CoinsText(status));
        SetGains([.. Gains(status)]);
        Celebrate(MoodOf(status));
        Run(CoinSequence(status));
        // A draw, or an exit by the server, runs no chest sequence.
        if (status == Status.WON) Run(ChestSequence(user, own));
        else if (status == Status.LOST) Run(ChestSequence(opponent, other));
    }

    string NameOf(int seat) => GameUtility.FilterName((seat == game.Match.OwnSeat ? user : opponent).name);

    static string RoomText(EventJoinGame.Data join)
    {
        var hasCode = join.roomMode == JoinGame.PrivateRoom && join.roomCode != "";
        return hasCode ? Phrase.Of("Room Code : {0}", join.roomCode) : "";
    }

    /// <summary>
    /// Every status but a win or a draw counts as a defeat, AUTOEXIT included.
    /// </summary>
    static ResultMood MoodOf(Status status) => status switch
    {
        Status.WON => ResultMood.Victory,
        Status.DRAW => ResultMood.Draw,
        _ => ResultMood.Defeat,
    };

    string CoinsText(Status status) => status switch
    {
        Status.WON => DuelView.CoinsWon(Hub.onlineWinAmt),
        Status.DRAW => DuelView.CoinsReturned(game.Join.lobbyChips),
        _ => "",
    };

    /// <summary>
    /// The coins come first, whatever the status; only a win can add a second line. Full slots are
    /// tested before the chest's type, so their notice takes the place of the chest.
    /// </summary>
    IEnumerable<Gain> Gains(Status status)
    {
        yield return DuelView.CoinsGained(MoodOf(status), Hub.onlineWinAmt, game.Join.lobbyChips);
        if (status != Status.WON) yield break;
        var chest = GetChestData(user.userId, fireAnalyticEvent: false);
        if (chest == null) yield break;
        var kind = UIGachaChestType.Known(chest.chestType);
        if (chest.chestSlotFull) yield return new("ChestSlotFullText", "niche", "_No room", "_Chest slots are full");
        else if (chest.chestType >= 0) yield return new("Chest", UIGachaChestType.PictureOf(kind), UIGachaChestType.NameOf(kind), "_Chest");
    }

    /// <summary>
    /// A status not listed pays nobody but still gets its buttons, so the player is not left
    /// without a way out.
    /// </summary>
    IEnumerable<Wait> CoinSequence(Status status)
    {
        ResultSeat[] winners = status switch
        {
            Status.WON => [own],
            Status.DRAW => [own, other],
            Status.LOST or Status.AUTOEXIT => [other],
            _ => [],
        };
        // The waits are passed on one by one, which holds the buttons back until the payout is
        // over.
        foreach (var wait in PayOut(winners)) yield return wait;
        Reveal(btnShare);
        Reveal(btnMainMenu);
        if (IsRematchAllowed()) ShowRematch(vote);
    }

    /// <summary>
    /// Runs beside CoinSequence and waits out ChestDelay first. Without a chest it ends there, and
    /// the hub's flag stays as it was.
    /// </summary>
    IEnumerable<Wait> ChestSequence(EventJoinGame.PlayerInfo winner, ResultSeat seat)
    {
        yield return Wait.Seconds(ChestDelay);
        var chest = GetChestData(winner.userId, fireAnalyticEvent: true);
        if (chest == null || chest.chestType < 0) yield break;
        Hub.mFromGameOverScreen = true;
        foreach (var wait in FlyChest(chest.chestType, seat)) yield return wait;
    }
}
