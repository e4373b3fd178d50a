using System.Numerics;

namespace Strivane.Carrom.Legacy;

/// <summary>A puck that is only a record, for judging without a scene. With the striker's tag it stands for the striker.</summary>
public sealed class PlainPuck(int id, string tag) : IPuck
{
    public int _CoinId => id;
    public string tag { get; } = tag;
    public int _IsCoinActive { get; set; } = 1;
    public Vector3 position { get; set; }

    public static PlainPuck Of(GameResourcesData entry) => new(entry.id, Tags.OfType(entry.type))
    {
        _IsCoinActive = entry.isActive,
        position = entry.isActive == 1 ? BoardFrame.At(entry.x, entry.z) : BoardFrame.Parking,
    };
}
