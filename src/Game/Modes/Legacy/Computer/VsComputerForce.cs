using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>The oldest computer player's second half: it turns the striker, and leaves a force with the controller.</summary>
public sealed class VsComputerForce() : OlderPlayer(nameof(VsComputerForce))
{
    const string ComputerCount = "ComputerCount";
    const float NearAnEdge = 4.965f;
    const int powerMultiplyer = 2;

    static readonly int[] Angle1Array = [2, -2], Angle2Array = [2, -2, 3, -3];

    // Each opening spot, and the angle from it to the centre.
    static readonly float[] shotPosArr = [0, 1, 2, 3, 3.3f, -1, -2, -3, -3.3f];
    static readonly float[] shotAngleArr = [270, 255, 242, 232, 230, 285, 298, 308, 310];

    public int power;

    /// <summary>How far this shot may stray, from 0 to 2.</summary>
    public int mSelectedLevel;

    /// <summary>How well it plays in this match, from 0 to 2: the higher, the less its shots stray.</summary>
    public int mPreSelectedLevel;

    public static VsComputerForce Instance => OnDemand.Get<VsComputerForce>();

    public void ComputerForce()
    {
        if (Controller._TurnCounterPermatch == 0)
        {
            FirstShot();
            return;
        }
        mSelectedLevel = mPreSelectedLevel < 2 ? App.Random.Next(3 - mPreSelectedLevel) : 0;
        if (Controller._SelectedCoins1.Count > 0) vscompStrikerAngel();
        else if (Controller._SelectedCoins2.Count > 0 && IsFreeStyle) vsCompLevelSelection();
        else strikerpositionupdated();
    }

    public void FirstShot()
    {
        var opening = App.Random.Next(shotPosArr.Length);
        Striker.yaw = shotAngleArr[opening];
        Striker.MoveSVStrikerForComp(Striker.position, Striker.position with { X = shotPosArr[opening] }, MoveTime);
        Run(PlayShot());
    }

    public IEnumerable<Wait> PlayShot() => Later(MoveTime, () => HandOver(Along(Striker.yaw) * Striker.maxPower));
    public IEnumerable<Wait> CompStrikerForce() => Later(1, Controller.CompStrikerForce);
    public IEnumerable<Wait> LastOption() => Later(1, Controller.LastOption);

    /// <summary>A spot has been found from which a puck falls.</summary>
    public void vscompStrikerAngel()
    {
        var shot = Controller._SelectedCoins1[0];
        var way = Vector3.Distance(shot._StructCoin.position, Striker.position) + Controller._CoinToNetDistance;
        var strength = 2 * shot._StructAngleDifference + (shot._StructAngleDifference >= 7 ? 60 : 105) * powerMultiplyer;
        Controller._SelectedCoin = shot._StructCoin;
        Striker.yaw = 90 - shot._StructAngle3;
        HandOver(Along(shot._StructAngle3) * strength * way);
    }

    /// <summary>A puck has a free way to a net, but no spot serves for it. One at an edge is tried first.</summary>
    public void vsCompLevelSelection()
    {
        var atAnEdge = Controller._SelectedCoins2.FindIndex(static candidate =>
            Math.Max(Math.Abs(candidate._StructCoin.position.X), Math.Abs(candidate._StructCoin.position.Z)) >= NearAnEdge);
        var target = Controller._SelectedCoins2[Math.Max(0, atAnEdge)];
        var angle = AimAngle(Striker.position, target._StructCoin.position, target._StructNetAngle);
        Striker.yaw = angle;
        if (Controller._ForceCount is not (0 or 1) || mSelectedLevel is < 0 or > 2)
        {
            HandOver(default);
            return;
        }
        var way = Vec2.Distance(Striker.position.Flat(), target._StructCoin.position.Flat()) + target._StructDist;
        var isNear = way * 160 < 17000;
        var strength = isNear ? 160 : 1700;
        if (Controller._ForceCount == 1) strength = isNear ? 208 : 2210;
        power = powerMultiplyer * strength;
        if (mSelectedLevel == 1) angle += AnyOf(Angle1Array);
        if (mSelectedLevel == 2) angle += AnyOf(Angle2Array);
        Controller._ForceCount = 1;
        Striker.yaw = 90 - angle;
        HandOver(Along(angle) * power * (isNear ? way : 1));
    }

    /// <summary>Nothing can be pocketed: the first puck that may be taken is aimed at, wherever it lies.</summary>
    public void strikerpositionupdated()
    {
        if (Controller._IsGameOver) return;
        Controller._SelectedCoin = Rules.listTotalCoins.Find(IsTarget) ?? Controller._SelectedCoin;
        FindFreeSpots();
        if (Controller._SelectedCoin is { } target) Striker.yaw = DirectionOf(target.position - Striker.position);
        Run(LastOption());
    }

    protected override void OnStart()
    {
        if (GameConstants.pIsSoundOn) Sound_handler.Instance.GameControllerUnmute_all();
        if (GameUtility.currentSceneState != SceneState.COMPUTER) return;
        var count = App.Settings.GetInt(ComputerCount) + 1;
        App.Settings.Set(ComputerCount, count);
        mPreSelectedLevel = App.Random.Next(count <= 5 ? 2 : 3);
    }

    static bool IsTarget(LegacyCoin coin)
    {
        if (coin.tag == Tags.Queen) return true;
        if (IsFreeStyle) return MayTakeAnyPuck;
        return coin.tag == SVAI.OwnColour && (coin.tag == Tags.Black || MayTakeOwnPuck);
    }

    void HandOver(Vector3 force)
    {
        Controller._CompForce = force;
        Run(CompStrikerForce());
    }
}
