using System.Numerics;
using SkiaSharp;

namespace Strivane.Game.Modes.Practice;

/// <summary>What a step of the sandbox's tutorial shows: a veil with holes, its words, and a hand that makes the gesture.</summary>
public sealed class SBFTUEUIHandler : Button
{
    const float Margin = 10, Corner = 44, GestureTime = 1.6f;

    readonly SBGameStateMain stateMain;
    readonly Node skipPlace, words;
    readonly Image hand;
    SBFTUEStep? step;
    SKRect[] holes = [];
    float time;

    public SBFTUEUIHandler(SBGameStateMain stateMain) : base("SBFTUEUIHandler")
    {
        (this.stateMain, Layer, Silent) = (stateMain, 2, true);
        skipPlace = stateMain.hudHandler.Table.Put(new Node("SkipPlace"), SandboxSpots.Skip);
        Add(words = new Node("Words") { TakesTouches = false, Place = Place.At(0, 0, 900, 140) });
        Add(hand = new Image("Hand") { Picture = "hand", TakesTouches = false, Active = false, Place = Place.At(0, 0, 150, 150) });
        Add(SkipButton = new QuietButton("BtnSkip", "_Skip"));
    }

    public Button SkipButton { get; }

    BoardView Board => stateMain.Board;

    public void Show(SBFTUEStep? next)
    {
        (step, time, Touchable) = (next, 0, next is null or { State: SBFTUEState.TapAnywhere });
        words.DestroyChildren();
        Redraw();
        if (next == null) return;
        words.Add(new SpeechBubble(next.Text, Tail.None, widest: 860)).PopIn(0.2f);
        if (next.State != SBFTUEState.TapAnywhere) return;
        words.Add(new Label("TapAnywhere", "_Tap anywhere to go on") { Style = Letter.Row.Centered, Color = Palette.Ivory, Place = Place.At(0, -120, 900, 50) });
    }

    // The window may change its shape meanwhile, so everything follows the table.
    protected override void OnFrame(float frameTime)
    {
        time += frameTime;
        var (skip, top) = (Middle(skipPlace), At(new(0, step?.State == SBFTUEState.TapAnywhere ? 0.6f : 5.6f)));
        SkipButton.Place = Place.At(skip.X, skip.Y, skipPlace.Width, skipPlace.Height);
        (words.X, words.Y) = (top.X, top.Y);
        SKRect[] lit = step == null ? [] : [.. (step.Colour == null ? step.Lit : [Board, .. step.Lit]).Select(Hole)];
        if (!lit.SequenceEqual(holes)) Change(ref holes, lit);
        MoveHand();
    }

    protected override void Draw(Painter painter)
    {
        if (step == null || holes.Length == 0) return;
        using var veil = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        veil.AddRect(new(0, 0, Width, Height));
        foreach (var hole in holes) veil.AddRoundRect(hole, Corner, Corner);
        using var shape = veil.Detach();
        painter.Shape(shape, Palette.Veil.Fade(0.7f));
        foreach (var hole in holes.TakeLast(step.Lit.Length)) painter.Frame(hole, Corner, 4, Palette.TealLine);
        if (step.Target is not { } target) return;
        var (at, radius) = (At(target), SBFTUEStateRunning.Tolerance * Board.Unit);
        painter.Disc(new(Width / 2 + at.X, Height / 2 - at.Y), radius, Palette.TealLine.Fade(0.35f));
        painter.Ring(new(Width / 2 + at.X, Height / 2 - at.Y), radius, 5, Palette.Teal);
    }

    // From the pile or the puck to the ring or the bin; where there is only one thing, it taps that.
    void MoveHand()
    {
        hand.Active = step is { State: not SBFTUEState.PocketPuck } && !stateMain.Editor.Placement.IsDragging;
        if (!hand.Active) return;
        var puck = stateMain.Pucks.Placed.FirstOrDefault(puck => puck.tag == step!.Colour);
        var from = puck != null ? At(puck.ipos) : Middle(step!.Lit[^1]);
        var to = step!.Target is { } target ? At(target) : step.Lit is [.., var last] ? Middle(last) : from;
        var along = Math.Clamp(time % GestureTime / GestureTime * 1.4f - 0.15f, 0, 1);
        var tip = Vector2.Lerp(from, to, along * along * (3 - 2 * along));
        (hand.X, hand.Y, hand.Scale) = (tip.X + 44, tip.Y - 70, 1 + 0.05f * MathF.Sin(time * 6));
    }

    Vector2 At(Vec2 point) => ToLocal(Board.ToCanvas(Board.ToView(point)));
    Vector2 Middle(Node node) => ToLocal(node.ToCanvas(Vector2.Zero));

    // Neighbours' holes must not meet: where two overlap, the veil would be back.
    SKRect Hole(Node node)
    {
        var (at, width, height) = (Middle(node), node.Width + Margin * 0.6f, node.Height + Margin);
        return SKRect.Create(Width / 2 + at.X - width / 2, Height / 2 - at.Y - height / 2, width, height);
    }
}
