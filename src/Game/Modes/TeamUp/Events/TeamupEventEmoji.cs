namespace Strivane.Game.Modes.TeamUp;

/// <summary>The event that brings the emojis of one against one. At a table of four they come by the event of the lines.</summary>
public sealed class TeamupEventEmoji(EventSocket? socket) : EventEmoji(socket);
