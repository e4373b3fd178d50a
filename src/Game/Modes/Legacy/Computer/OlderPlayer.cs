using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>What the two halves of the oldest computer player share.</summary>
/// <remarks>Its angles count from +x towards +z, and it writes some of them into the striker's yaw as they are.</remarks>
public abstract class OlderPlayer(string name) : Node(name)
{
    protected const float MoveTime = 0.5f;

    protected static GameController Controller => GameController.Instance!;
    protected static GameRules Rules => GameRules.Instance;
    protected static SVStriker Striker => SVStrikerController.Instance.svStriker;
    protected static bool IsFreeStyle => GameManager.Instance.gameType == GameType.freeStyle;

    /// <summary>In free style the last puck waits for the queen.</summary>
    protected static bool MayTakeAnyPuck => IsFreeStyle && (Rules.IsQueenTakenByPlayer() || TakenPucks <= 16);

    protected static bool MayTakeOwnPuck => Rules.IsQueenTakenByPlayer() || Rules.listPlayer2Coins.Count <= 6;

    static int TakenPucks => Rules.listPlayer1Coins.Count + Rules.listPlayer2Coins.Count;

    protected static Vector3 Along(float degrees) => BoardFrame.Forward(90 - degrees);

    protected static float DirectionOf(Vector3 way) => float.RadiansToDegrees(MathF.Atan2(way.Z, way.X));

    /// <summary>From the striker's rim to the puck's, on the side away from its net.</summary>
    protected static float AimAngle(Vector3 striker, Vector3 puck, float netAngle) =>
        DirectionOf(puck - striker - Along(netAngle) * (SVAI.coinDiameter + SVAI.strikerDiameter));

    protected static void FindFreeSpots()
    {
        Controller._StrikerPosFinalList.Clear();
        for (var j = 0; j < Controller._StrikerPosList.Length; j++) Controller.StrikerSafeLastPos(j);
    }

    protected T AnyOf<T>(IReadOnlyList<T> choices) => choices[App.Random.Next(choices.Count)];

    protected static IEnumerable<Wait> Later(float seconds, Action then)
    {
        yield return Wait.Seconds(seconds);
        then();
    }
}
