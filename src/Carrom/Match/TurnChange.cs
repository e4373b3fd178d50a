namespace Strivane.Carrom;

/// <summary>The way of the striker to its next shot.</summary>
/// <param name="Seat">From whose baseline is shot next.</param>
/// <param name="Previous">Who shot last; null before the break.</param>
/// <param name="From">Where the striker came to rest.</param>
/// <param name="Delay">Seconds before it sets out: a banner is read first.</param>
/// <param name="Duration">Seconds on the way.</param>
public readonly record struct TurnChange(int Seat, int? Previous, Vec2 From, float Delay, float Duration)
{
    /// <summary>The usual <see cref="Duration"/>, and the <see cref="Delay"/> after a banner.</summary>
    public const float GlideTime = 0.5f, BannerDelay = 2;

    /// <summary>Whose striker it is: the seat's own, or that of the mate who plays for it.</summary>
    public int Shooter { get; init; } = Seat;
}
