namespace Strivane.Game.Modes.Online;

/// <summary>Shown while the opponent's report of a shot is late.</summary>
public sealed class ScreenWaitingForOpponet(Game game) : WaitingScreen(game);
