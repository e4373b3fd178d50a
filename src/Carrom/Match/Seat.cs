namespace Strivane.Carrom;

/// <summary>Who plays at a seat.</summary>
/// <param name="Computer">The level of the computer that plays there; null for a person.</param>
public sealed record Seat(string Name, AiLevel? Computer = null);
