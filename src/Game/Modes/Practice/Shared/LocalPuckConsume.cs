namespace Strivane.Game;

/// <summary>
/// The pocketed pucks that the server hasn't confirmed yet. The report of each shot is kept as it was first sent, with its key,
/// so it counts once.
/// </summary>
public sealed class LocalPuckConsume
{
    /// <summary>When the first of them was pocketed, in Unix milliseconds.</summary>
    public long consumeTime;
    public List<Report> reports = [];

    public int white => reports.Sum(static report => report.pucks.white);
    public int black => reports.Sum(static report => report.pucks.black);
    public int queen => reports.Sum(static report => report.pucks.queen);

    public bool IsEmpty() => reports.Count == 0;

    /// <summary>The pucks of one shot.</summary>
    public sealed class Report
    {
        public string key = "";
        public SandboxPucksConfig pucks = new();
    }
}
