namespace Strivane.Game.Modes.Online;

/// <summary>Lays the table of the join table that the app-wide line has kept.</summary>
public sealed class StateLoading(Game game) : OnlineLoading(game);
