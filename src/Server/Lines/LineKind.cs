namespace Strivane.Server;

/// <summary>A game has one connection for all things, and a second one while it plays team-up.</summary>
public enum LineKind { Main, TeamUp }
