namespace Strivane.Game;

/// <summary>Asks what a new level gives. No screen shows that so far, so the level stays unannounced.</summary>
public static class SocketLevelUp
{
    public static void EmitGetLevelUp(int level) { }
    public static void ShowLevelupScreen() => Built.Offer(5, PriorityPanelState.LevelUpAnimCanvas);
}
