namespace Strivane.Game.Modes.Practice;

/// <summary>The moments of one board in the sandbox.</summary>
public sealed class SBInGameEvents : PracticeEvents;
