using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>
/// The computer of the older match. It probes the board for each kind of shot in turn. A lower level then spoils the shot that was
/// found.
/// </summary>
public sealed partial class SVAI() : Node(nameof(SVAI))
{
    // Whatever their names say, both are used as radii.
    public const float strikerDiameter = 0.34972116f, coinDiameter = 0.2572741f;
    const float gapOfStrikerPosition = 0.1f, lastPositionOfX = 3.3f;

    /// <summary>The end of the baseline from which the computer may open, and the yaw.</summary>
    static readonly (float X, float Yaw)[] openings = [(lastPositionOfX, 195), (-lastPositionOfX, 140), (-lastPositionOfX, 165)];

    public readonly List<Vector3> listOfPocketPosition = [];

    /// <summary>The spots of the baseline, in the order in which they were last tried.</summary>
    public List<Vector3> listOfStrikerPosition = [];

    public float firstStrikeForce, normalStrikeFroce;

    LegacyCoin? queenCoin;
    StrikerShotData? curentShotData;
    float computerZ = 3.841f;
    bool isQueenReadyToPot;

    public static SVAI? instance => App.Current.Find<SVAI>();

    static GameManager Hub => GameManager.Instance;
    static GameController Controller => GameController.Instance!;
    static GameRules Rules => GameRules.Instance;
    static RigidWorld World => Controller.World;
    static bool IsFreeStyle => Hub.gameType == GameType.freeStyle;

    /// <summary>Null if no spot of the baseline is free.</summary>
    public StrikerShotData? GetShot()
    {
        var isOpening = Controller._TurnCounterPermatch == 0;
        curentShotData = null;
        isQueenReadyToPot = false;
        computerZ = SVStrikerController.Instance.svStriker.position.Z;
        EndGameRules();
        if (isOpening) FirstStrikerShot();
        if (curentShotData == null) StraightShotPocketToStriker();
        if (curentShotData == null) CutShotStrikerToPocket(Sharpness);
        if (curentShotData == null && difficultyLevel >= FirstLevelWithPunch) PunchShot();
        if (curentShotData == null) NonPockatableCoinShot();
        if (curentShotData is { cutDistance: > 0 } cut) EaseCut(cut);
        if (curentShotData != null && !isOpening) LevelProbability(curentShotData);
        return curentShotData;
    }

    public static float CalculateAngle(Vector3 start, Vector3 end) => BoardFrame.YawOf(end - start);

    public float CalculateRandomForce() => Draw(0.8f * normalStrikeFroce, normalStrikeFroce);

    protected override void OnWake() => InItResources();

    protected override void OnStart()
    {
        queenCoin = Rules.listTotalCoins.FindLast(static coin => coin.tag == Tags.Queen);
        (firstStrikeForce, normalStrikeFroce) = SVStrikerController.Instance.svStriker.Forces;
        DifficultyLevelFromUser();
    }

    void InItResources()
    {
        LoadStrikerPosition();
        LoadPocketPosition();
    }

    void LoadStrikerPosition()
    {
        for (var x = 0f; x <= lastPositionOfX; x += gapOfStrikerPosition)
        {
            listOfStrikerPosition.Add(BoardFrame.At(x, computerZ));
            listOfStrikerPosition.Add(BoardFrame.At(-x, computerZ));
        }
    }

    void LoadPocketPosition()
    {
        foreach (var pocket in Formations.Pockets) listOfPocketPosition.Add(BoardFrame.At(pocket.x, pocket.y));
    }

    // With one puck to go, the queen comes first.
    void EndGameRules()
    {
        if (Controller._PrevOutcome == GameOutcomes.QUEEN || queenCoin is not { _IsCoinActive: 1 }) return;
        var all = Rules.listTotalCoins.Count;
        var own = Rules.listPlayer2Coins.Count;
        var hasMoreToGo = IsFreeStyle ? Rules.listPlayer1Coins.Count + own < all - 2 : own < all / 2 - 1;
        if (hasMoreToGo) return;
        QueenShot();
        if (curentShotData == null) HitQueenCoin(queenCoin);
    }

    void FirstStrikerShot()
    {
        var (x, yaw) = AnyOpening();
        if (!IsOnSafePoint(BoardFrame.At(x, computerZ))) return;
        curentShotData = new() { posX = x, angle = yaw, force = firstStrikeForce, maxForce = firstStrikeForce };
    }

    /// <summary>One of the known openings, or as often as each of them a shot from anywhere.</summary>
    (float X, float Yaw) AnyOpening()
    {
        var variant = App.Random.Next(openings.Length + 1);
        if (variant < openings.Length) return openings[variant];
        var spot = listOfStrikerPosition[App.Random.Next(listOfStrikerPosition.Count)];
        return (spot.X, Draw(120, 240));
    }

    float Draw(float least, float most) => float.Lerp(least, most, App.Random.NextSingle());
}
