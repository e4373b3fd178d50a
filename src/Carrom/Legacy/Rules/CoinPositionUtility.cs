using System.Numerics;

namespace Strivane.Carrom.Legacy;

/// <summary>Finds the spots for pucks that come back: the centre, or else as near to it as there is room beside another puck.</summary>
public static class CoinPositionUtility
{
    const float Apart = 0.5145482f;

    // A hair less than a puck's width, so that a spot isn't barred by the very puck that it lies beside.
    const float Barred = 0.51f;
    const int DegreesAStep = 5;

    /// <summary>Goes by the list, not by the bodies: a puck that is still flying to its spot holds it already.</summary>
    public static Vector3[] GetEmptyCoinPos(IEnumerable<IPuck> argListTotalCoins, int argCount)
    {
        var places = argListTotalCoins.Select(static puck => puck.position);
        List<Vector3> taken = [.. places.Where(static place => place.X < BoardFrame.ParkingX)];
        var spots = new Vector3[argCount];
        for (var i = 0; i < argCount; i++)
        {
            var data = new SelectedCoinsData { listCoinData = [.. taken.Select(static place => new SelectedCoinsData.CoinsData(place))] };
            spots[i] = IsFree(BoardFrame.At(0, 0), data) ? BoardFrame.At(0, 0) : GetEmptyOuterFoulPos(data);
            taken.Add(spots[i]);
        }
        return spots;
    }

    /// <summary>The free spot beside the innermost puck that has one; zero if none has.</summary>
    public static Vector3 GetEmptyOuterFoulPos(SelectedCoinsData selectedCoinsData)
    {
        var candidates = selectedCoinsData.listSelectedCoinData;
        foreach (var puck in selectedCoinsData.listCoinData.OrderBy(static puck => puck.distance))
        {
            for (var angle = 0; angle < 360; angle += DegreesAStep)
                candidates.Add(new((puck.position + BoardFrame.Forward(angle) * Apart) with { Y = BoardFrame.Height }));
            foreach (var spot in candidates.OrderBy(static spot => spot.distance))
                if (IsFree(spot.position, selectedCoinsData)) return spot.position;
        }
        return default;
    }

    static bool IsFree(Vector3 spot, SelectedCoinsData data) =>
        data.listCoinData.All(puck => Vec2.Distance(puck.position.Flat(), spot.Flat()) >= Barred);
}
