namespace Strivane.Game;

// What the player has to do on his turn. Where his next puck may lose him the match, the seat turns red and says why.
public partial class PlayerPanel
{
    QueenWarning? warning;

    /// <summary>Tells the player what his turn asks of him: in every mode in the same words.</summary>
    /// <param name="task">What the queen asks of him.</param>
    /// <param name="queen">Her picture on this board.</param>
    public void ShowTask(QueenTask task, Picture queen)
    {
        State = task switch
        {
            QueenTask.None => "_Your turn",
            QueenTask.Cover => "_Now cover the queen",
            _ => "_Take the queen",
        };
        if (task == QueenTask.TakeOrLose) Warn(new(queen));
    }

    void Warn(QueenWarning? next)
    {
        if (warning == next) return;
        warning?.Destroy();
        warning = next;
        if (next != null)
        {
            Add(next);
            ground.Fill = Palette.PanelWarning;
        }
        Stand();
    }
}
