/*
 * Finds a place on the computer's baseline for its next shot and moves the striker there.
 * StrikerPositionCheck has Take test each wanted candidate from the controller's _SelectedCoins2
 * against the baseline spots, which fills _SelectedCoins1; if that stays empty, GoAnywhere draws a
 * spot. After a pause VsComputerForce reads the same lists and chooses the force. CompStrikerForce
 * has to empty them before the next turn, or old shots would compete with new ones.
 */
using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>The oldest computer player's first half: it chooses among nine spots, and sends the striker there. No match asks it.</summary>
public sealed class StrikerPosition() : OlderPlayer(nameof(StrikerPosition))
{
    /// <summary>
    /// Stays zero when the match is over or the opening shot is played, as both return before a
    /// spot is chosen.
    /// </summary>
    public Vector3 finalStrikerPosForForce;

    public static StrikerPosition Instance => OnDemand.Get<StrikerPosition>();

    public void StrikerPositionCheck()
    {
        finalStrikerPosForForce = default;
        if (Controller._IsGameOver) return;
        if (Controller._TurnCounterPermatch == 0)
        {
            // FirstShot moves the striker and schedules its own shot, so going on would start a
            // second one.
            VsComputerForce.Instance.FirstShot();
            return;
        }
        foreach (var candidate in Controller._SelectedCoins2.Where(static candidate => IsWanted(candidate._StructCoin))) Take(candidate);
        // ToArray completes the sort before Clear empties its source. The smallest cut must come
        // first, because ComputerForce plays entry 0.
        var shots = Controller._SelectedCoins1.OrderBy(static shot => shot._StructAngleDifference).ToArray();
        Controller._SelectedCoins1.Clear();
        Controller._SelectedCoins1.AddRange(shots);
        if (shots is [var best, ..])
        {
            finalStrikerPosForForce = Striker.position with { X = best._StructStrikerPosition };
            Striker.yaw = best._StructAngle3;
        }
        else GoAnywhere();
        Striker.MoveSVStrikerForComp(Striker.position, finalStrikerPosForForce, MoveTime);
        Run(CheckStrikerPosition());
    }

    public IEnumerable<Wait> CheckStrikerPosition()
    {
        var thinkingTime = 1 + App.Random.NextSingle();
        return Later(thinkingTime, static () => VsComputerForce.Instance.ComputerForce());
    }

    static bool IsWanted(LegacyCoin coin)
    {
        if (coin.tag == Tags.Queen || MayTakeAnyPuck) return true;
        return coin.tag == SVAI.OwnColour && (MayTakeOwnPuck || Controller._PrevOutcome == GameOutcomes.QUEEN);
    }

    // Notes every spot from which the striker comes to lie behind the puck.
    static void Take(SelectCoinStruct candidate)
    {
        var coin = candidate._StructCoin;
        var netAngle = candidate._StructNetAngle;
        // The striker's centre at the moment of contact: 0.257 + 0.350 = 0.607 behind the puck on
        // its line to the net.
        var behind = coin.position - Along(netAngle) * (SVAI.coinDiameter + SVAI.strikerDiameter);
        Controller._SelectedCoins.Add(candidate);
        Controller._SelectedCoin = coin;
        Controller._CoinToNetDistance = candidate._StructDist;
        foreach (var (j, x) in Controller._StrikerPosList.Index())
        {
            var spot = BoardFrame.At(x, Striker.position.Z);
            var angle = AimAngle(spot, coin.position, netAngle);
            // Sets _BPositionChecker for spot j, so it must run before the flag is read below.
            Controller.StrikerSafePosVsComp(j);
            var hit = Controller.World.SphereCast(spot, SVAI.strikerDiameter, behind - spot, BodyLayers.InGame);
            // A cut of 90 degrees or more can't drive the puck netwards. The cast must also meet
            // this puck first: another body, or no hit, rules the spot out.
            if (Math.Abs(angle - netAngle) >= 90 || !Controller._BPositionChecker || hit?.body.name != coin.Body.name) continue;
            Controller._BPositionChecker = false;
            Controller._SelectedCoins1.Add(Controller._MySelectCoinStruct1 = new()
            {
                _StructCoin = coin,
                _StructDist = candidate._StructDist,
                _StructNetAngle = netAngle,
                _StructNetNo = candidate._StructNetNo,
                _StructAngle3 = angle,
                _StructStrikerPosition = x,
                _StructAngleDifference = Math.Abs(angle - netAngle),
            });
        }
    }

    void GoAnywhere()
    {
        FindFreeSpots();
        var targets = Rules.listTotalCoins.FindAll(IsTarget);
        if (!IsFreeStyle && targets.Count > 0) Controller._SelectedCoin = AnyOf(targets);
        // If no spot is free the whole list serves, so AnyOf has something to draw from.
        IReadOnlyList<float> spots = Controller._StrikerPosFinalList;
        if (spots.Count == 0) spots = Controller._StrikerPosList;
        var x = AnyOf(spots);
        finalStrikerPosForForce = Striker.position with { X = x };
        // Aims from the spot chosen, since the striker has yet to move there.
        if (!IsFreeStyle && Controller._SelectedCoin is { } target) Striker.yaw = DirectionOf(target.position - finalStrikerPosForForce);
    }

    /// <summary>
    /// Unlike IsWanted, this ignores whether the puck may be taken yet, but it must still be in
    /// play.
    /// </summary>
    static bool IsTarget(LegacyCoin coin) => coin._IsCoinActive == 1 && (coin.tag == Tags.Queen || coin.tag == SVAI.OwnColour);
}
