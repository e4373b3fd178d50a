namespace Strivane.Game.Modes.Practice;

/// <summary>The moments of one try at a trick shot.</summary>
public sealed class TsInGameEvents : PracticeEvents;
