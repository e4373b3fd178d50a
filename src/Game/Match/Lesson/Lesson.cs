namespace Strivane.Game;

/// <summary>What the teacher says, and at which of the three stages.</summary>
public sealed record Lesson(int Stage, string Heading, string More)
{
    public static readonly Lesson
        Turn = new(0, "_TUTORIAL MSG 1", "_Hold the white knob and drag it round."),
        Slide = new(1, "_TUTORIAL MSG 2", "_Drag the knob below the board."),
        SlideFurther = Slide with { More = "_All the way to the end, then let go." },
        Shoot = new(2, "_TUTORIAL MSG 3", "_Let go when the pocket lights up."),
        ShootAgain = new(2, "_TUTORIAL MSG 4", "_Pull back to the ring until the pocket lights up."),
        Done = new(3, "_What a shot!", "_That is all there is to it.");
}
