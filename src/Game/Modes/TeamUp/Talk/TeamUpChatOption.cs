namespace Strivane.Game.Modes.TeamUp;

/// <summary>One preset line for the table of four.</summary>
public sealed class TeamUpChatOption(string name) : ChatOption(name);
