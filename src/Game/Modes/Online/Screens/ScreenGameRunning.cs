namespace Strivane.Game.Modes.Online;

/// <summary>The screen during play.</summary>
public sealed class ScreenGameRunning(Game game) : RunningScreen(game);
