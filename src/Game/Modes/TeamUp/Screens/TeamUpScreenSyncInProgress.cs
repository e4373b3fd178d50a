namespace Strivane.Game.Modes.TeamUp;

/// <summary>The match is asked for anew.</summary>
public sealed class TeamUpScreenSyncInProgress(TeamUpGame game) : SyncScreen(game);
