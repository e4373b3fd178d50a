namespace Strivane.Game.Modes.Online;

/// <summary>Lays the table of the rematch. The HUD is made anew, so the laser line can be used as often as before.</summary>
public sealed class StatePlayAgain(Game game) : OnlinePlayAgain(game);
