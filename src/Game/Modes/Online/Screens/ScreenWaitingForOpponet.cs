namespace Strivane.Game.Modes.Online;

/// <summary>The opponent's report is late.</summary>
public sealed class ScreenWaitingForOpponet(Game game) : WaitingScreen(game);
