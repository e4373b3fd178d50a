namespace Strivane.Server;

/// <summary>How many of each power-up a player has.</summary>
public sealed record PowerUps(int god_finger = 0, int powder = 0, int assistance = 0, int laser_line = 0)
{
    public int Count(PowerUpKind kind) => ((ReadOnlySpan<int>)[god_finger, powder, assistance, laser_line])[(int)kind];

    /// <summary>The stock with so many more of a kind or, below zero, fewer. Refuses to give what isn't there.</summary>
    public PowerUps Plus(PowerUpKind kind, int more)
    {
        int[] counts = [god_finger, powder, assistance, laser_line];
        if (more < -Count(kind)) throw new Refused("none left");
        counts[(int)kind] = (int)Math.Min(int.MaxValue, (long)Count(kind) + more);
        return new(counts[0], counts[1], counts[2], counts[3]);
    }
}
