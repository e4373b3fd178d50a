namespace Strivane.Carrom;

/// <summary>Makes a steady movement of the few stances that arrive of a shooter elsewhere. It ends exactly on the last one.</summary>
sealed class StanceFollower(Vec2 spot)
{
    // The most that is moved in a second: board units, and degrees.
    const float Speed = 5, TurnSpeed = 250;

    float timeLeft;

    public Stance Shown { get; private set; } = new(spot, default);

    Stance Target { get; set; } = new(spot, default);

    public bool HasArrived => Shown == Target;

    /// <summary>Sets out for a stance, so as to be there in some seconds, or as soon after as the speeds allow.</summary>
    public void Follow(Stance stance, float seconds)
    {
        // Without a length an angle means nothing: an arrow that appears has its angle at once, and one that vanishes keeps it.
        if (stance.Aim.Length == 0) stance = stance with { Aim = new(Shown.Aim.Angle, 0) };
        else if (Shown.Aim.Length == 0) Shown = Shown with { Aim = new(stance.Aim.Angle, 0) };
        Target = stance;
        timeLeft = seconds;
    }

    public void Update(float frameTime)
    {
        var share = frameTime < timeLeft ? frameTime / timeLeft : 1;
        timeLeft -= frameTime;
        var from = Shown.Aim;
        var to = Target.Aim;
        var spot = Shown.Spot.MoveTowards(Target.Spot, Math.Min(Vec2.Distance(Shown.Spot, Target.Spot) * share, Speed * frameTime));
        var angle = Step(from.Angle, to.Angle, MathF.IEEERemainder(to.Angle - from.Angle, 360), share, TurnSpeed * frameTime);
        Shown = new(spot, new(angle, Step(from.Length, to.Length, to.Length - from.Length, share, Speed * frameTime)));
    }

    static float Step(float from, float to, float way, float share, float most) =>
        share == 1 && Math.Abs(way) <= most ? to : from + Math.Clamp(way * share, -most, most);
}
