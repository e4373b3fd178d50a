namespace Strivane.Game.Modes.Online;

/// <summary>What the hearts mean.</summary>
public sealed class ScreenAutomoveInfo(Game game) : AutomoveInfoScreen(game);
