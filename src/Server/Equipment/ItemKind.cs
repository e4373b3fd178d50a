namespace Strivane.Server;

/// <summary>The kinds of equipment, by their numbers on the wire.</summary>
public enum ItemKind { Puck, Frame, Striker, Avatar, Emoji, Trail }
