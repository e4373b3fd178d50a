namespace Strivane.Carrom;

/// <summary>
/// Where the bodies of a board are and how they move: a column for each value,
/// a row for each body's id, so that the physics can take eight bodies at once.
/// </summary>
sealed class Motion
{
    public const int MaxBodies = 32;

    public readonly float[] x = new float[MaxBodies], y = new float[MaxBodies];
    public readonly float[] vx = new float[MaxBodies], vy = new float[MaxBodies];

    /// <summary>Positions one step earlier.</summary>
    public readonly float[] previousX = new float[MaxBodies], previousY = new float[MaxBodies];

    /// <summary>All bits set for a body that takes part in the physics, none for others.</summary>
    public readonly int[] active = new int[MaxBodies];

    public readonly float[] radius = new float[MaxBodies];
    public readonly float[] maxFriction = new float[MaxBodies], minFriction = new float[MaxBodies];
}
