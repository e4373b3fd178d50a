namespace Strivane.Game.Modes.Offline;

/// <summary>The screen during a match on one device.</summary>
public sealed class LocalVsGameRunningScreen(LocalVsGameStateMain mainState) : RunningScreen(mainState);
