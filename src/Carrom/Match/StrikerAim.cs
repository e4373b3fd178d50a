namespace Strivane.Carrom;

/// <summary>An aim as its arrow shows it.</summary>
/// <param name="Angle">Degrees clockwise from the board's right.</param>
/// <param name="Length">How far the striker is pulled; 0 shows nothing.</param>
public readonly record struct StrikerAim(float Angle, float Length);
