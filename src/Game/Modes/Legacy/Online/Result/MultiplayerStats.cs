/*
 * Turns the last game sync record into the result screen. OnWake takes hold of the record and
 * hides the ways on; OnStart then empties the shared callback, saves and reports the outcome,
 * fills both seats and calls ShowResult. That starts the pay-out, and ShowWaysOn follows on a
 * timer with the buttons and perhaps the rematch offer. Player 0 of the record is the one at this
 * device, and Status is that player's status.
 */
namespace Strivane.Game.Modes.Legacy;

/// <summary>Fills the result of an older match online from its last record, books it, and pays the pot out.</summary>
public sealed class MultiplayerStats(GameController controller, GameOverOnline refGameOver) : Node("MultiplayerStats")
{
    /// <summary>The reasons of a record.</summary>
    public const int TurnsExhausted = 1, OpponentLeft = 2, QueenNotPocketed = 3;

    const float PayingTime = 3.5f;

    static readonly Dictionary<GameOverStatus, (string Sentence, string Title, ResultMood Mood)> rows = new()
    {
        [GameOverStatus.AUTOEXIT] = ("_Automoves Exausted!", "_OHHHH!!!", ResultMood.Defeat),
        [GameOverStatus.WON] = ("_YOU WON!", "_CONGRATULATIONS!", ResultMood.Victory),
        [GameOverStatus.LOST] = ("_YOU LOSE!", "_OHHHH!!!", ResultMood.Defeat),
        [GameOverStatus.DRAW] = ("_DRAW!", "_Match Result", ResultMood.Draw),
    };

    static readonly Dictionary<int, string> patches = new()
    {
        [TurnsExhausted] = "_Turn Exhausted",
        [OpponentLeft] = "_Opponent Left",
        [QueenNotPocketed] = "_Queen not Pocketed",
    };

    /// <summary>
    /// Set in OnWake and read by every step after it; it outlives the shared callback, which
    /// OnStart replaces.
    /// </summary>
    GameSyncCallbackData record = null!;

    static GameManager Hub => GameManager.Instance;
    static JoinGame.Data Join => MySocketManager.Instance.joinGame.data;

    Player Player1Data => record.PlayerAt(0);
    Player Player2Data => record.PlayerAt(1);
    GameOverStatus Status => WireName.Parse<GameOverStatus>(Player1Data.status);

    protected override void OnWake()
    {
        record = MySocketManager.Instance.gameSyncCallback.data ?? new();
        refGameOver.btnOnlineMenu!.Active = false;
        refGameOver.btnOnlineShare.Active = false;
    }

    protected override void OnStart()
    {
        // PanelPlayAgain reads the same shared record in its own OnWake, so emptying it any
        // earlier would leave that panel with a blank one.
        MySocketManager.Instance.gameSyncCallback = new();
        App.Log.Info("======Multiplayer Stats Load References=========");
        App.Settings.Set(Constant.lastGameStatus, nameof(GameOverStatus.FINISHED));
        // A record without a user id must not overwrite the stored counters.
        if (Player1Data.userId != "") SaveCounters();
        // A draw, an automatic exit or an unknown status is not reported as won or lost.
        if (Status is GameOverStatus.WON or GameOverStatus.LOST) Book(Status == GameOverStatus.WON);
        SetPlayersData();
        SetStatusPatch();
        ShowResult();
        SessionManager.Instance.GetProfile();
    }

    void SaveCounters()
    {
        var profile = Hub.dataManager.PlayerProfileData;
        var own = Player1Data;
        // The counters are assigned and not added up, so saving the same record twice does no
        // harm.
        profile.OMPBWL = own.OMPBWL;
        profile.OMPBWW = own.OMPBWW;
        profile.OMPFSL = own.OMPFSL;
        profile.OMPFSW = own.OMPFSW;
        profile.OMPFSD = own.OMPFSD;
        Hub.dataManager.SavePlayerProfile();
    }

    void Book(bool hasWon)
    {
        var reports = Hub.firebaseManager;
        var isFreeStyle = !controller.IsBlackAndWhite;
        if (hasWon)
        {
            reports.FireVirtualCurrency("OMP Game Win", Hub.onlineWinAmt);
            StrivaneAllEvents.virtualCurrencyReceived(
                "Multiplayer game win", "OMP Game win", "coin", (int)Hub.onlineWinAmt, "OMP Game Win");
        }
        if (Join.IsAmongFriends)
        {
            if (hasWon) reports.FirePVPWin(Join.roomMode == JoinGame.Challenge, isFreeStyle, Join.lobbyId);
            else reports.FirePVPLost(Join.roomMode == JoinGame.Challenge, isFreeStyle, Join.lobbyId);
            // Matches among friends have reports of their own and skip the lobby reports and
            // GameEnd below.
            return;
        }
        // The menu's own choice is lost when a match is resumed after a restart.
        var lobby = int.TryParse(Join.lobbyId, out var number) ? number : 0;
        // A lobby id that is no number has become 0 by now: "12" gives 12, "abc" gives 0.
        if (hasWon) reports.FireOnlineWon(isFreeStyle, lobby);
        else reports.FireOnlineLose(isFreeStyle, lobby);
        StrivaneAllEvents.GameEnd("global", $"{lobby}", hasWon ? "W" : "L", Hub.gameType);
    }

    void SetPlayersData()
    {
        var look = SetPuckColor();
        foreach (var (seat, player) in new[] { (refGameOver.P1, Player1Data), (refGameOver.P2, Player2Data) })
        {
            var hasWon = player.status == nameof(GameOverStatus.WON);
            // The prize goes by each player's own status, but the loss also depends on Status. If
            // this player left by AUTOEXIT and the other has WON, P1 is marked as lost and P2 gets
            // the prize; in a draw neither happens.
            seat.Show(Contender.Of(player), hasWon ? Hub.onlineWinAmt : null, hasLost: !hasWon && Status != GameOverStatus.DRAW);
            seat.ShowPucks(record.PucksOf(player), look);
        }
        refGameOver.Lobby.Show(Join.lobbyId, Hub._isVipLobby == 1, Join.gameType);
    }

    /// <summary>
    /// Works on a copy, so the look of the board itself stays as it is. The two conditions exclude
    /// each other, so exactly one colour gets the own player's puck.
    /// </summary>
    BoardLook SetPuckColor() => controller.Table.Board.Look with
    {
        White = controller.PuckPicture(CarromItemTag.W, isPlayer: controller._OnlineTurnNo == 1),
        Black = controller.PuckPicture(CarromItemTag.B, isPlayer: controller._OnlineTurnNo != 1),
    };

    void SetStatusPatch()
    {
        // Anything but an own win puts the reason on P1, a draw included.
        var loser = Status == GameOverStatus.WON ? refGameOver.P2 : refGameOver.P1;
        if (patches.TryGetValue(record.reason, out var patch)) loser.ShowGameOverReason(patch);
        // After these two reasons PanelPlayAgain does not enable a rematch either; a queen left on
        // the board keeps the chat open.
        if (record.reason is TurnsExhausted or OpponentLeft) refGameOver._BtnChat.Interactable = false;
    }

    void ShowResult()
    {
        // An unknown status falls back to a defeat with a neutral title and no sentence. Winner is
        // then 1, P2 is paid, the coin text stays empty and no rematch is offered. AUTOEXIT takes
        // the same path to P2, but with its own texts and with the offer.
        var isKnown = rows.TryGetValue(Status, out var row);
        var (sentence, title, mood) = isKnown ? row : ("", "_Match Result", ResultMood.Defeat);
        int? winner = mood switch
        {
            ResultMood.Victory => 0,
            ResultMood.Draw => null,
            _ => 1,
        };
        ResultSeat[] paid = winner switch
        {
            0 => [refGameOver.P1],
            1 => [refGameOver.P2],
            _ => [refGameOver.P1, refGameOver.P2],
        };
        var coins = mood switch
        {
            ResultMood.Victory => DuelView.CoinsWon(Hub.onlineWinAmt),
            ResultMood.Draw => DuelView.CoinsReturned(Join.lobbyChips),
            _ => "",
        };
        var result = new MatchResult(winner, default, [record.PucksOf(Player1Data), record.PucksOf(Player2Data)]);
        refGameOver.Show(title, mood);
        refGameOver.View.ShowResult(result, controller.Settings, 0, Phrase.Of(sentence), coins);
        refGameOver.View.SetGains(DuelView.CoinsGained(mood, Hub.onlineWinAmt, Join.lobbyChips));
        Run(refGameOver.View.PayOut(paid));
        // The pay-out runs on its own, and this timer does not wait for it: PayingTime has to
        // cover its length.
        After(PayingTime, () => ShowWaysOn(withOffer: isKnown));
    }

    void ShowWaysOn(bool withOffer)
    {
        PotResult.Reveal(refGameOver.btnOnlineMenu!);
        PotResult.Reveal(refGameOver.btnOnlineShare);
        // The countdown of the offer starts only here, so the pay-out takes no seconds from it.
        if (withOffer) refGameOver.panelPlayAgain.InitStart();
    }
}
