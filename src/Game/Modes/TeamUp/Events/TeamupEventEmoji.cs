namespace Strivane.Game.Modes.TeamUp;

/// <summary>The name under which two show their emojis; at a table of four they come with the lines.</summary>
public sealed class TeamupEventEmoji(EventSocket? socket) : EventEmoji(socket);
