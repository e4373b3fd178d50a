namespace Strivane.Carrom.Legacy;

/// <summary>The physics of one kind of body: its material, its mass and what slows it.</summary>
public sealed class TokenPhysics : BodyMaterial
{
    public float mass, drag, angularDrag;
}
