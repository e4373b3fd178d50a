namespace Strivane.Server;

/// <summary>What a player has of one item: cards towards opening it or its next level, and the videos that he has watched for it.</summary>
public sealed record Holding(bool Owned = false, int Level = 0, int Cards = 0, int Videos = 0);

/// <summary>What came of a gift: whether it opened the item, and how many of its cards were of no use any more.</summary>
public sealed record Granted(Holding Holding, bool Opened, int SpareCards);
