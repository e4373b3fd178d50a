namespace Strivane.Game.Modes.Online;

/// <summary>The two seats of one against one.</summary>
public sealed class PlayersController(Game game, IEnumerable<Player> seats) : OnlineSeats(game, seats);
