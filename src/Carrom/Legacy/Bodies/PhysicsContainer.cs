namespace Strivane.Carrom.Legacy;

/// <summary>The physics of one level.</summary>
public sealed class PhysicsContainer
{
    /// <summary>The force of a full pull, for the first shot of a match and for every other.</summary>
    public int strikerFirstShotForce, strikerForce;

    public int strikerTheme, boardTheme;
    public TokenPhysics striker = new(), coin = new(), innerBoard = new(), outerBoard = new();
}
