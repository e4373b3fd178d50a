using Strivane.Carrom.Legacy;
using static Strivane.Game.InGameNotificationColor;

namespace Strivane.Game.Modes.Legacy;

// Offline: a shot is judged and announced, and the turn passes or the match ends.
public sealed partial class GameController
{
    const float ResultDelay = 3;

    static readonly (InGameNotificationColor, InGameNotificationColor, InGameNotificationColor)
        foul = (RED, RED, BLUE), win = (GREEN, GREEN, BLUE), loss = (YELLOW, RED, RED);

    /// <summary>How the match ended offline; null while it runs. Whoever needs to know who won asks this, not the sentence shown.</summary>
    public MatchResult? Result { get; private set; }

    Tally[] Tallies => [new(P1WhiteCoins, P1BlackCoins, P1QueenCoins), new(P2WhiteCoins, P2BlackCoins, P2QueenCoins)];

    public static void SetGameoverSentence(string text) => Hub.GameOverSentence = text;

    /// <summary>What a player at one device with another is called.</summary>
    public static string LocalName(int player) =>
        Constant.ViewFormatName(player == 0 ? GameProperties.LocalPlayer1Name : GameProperties.LocalPlayer2Name);

    public void SetStrikerToInitial()
    {
        _TurnCounterPermatch++;
        _PrevPlayerTurn = _PlayerTurn;
        ReturnRunaways();
        var output = Rules.ValidateRules(new()
        {
            isFoul = _IsFoul,
            isQueenPotted = _IsqueenPotted,
            curTurn = _PlayerTurn,
            prevOutcome = _PrevOutcome,
            isFreestyle = !IsBlackAndWhite,
            listPottedObjects = [.. _ListPottedObjects],
        });
        _ListPottedObjects.Clear();
        _IsFoul = false;
        _IsqueenPotted = false;
        _PrevOutcome = output.curOutcome;
        App.Log.Info($"=========Current OutPut  :  {output.curOutcome}");
        UpdateCoinUI(Rules.listPlayer1Coins, Rules.listPlayer2Coins, twoPlayerGame: true);
        if (output.curOutcome == GameOutcomes.FINISHED) SVGameOverScenerio();
        else if (output.curOutcome == GameOutcomes.OPPONENT_WIN) SVGameOverScenerioOpponent();
        else GoOn(output);
    }

    public void PopCoinOnFoulCallback(LegacyCoin coin, bool isFoul)
    {
        var spot = CoinPositionUtility.GetEmptyCoinPos(Rules.listTotalCoins, 1)[0];
        PlaceCoinOnBoard(coin, spot);
        coin.PlayAnimation(isFoul ? AnimType.AnimHUDToBoard : AnimType.AnimPocketToBoard, _PrevPlayerTurn, spot);
    }

    /// <summary>The board is played out.</summary>
    public void SVGameOverScenerio() => End(ReportJudge.PlayedOut(Tallies, IsBlackAndWhite, _PlayerTurn), tellsWinner: false);

    /// <summary>The shooter has lost by a foul.</summary>
    public void SVGameOverScenerioOpponent() =>
        End(new(GetNextTurn(_PlayerTurn), GameOverReason.QueenNotCaptured, Tallies), tellsWinner: true);

    public void SVGameOver()
    {
        _IsGameOver = true;
        Canvas.gameOverRoot.Active = true;
    }

    void BeginTurn()
    {
        StrikerController.SetTurn(_PlayerTurn);
        _LocalUICanvas!.ShowTurn();
    }

    void GoOn(RulesOutput output)
    {
        ShowBanner(output);
        if (output.PassesTurn) _PlayerTurn = GetNextTurn(_PlayerTurn);
        BeginTurn();
        if (IsHumansTurn) Rules._Queen?.mQueenShine = output.potQueen;
    }

    // What happens to the queen is always told; praise and blame only to a person.
    void ShowBanner(RulesOutput output)
    {
        var banner = output.inGameNotificationsOutComes;
        if (banner == InGameNotificationsOutcomes.FOUL) App.Log.Info($"MSG11111111  :  {output.msgGameOver}");
        var usual = banner switch
        {
            InGameNotificationsOutcomes.QUEEN => InGameNotificationType.QUEEN_POCKETED,
            InGameNotificationsOutcomes.COVER_QUEEN => InGameNotificationType.QUEEN_COVERED,
            InGameNotificationsOutcomes.NO_QUEEN_COVERED => InGameNotificationType.QUEEN_NOT_COVERED,
            InGameNotificationsOutcomes.TWO_COINS when IsHumansTurn => InGameNotificationType.DOUBLE_POCKET,
            InGameNotificationsOutcomes.THREE_COINS when IsHumansTurn => InGameNotificationType.TRIPPLE_POCKET,
            _ => InGameNotificationType.NONE,
        };
        new InGameNotificationHandler().ShowNotification(usual);
        if (!IsHumansTurn) return;
        if (banner == InGameNotificationsOutcomes.OPPONENT_COIN) Announce(foul, "FOUL", "Opponent's puck pocketed");
        else if (banner == InGameNotificationsOutcomes.FOUL) Announce(foul, "FOUL", output.msgGameOver);
    }

    /// <param name="result">How it ended.</param>
    /// <param name="tellsWinner">The rules' message stands on a winner's banner too, not only on a loser's.</param>
    void End(MatchResult result, bool tellsWinner)
    {
        Result = result;
        // A match that is decided can't be given up any more.
        if (ButtonHandler.Instance is { _IsGameQuitWindow: true } buttons) buttons.BackPressedOnQuitWindow();
        var message = Rules.rulesOutput.msgGameOver;
        if (result.Winner == 0 || (result.Winner != null && IsLocal)) Hub.CountWin();
        if (result.Winner is not { } winner)
        {
            SetGameoverSentence($"{Phrase.Of("_Match")} {Phrase.Of(Hub.textTie)}");
            Announce(loss, "MATCH DRAW");
        }
        else if (IsLocal)
        {
            SetGameoverSentence(ResultReason.NameWith(LocalName(winner), Phrase.Of(Hub.txtWin)));
            Announce(win, ResultReason.NameWith(LocalName(winner), "WIN"), tellsWinner ? message : "");
        }
        else if (winner == 0)
        {
            SetGameoverSentence(Phrase.Of("_You" + Hub.txtWin));
            SVAI.instance?.UserGameWin();
            Announce(win, "YOU WON!", tellsWinner ? message : "");
        }
        else
        {
            SetGameoverSentence(Phrase.Of("_You" + Hub.txtLose));
            SVAI.instance?.UserGameLost();
            Announce(loss, "COMPUTER WON!", message);
        }
        // Booked now, so that it also counts for a player who leaves before the result shows.
        _LocalUICanvas!.ShowGameOverPanel();
        After(ResultDelay, SVGameOver);
    }
}
