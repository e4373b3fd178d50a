namespace Strivane.Game.Modes.Online;

/// <summary>The app-wide line is lost.</summary>
public sealed class ScreenNoInternet(Game game) : NoInternetScreen(game);
