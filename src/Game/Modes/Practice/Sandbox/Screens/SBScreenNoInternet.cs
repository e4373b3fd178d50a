namespace Strivane.Game.Modes.Practice;

/// <summary>Keeps the player from playing on while pocketed pucks can't be reported. The scene's watch closes it.</summary>
public sealed class SBScreenNoInternet(SBGameStateMain mainState) : NoInternetScreen(mainState);
