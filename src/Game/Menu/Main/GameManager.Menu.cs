namespace Strivane.Game;

// What the main menu remembers from one visit to the next.
public partial class GameManager
{
    internal int lastMenuPage;

    /// <summary>What the menu does once in a run and has done, such as a report or an offer.</summary>
    internal readonly HashSet<object> doneThisRun = [];
}
