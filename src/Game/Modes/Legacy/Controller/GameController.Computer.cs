using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

// What the computer players keep with the controller: free spots, candidates, and a last resort.
public sealed partial class GameController
{
    const float FarAway = 1000;

    /// <summary>Spots on the computer's baseline, from the middle outwards.</summary>
    public readonly float[] _StrikerPosList = [0, 0.8f, -0.8f, 1.6f, -1.6f, 2.4f, -2.4f, 3.2f, -3.2f];

    /// <summary>Those of them that were found free.</summary>
    public readonly List<float> _StrikerPosFinalList = [];

    public readonly List<SelectCoinStruct> _SelectedCoins2 = [], _SelectedCoins = [];
    public readonly List<SelectCoinStruct1> _SelectedCoins1 = [];
    public SelectCoinStruct _MySelectCoinStruct;
    public SelectCoinStruct1 _MySelectCoinStruct1;
    public LegacyCoin? _SelectedCoin;
    public float _CoinToNetDistance;

    /// <summary>The spot that was tested last is free.</summary>
    public bool _BPositionChecker;

    /// <summary>What lies on the spot that was tested last.</summary>
    public RigidBody[] mHitCollider = [];

    /// <summary>Whether the last resort was taken before: 0 or 1.</summary>
    public int _ForceCount;

    /// <summary>The force that the computer has chosen.</summary>
    public Vector3 _CompForce;

    public void StrikerSafePosVsComp(int j) => _BPositionChecker = IsSpotFree(j);

    public void StrikerSafeLastPos(int j)
    {
        if (IsSpotFree(j)) _StrikerPosFinalList.Add(_StrikerPosList[j]);
    }

    public static void CheckStrikerPosition() => StrikerPosition.Instance.StrikerPositionCheck();

    /// <summary>The computer has shot: its choice is forgotten, and the rest test begins.</summary>
    public void CompStrikerForce()
    {
        _SelectedCoins2.Clear();
        _SelectedCoins1.Clear();
        _SelectedCoins.Clear();
        _CoinToNetDistance = FarAway;
        _SelectedCoin = null;
        InvokeallcoinVolacity();
    }

    public void LastOption()
    {
        if (_ForceCount is 0 or 1)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Striker.yaw));
            _CompForce = new Vector3(cos, 0, sin) * (_ForceCount == 0 ? 2000 : 2600);
            _ForceCount = 1;
            Striker.yaw = 90 - Striker.yaw;
        }
        After(1, CompStrikerForce);
    }

    bool IsSpotFree(int j)
    {
        mHitCollider = World.OverlapSphere(BoardFrame.At(_StrikerPosList[j], SVStriker.positionZ), SVStriker.Room, BodyLayers.InGame);
        return mHitCollider.Length == 0;
    }
}
