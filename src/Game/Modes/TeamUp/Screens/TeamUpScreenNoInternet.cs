namespace Strivane.Game.Modes.TeamUp;

/// <summary>The second line is lost.</summary>
public sealed class TeamUpScreenNoInternet(TeamUpGame game) : NoInternetScreen(game);
