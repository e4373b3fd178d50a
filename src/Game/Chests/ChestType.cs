namespace Strivane.Game;

/// <summary>The chests that a match or a goal can grant.</summary>
public enum ChestType { BRONZE, SILVER, GOLD, HANDCRAFTED = 4, CRYSTAL, PLATINUM, DIAMOND }

public enum ChestState { READY, LOCKED, HATCHING, OPENED }
