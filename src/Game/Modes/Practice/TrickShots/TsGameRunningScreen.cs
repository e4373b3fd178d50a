namespace Strivane.Game.Modes.Practice;

/// <summary>The screen during a trick shot.</summary>
public sealed class TsGameRunningScreen(TsGameStateMain mainState) : RunningScreen(mainState);
