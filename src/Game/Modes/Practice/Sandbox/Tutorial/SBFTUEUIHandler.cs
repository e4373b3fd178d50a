/*
 * Lays the tutorial's overlay over the table and decides whether taps reach what lies below. Show
 * swaps the content once for each hint and restarts the clock; OnFrame then places the words, the
 * skip button and the hand anew, and Draw paints the target ring. They all read step, which is
 * null between hints. At and Middle turn board points and nodes into this overlay's own
 * coordinates, with the origin in the middle and y upwards.
 */
using System.Numerics;

namespace Strivane.Game.Modes.Practice;

/// <summary>What a step of the sandbox's tutorial shows: a veil with holes, its words, and a hand that makes the gesture.</summary>
public sealed class SBFTUEUIHandler : Button
{
    const float GestureTime = 1.6f;

    readonly SBGameStateMain stateMain;
    readonly Node skipPlace, words, keys;
    readonly SBFTUEDarkBG darkBG;
    readonly Image hand;
    SBFTUEStep? step;
    float time;

    public SBFTUEUIHandler(SBGameStateMain stateMain) : base("SBFTUEUIHandler")
    {
        this.stateMain = stateMain;
        Layer = 2;
        Silent = IsMain = true;
        // Only marks the spot in the table's layout. The button itself is a child of this overlay,
        // and OnFrame copies the marker's position and size to it.
        skipPlace = stateMain.hudHandler.Table.Put(new Node("SkipPlace"), SandboxSpots.Skip);
        Add(darkBG = new SBFTUEDarkBG());
        Add(words = new Node("Words") { TakesTouches = false, Place = Place.At(0, 0, 900, 140) });
        Add(keys = new Node("Keys") { TakesTouches = false, Place = Place.At(0, 0, 900, 140) });
        Add(hand = new Image("Hand") { Picture = "hand", TakesTouches = false, Active = false, Place = Place.At(0, 0, 150, 150) });
        Add(SkipButton = new QuietButton("BtnSkip", "_Skip"));
    }

    public Button SkipButton { get; }

    BoardView Board => stateMain.Board;

    public void Show(SBFTUEStep? next)
    {
        step = next;
        time = 0;
        // With no hint, or a tour hint, the overlay takes the taps itself. For the other hints it
        // must let them through, or the player couldn't reach the pucks and controls.
        Touchable = next is null or { EndsBy: FTUEAction.TapAnywhere };
        words.DestroyChildren();
        keys.DestroyChildren();
        // The board is lit only for hints about a puck, which are those with a Colour; the tour
        // and Play light just their controls.
        darkBG.Light(next?.Colour == null ? null : Board, next?.Lit ?? []);
        Redraw();
        if (next == null) return;
        foreach (var control in next.Lit) AddHeartbeatEffect(control);
        words.Add(new SpeechBubble(next.Text, Tail.None, widest: 860)).PopIn(0.2f);
        if (next.EndsBy != FTUEAction.TapAnywhere) return;
        words.Add(new Label("TapAnywhere", "_Tap anywhere to go on")
        {
            Style = Letter.Row.Centered,
            Color = Palette.Ivory,
            Place = Place.At(0, -120, 900, 50),
        });
    }

    /// <summary>Tells whoever has no mouse what the keys do, at the board's lower edge.</summary>
    public void ShowKeys(string text)
    {
        // Show clears this text too, so it has to be set again after each new hint.
        keys.DestroyChildren();
        keys.Add(new SpeechBubble(text, Tail.None, widest: 760)).PopIn(0.2f);
    }

    // The window may change its shape meanwhile, so everything is placed anew in each frame.
    protected override void OnFrame(float frameTime)
    {
        time += frameTime;
        var skip = Middle(skipPlace);
        var top = At(new(0, step?.EndsBy == FTUEAction.TapAnywhere ? 0.6f : 5.6f));
        SkipButton.Place = Place.At(skip.X, skip.Y, skipPlace.Width, skipPlace.Height);
        words.X = top.X;
        words.Y = top.Y;
        var foot = At(new(0, -5.6f));
        keys.X = foot.X;
        keys.Y = foot.Y;
        keys.Active = stateMain.Editor.Placement.IsDragging;
        words.Active = !stateMain.hudHandler.ShowsMessage;
        MoveHand();
    }

    protected override void Draw(Painter painter)
    {
        if (step?.Target is not { } target) return;
        var at = At(target);
        // The same Tolerance decides in IsSpawnLocationValid, so the ring shows just the area
        // where a puck is accepted.
        var radius = SBFTUEStateRunning.Tolerance * Board.Unit;
        // The painter counts from the upper left corner with y downwards. On an overlay of 800 by
        // 600, the local point (100, 50) is painted at (500, 250).
        painter.Disc(new(Width / 2 + at.X, Height / 2 - at.Y), radius, Palette.TealLine.Fade(0.35f));
        painter.Ring(new(Width / 2 + at.X, Height / 2 - at.Y), radius, 5, Palette.Teal);
    }

    static void AddHeartbeatEffect(Node control) => control.Add(new Heartbeat(0.04f, beats: 3));

    // The hand moves from the pile or the puck to the ring or the bin. If there is only one of these, it taps that.
    void MoveHand()
    {
        hand.Active = step is { EndsBy: not FTUEAction.Pocket } && !stateMain.Editor.Placement.IsDragging;
        if (!hand.Active) return;
        var puck = stateMain.Pucks.Placed.FirstOrDefault(puck => puck.tag == step!.Colour);
        // A puck already on the board comes before the pile. A hint without Lit, as in MovePuck,
        // needs such a puck, since Lit[^1] throws on an empty array.
        var from = puck != null ? At(puck.ipos) : Middle(step!.Lit[^1]);
        var to = GoalOf(step!) ?? from;
        // The hand rests at both ends of each 1.6 s round: it stays at the start for about 0.17 s,
        // is at 0.55 after 0.8 s, and waits at the goal from about 1.31 s.
        var along = Math.Clamp(time % GestureTime / GestureTime * 1.4f - 0.15f, 0, 1);
        // Eases the start and the stop: 0.25 becomes about 0.16, 0.5 stays 0.5.
        var tip = Vector2.Lerp(from, to, along * along * (3 - 2 * along));
        hand.X = tip.X + 44;
        hand.Y = tip.Y - 70;
        hand.Scale = 1 + 0.05f * MathF.Sin(time * 6);
    }

    Vector2? GoalOf(SBFTUEStep shown)
    {
        // The target comes before the lit control, so a drag from the pile ends in the ring and
        // not on the pile.
        if (shown.Target is { } target) return At(target);
        return shown.Lit.Length > 0 ? Middle(shown.Lit[^1]) : null;
    }

    Vector2 At(Vec2 point) => ToLocal(Board.ToCanvas(Board.ToView(point)));
    Vector2 Middle(Node node) => ToLocal(node.ToCanvas(Vector2.Zero));
}
