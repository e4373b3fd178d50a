namespace Strivane.Game.Modes.Legacy;

/// <summary>What surrounds the board of an older match online.</summary>
public sealed class OnlineUICanvas : MatchCanvas
{
    public Node? panelNoInternet, panelSyncInProgress, panelLifeHelp, panelChatEmoji, panelPlayerStats, PanelWinner;

    public OnlineUICanvas(GameController controller) : base(controller, "btn_Quit", "_It counts as lost.")
    {
        PlayerPanel[] seats = [.. Enumerable.Range(0, 2).Select(seat => new PlayerPanel($"Profile{seat + 1}", SpotOf(seat), NewDisplay(seat)))];
        Seat(seats);
        Add(new TurnTimerManager(seats[0].Ring, seats[1].Ring));
        Add(gameOverRoot = new GameOver(controller, "GameOverOnline", "PanelOnline"));
    }

    /// <summary>A panel lies over the board.</summary>
    public bool IsCovered =>
        panelNoInternet is { Visible: true } || panelSyncInProgress is { Visible: true } || panelLifeHelp is { Visible: true }
        || panelChatEmoji is { Visible: true } || panelPlayerStats is { Visible: true };

    /// <summary>The result has come: whatever is open goes.</summary>
    public void ClosePanels()
    {
        foreach (var panel in new[] { panelNoInternet, panelSyncInProgress, panelLifeHelp, panelChatEmoji, panelPlayerStats, PanelWinner })
            panel?.Active = false;
    }
}
