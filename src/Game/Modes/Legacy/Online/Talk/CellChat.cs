namespace Strivane.Game.Modes.Legacy;

/// <summary>One preset line of the older match.</summary>
public sealed class CellChat(string name) : ChatOption(name);
