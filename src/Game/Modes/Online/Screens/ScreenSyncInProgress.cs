namespace Strivane.Game.Modes.Online;

/// <summary>The match is asked for anew.</summary>
public sealed class ScreenSyncInProgress(Game game) : SyncScreen(game);
