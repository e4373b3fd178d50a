using System.Numerics;

namespace Strivane.Game;

/// <summary>The hand that shows a move over and over: it appears, presses, moves, lifts and rests.</summary>
public sealed class LessonHand : Image
{
    const float Size = 220, Appears = 0.35f, Presses = 0.25f, Moves = 0.9f, Holds = 0.3f, Lifts = 0.25f, Rests = 0.5f;
    const float Starts = Appears + Presses, Ends = Starts + Moves + Holds;

    readonly MatchTable table;
    Func<float, Vector2>? way;
    float time;
    bool isLow;

    public LessonHand(MatchTable table) : base("Hand")
    {
        this.table = table;
        Active = false;
        Place = Place.At(0, 0, Size, Size).Around(0.3f, 0.72f);
    }

    /// <param name="way">Where on the canvas the fingertip is, from 0 to 1.</param>
    /// <param name="isLow">On the wide table the window ends just below: there the hand comes from the side.</param>
    public void Play(Func<float, Vector2> way, bool isLow = false)
    {
        this.way = way;
        this.isLow = isLow;
        time = 0;
        Alpha = 0;
        Active = true;
    }

    public void Rest() => Active = false;

    protected override void OnFrame(float frameTime)
    {
        time = (time + frameTime) % (Ends + Lifts + Rests);
        Picture = time is >= Appears and < Ends ? "hand-press" : "hand";
        Alpha = Math.Min(time / Lifts, 1 - (time - Ends) / Lifts);
        Rotation = isLow && table.IsWide ? 55 : 0;
        CanvasPosition = way!(Ease.InOutQuad(Math.Clamp((time - Starts) / Moves, 0, 1)));
    }
}
