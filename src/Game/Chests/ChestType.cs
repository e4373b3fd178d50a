namespace Strivane.Game;

/// <summary>The chests that a match can grant.</summary>
public enum ChestType { BRONZE, SILVER, GOLD, HANDCRAFTED, CRYSTAL, PLATINUM, DIAMOND }
