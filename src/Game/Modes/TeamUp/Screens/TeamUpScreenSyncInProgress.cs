namespace Strivane.Game.Modes.TeamUp;

/// <summary>Shown while the match is fetched from the server again.</summary>
public sealed class TeamUpScreenSyncInProgress(TeamUpGame game) : SyncScreen(game);
