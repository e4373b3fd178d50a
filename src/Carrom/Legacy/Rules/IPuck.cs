using System.Numerics;

namespace Strivane.Carrom.Legacy;

/// <summary>A puck as the rules see it.</summary>
public interface IPuck : IPiece
{
    int _CoinId { get; }

    /// <summary>1 on the board, 0 off it.</summary>
    int _IsCoinActive { get; set; }

    Vector3 position { get; set; }

    /// <summary>The puck was taken off the board.</summary>
    void SetOnCoinPot() { }

    /// <summary>The puck was put back.</summary>
    void SetOnCoinActivation() { }
}
