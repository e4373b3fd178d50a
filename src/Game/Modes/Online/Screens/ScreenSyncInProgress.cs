namespace Strivane.Game.Modes.Online;

/// <summary>Shown while the match is fetched from the server again.</summary>
public sealed class ScreenSyncInProgress(Game game) : SyncScreen(game);
