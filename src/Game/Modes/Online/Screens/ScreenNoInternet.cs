namespace Strivane.Game.Modes.Online;

/// <summary>Shown while the app-wide line is lost.</summary>
public sealed class ScreenNoInternet(Game game) : NoInternetScreen(game);
