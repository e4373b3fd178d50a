namespace Strivane.Game.Modes.TeamUp;

/// <summary>Shown while the second line is lost.</summary>
public sealed class TeamUpScreenNoInternet(TeamUpGame game) : NoInternetScreen(game);
