namespace Strivane.Game.Modes.Legacy;

/// <summary>A puck, and the shot that was found for it.</summary>
public sealed record SelectedCoins(LegacyCoin coin, StrikerShotData data);
