namespace Strivane.Game.Modes.Online;

/// <summary>Lays the table by the join record that has come over the app-wide line.</summary>
public sealed class StateLoading(Game game) : OnlineLoading(game);
