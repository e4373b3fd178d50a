namespace Strivane.Game;

/// <summary>What a line of the network overlay tells.</summary>
public enum NetworkDebugType { None, Socket, Internet, Ping }
