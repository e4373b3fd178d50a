namespace Strivane.Carrom.Legacy;

/// <summary>What a query of the world looks for.</summary>
[Flags]
public enum BodyLayers
{
    None = 0,
    Pucks = 1,
    Striker = 2,
    Nets = 4,

    /// <summary>What takes a spot, and what stands in the way of a shot.</summary>
    InGame = Pucks | Nets,
}
