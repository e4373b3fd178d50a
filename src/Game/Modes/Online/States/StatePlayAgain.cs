namespace Strivane.Game.Modes.Online;

/// <summary>Lays the table of the rematch; with its HUD the laser line's uses are new, too.</summary>
public sealed class StatePlayAgain(Game game) : OnlinePlayAgain(game);
