/*
 * Plays a shot and judges it when the pieces lie still. SetPowerOff shoots and starts a repeated
 * rest test; once that passes, SetStrikerToInitial has the shot judged, lets CurrentTurnComplete
 * decide whether the level is solved, and clears the shot's flags. The judgement reads what was
 * noted while the pieces rolled, and may put pucks back on the board, which lowers the pocketed
 * count. The queen's state is carried over to the next shot, since she may be covered then.
 */
using System.Numerics;
using Strivane.Carrom.Legacy;
using static Strivane.Carrom.Legacy.InGameNotificationsOutcomes;

namespace Strivane.Game.Modes.Legacy;

// A shot, and how it is judged.
public sealed partial class ChallengesGameController
{
    const int NoQueen = 0, QueenJustFell = 1, QueenWaits = 2;

    static readonly Dictionary<InGameNotificationsOutcomes, InGameNotificationType> bannerOf = new()
    {
        [QUEEN] = InGameNotificationType.QUEEN_POCKETED,
        [COVER_QUEEN] = InGameNotificationType.QUEEN_COVERED,
        [NO_QUEEN_COVERED] = InGameNotificationType.QUEEN_NOT_COVERED,
        [TWO_COINS] = InGameNotificationType.DOUBLE_POCKET,
        [THREE_COINS] = InGameNotificationType.TRIPPLE_POCKET,
        [FOUL] = InGameNotificationType.FOUL,
    };

    public InGameNotificationsOutcomes inGameNotificationsOutcomes;

    public bool _IsStrikerCollNet { get; set; }
    public bool _IsCoinPocketed { get; set; }
    public int _IsQueenPocketed { get; set; }
    public List<LegacyCoin> _ListCoinsPotted { get; } = [];
    public Node _PottedCoinsParent { get; } = new("Parent");

    /// <summary>In the order in which they fell.</summary>
    IEnumerable<LegacyCoin> Potted => _PottedCoinsParent.Children.Cast<LegacyCoin>();

    int PucksLeft => _GamePlayinfo.totalCoinCount - _GamePlayinfo.pocketCoinCount;

    public override void SetPowerOff()
    {
        if (_IsGameOver) return;
        _GamePlayinfo.strikerPlaycount++;
        Striker.PhysicsOn();
        Striker.Shoot(_Power);
        StopQueenShine();
        // The first look comes after 2 seconds and later ones every half second, so a striker that
        // has hardly begun to move isn't taken for one at rest.
        Every(0.5f, allcoinVolacity, first: 2);
    }

    void StopQueenShine() => _Queen?.mQueenShine = false;

    /// <summary>The rest test.</summary>
    void allcoinVolacity()
    {
        if (IsMovingStriker() || IsMovingCoin()) return;
        // Without this the same shot would be judged again half a second later.
        Cancel(allcoinVolacity);
        Striker.svStrikerTrail.Hide();
        SetStrikerToInitial();
    }

    void SetStrikerToInitial()
    {
        ReturnRunaways();
        // Judging comes before the count is compared, because a foul lowers it: 5 of 5 pucks
        // become 3 of 5 when the last one and a penalty return. The striker's flag and the pot
        // counter are cleared further down, since the judgement reads them.
        GameRules();
        CurrentTurnComplete();
        if (!isGameOverNotificationShown) ShowTrickShotInGameMsgAnimation(inGameNotificationsOutcomes);
        _IsStrikerCollNet = false;
        Hub._trickShotCoinPotCounter = 0;
        UpdateCoinUI([.. Potted], [], twoPlayerGame: false);
        uiElements.Counters.Show(new(P1WhiteCoins, P1BlackCoins, P1QueenCoins));
    }

    /// <summary>
    /// An outcome without an entry, such as None, gives the NONE banner.
    /// </summary>
    void ShowTrickShotInGameMsgAnimation(InGameNotificationsOutcomes outcome) =>
        banners.ShowNotification(bannerOf.GetValueOrDefault(outcome, InGameNotificationType.NONE));

    void GameRules()
    {
        inGameNotificationsOutcomes = Judge();
        // Counted after the judgement, so returned pucks are included. With two left the queen
        // shines if she is one of them, for she may not be left for last. In a level without a
        // queen the right side isn't evaluated.
        if (PucksLeft == 2) _Queen?.mQueenShine = _Queen.Parent == _CoinGroup;
        _IsCoinPocketed = false;
        _ListCoinsPotted.Clear();
    }

    InGameNotificationsOutcomes Judge()
    {
        // The order matters: the striker in a net overrules the rest, and JudgePucks is reached
        // only while no queen waits for her cover.
        if (_IsStrikerCollNet) return JudgeFoul();
        if (_IsQueenPocketed != NoQueen) return JudgeQueen();
        return _IsCoinPocketed ? JudgePucks() : None;
    }

    // The pucks of the shot come back, and a queen that isn't covered, and an earlier puck as the penalty.
    InGameNotificationsOutcomes JudgeFoul()
    {
        // The shot's own pucks go back first, so that the penalty is then taken from those of
        // earlier shots.
        Return(_ListCoinsPotted);
        var queenReturns = _IsQueenPocketed != NoQueen && ReturnQueen();
        PlaceCoinWithPriority();
        return queenReturns ? NO_QUEEN_COVERED : FOUL;
    }

    InGameNotificationsOutcomes JudgeQueen()
    {
        // A queen that falls alone gives QUEEN and waits. A puck in the next shot gives
        // COVER_QUEEN; no puck gives NO_QUEEN_COVERED, and she returns. If _IsCoinPocketed is set
        // in the shot in which she falls, she is covered at once.
        var outcome = NO_QUEEN_COVERED;
        if (_IsQueenPocketed == QueenJustFell) outcome = QUEEN;
        if (_IsCoinPocketed) outcome = COVER_QUEEN;
        if (outcome == NO_QUEEN_COVERED) ReturnQueen();
        _IsQueenPocketed = outcome == QUEEN ? QueenWaits : NoQueen;
        return outcome;
    }

    // To leave the queen alone on the board is a foul.
    InGameNotificationsOutcomes JudgePucks()
    {
        var isQueenAlone = PucksLeft == 1 && _CoinGroup.Pucks.First().tag == Tags.Queen;
        if (isQueenAlone) return JudgeFoul();
        return Hub._trickShotCoinPotCounter switch
        {
            < 2 => None,
            2 => TWO_COINS,
            _ => THREE_COINS,
        };
    }

    bool ReturnQueen()
    {
        var queen = Potted.FirstOrDefault(static coin => coin.tag == Tags.Queen);
        if (queen == null) return false;
        Return([queen]);
        _IsQueenPocketed = NoQueen;
        return true;
    }

    void Return(List<LegacyCoin> coins)
    {
        var spots = CoinPositionUtility.GetEmptyCoinPos(_ListCoins, coins.Count);
        foreach (var (coin, spot) in coins.Zip(spots)) SetCoinToCenter(coin, spot, isFoul: false);
    }

    void PlaceCoinWithPriority()
    {
        // The puck that fell first, leaving out the queen. If there is none, the foul costs no
        // penalty.
        var coin = Potted.FirstOrDefault(static coin => coin.tag != Tags.Queen);
        if (coin == null) return;
        RemoveTokenFromPottedList(coin);
        PopCoinOnFoul(coin);
    }

    void RemoveTokenFromPottedList(LegacyCoin coin) => _ListCoinsPotted.Remove(coin);

    void PopCoinOnFoul(LegacyCoin coin) => SetCoinToCenter(coin, CoinPositionUtility.GetEmptyCoinPos(_ListCoins, 1)[0], isFoul: true);

    /// <summary>A penalty flies back from the counters, any other puck from its pocket.</summary>
    void SetCoinToCenter(LegacyCoin coin, Vector3 spot, bool isFoul)
    {
        OnFoulAnimation(coin, spot);
        coin.PlayAnimation(isFoul ? AnimType.AnimHUDToBoard : AnimType.AnimPocketToBoard, 0, spot);
    }

    void OnFoulAnimation(LegacyCoin coin, Vector3 spot)
    {
        coin.MoveTo(_CoinGroup);
        PlaceCoinOnBoard(coin, spot);
        var pocketed = _GamePlayinfo.pocketedCoinInfo;
        // Entries are matched by tag alone, so the first one with this tag goes, whichever puck of
        // the kind it was made for. The count is lowered and saved for each puck put back.
        var entry = pocketed.Find(info => info.coinName == coin.tag);
        if (entry != null) pocketed.Remove(entry);
        _GamePlayinfo.pocketCoinCount--;
        UpdateData();
    }
}
