namespace Strivane.Carrom.Legacy;

/// <summary>Friction and bounce, shared by all bodies of a kind: a change acts on all of them at once.</summary>
public class BodyMaterial
{
    public float dynamicFriction, staticFriction, bounciness;
    public CombineMode frictionCombine, bounceCombine;

    public void Take(BodyMaterial other)
    {
        dynamicFriction = other.dynamicFriction;
        staticFriction = other.staticFriction;
        bounciness = other.bounciness;
        frictionCombine = other.frictionCombine;
        bounceCombine = other.bounceCombine;
    }

    public float FrictionWith(BodyMaterial other) =>
        Combine(dynamicFriction, other.dynamicFriction, frictionCombine, other.frictionCombine);

    public float BounceWith(BodyMaterial other) =>
        Combine(bounciness, other.bounciness, bounceCombine, other.bounceCombine);

    // Where the two name different modes, the stronger holds.
    static float Combine(float a, float b, CombineMode one, CombineMode other) => (one, other) switch
    {
        (CombineMode.Maximum, _) or (_, CombineMode.Maximum) => Math.Max(a, b),
        (CombineMode.Multiply, _) or (_, CombineMode.Multiply) => a * b,
        (CombineMode.Minimum, _) or (_, CombineMode.Minimum) => Math.Min(a, b),
        _ => (a + b) / 2,
    };
}
