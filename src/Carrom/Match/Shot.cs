namespace Strivane.Carrom;

/// <summary>A shot as a player hands it in.</summary>
/// <param name="Shooter">The player's own seat, also when he plays for his mate.</param>
/// <param name="Spot">Where the striker stands.</param>
public readonly record struct Shot(int Shooter, Vec2 Spot, Vec2 Velocity);
