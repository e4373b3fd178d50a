using System.Numerics;

namespace Strivane.Game.Modes.Legacy;

/// <summary>The flights of a puck's picture.</summary>
public enum AnimType
{
    AnimBoardToHUD,
    AnimHUDToBoard,
    AnimPocketToBoard,
}

/// <summary>A flight has ended.</summary>
public delegate void CoinFlyAnimCompleteCallBack(LegacyCoin coin, Vector3 endPosition, AnimType argAnimType);
