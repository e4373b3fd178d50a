namespace Strivane.Game;

/// <summary>Brings the question of the game's own server before the player.</summary>
public sealed class ServerLossNotice() : Node("ServerLossNotice")
{
    protected override void OnWake() => App.ServerLost.Add(this, static () => PopupPriority.Offer(0, PriorityPanelState.PanelServerLost));
}
