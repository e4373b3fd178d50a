namespace Strivane.Game;

/// <summary>
/// The tables that the server has sent since the game started. A kept one is shown until then, but its version is never named:
/// the server that stands there now may never have sent it.
/// </summary>
public sealed class ConfirmedTables
{
    readonly HashSet<string> names = [];

    public bool Has(string name) => names.Contains(name);

    /// <summary>The version to ask with: none until the server has sent its table whole.</summary>
    public int VersionOf(string name, int held) => Has(name) ? held : 0;

    /// <summary>The server has sent this table whole; true if that is the first time.</summary>
    public bool Confirm(string name) => names.Add(name);

    /// <summary>
    /// Whether an answer replaces the table that is held. The first of a run does, even if both bear the same number.
    /// One without a version holds no table, and mustn't empty ours.
    /// </summary>
    public bool Replaces(string name, int answered, int held)
    {
        if (answered == 0) return false;
        var isFirst = Confirm(name);
        return isFirst || answered != held;
    }
}
