using System.Numerics;

namespace Strivane.Carrom.Legacy;

/// <summary>A search for a free spot: the pucks on the board, and the spots tried around them.</summary>
public sealed class SelectedCoinsData
{
    public List<CoinsData> listCoinData = [], listSelectedCoinData = [];

    /// <summary>A place, and how far it is from the centre.</summary>
    public readonly record struct CoinsData(Vector3 position)
    {
        public float distance => position.Length();
    }
}
