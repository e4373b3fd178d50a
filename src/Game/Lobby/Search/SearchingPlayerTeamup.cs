namespace Strivane.Game;

/// <summary>The search of the teams. Without team-up no way leads here.</summary>
public sealed class SearchingPlayerTeamup() : Node("TeamupMode");
