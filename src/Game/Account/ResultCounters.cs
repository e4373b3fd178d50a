namespace Strivane.Game;

/// <summary>
/// A player's finished matches, by company (OMP one against one, OMP2 in teams, COM against the computer),
/// game (BW black and white, FS free style) and outcome (W won, L lost, D drawn).
/// </summary>
public abstract class ResultCounters
{
    public int OMPBWW, OMPBWL, OMPFSW, OMPFSL, OMPFSD;
    public int OMP2BWW, OMP2BWL, OMP2FSW, OMP2FSL, OMP2FSD;
    public int COMBWW, COMBWL, COMFSW, COMFSL, COMFSD;

    /// <summary>Online matches won in a row.</summary>
    public int winStreak;
}
