namespace Strivane.Game;

/// <summary>What the sandbox sells: one puck, or all that are missing.</summary>
public enum PuckPackType { WHITE, BLACK, QUEEN, COMBO }
