using System.Numerics;

namespace Strivane.Game.Modes.Legacy;

/// <summary>A puck that the older of the computer players may go for, and the pocket that it has a way to.</summary>
public struct SelectCoinStruct
{
    public LegacyCoin _StructCoin;
    public float _StructDist, _StructNetAngle;
    public int _StructNetNo;
    public Vector3 _StructNetPoint;
}

/// <summary>A shot at such a puck, from a spot of the baseline.</summary>
public struct SelectCoinStruct1
{
    public LegacyCoin _StructCoin;
    public float _StructDist, _StructNetAngle;
    public int _StructNetNo;
    public float _StructAngle3, _StructStrikerPosition, _StructAngleDifference;
}
