using System.Numerics;
using SkiaSharp;

namespace Strivane.Game.Modes.Practice;

/// <summary>The hand in the editor. It lies over the board, lifts pucks from it or from the tray, and shows where they can't lie.</summary>
public sealed class SBPuckPlacement : Node
{
    const float TapTime = 0.3f, Lift = 1.3f, FlightTime = 0.22f;

    readonly SBGameStateMain mainState;
    readonly Node trash;
    Held? held;

    public SBPuckPlacement(SBGameStateMain mainState, Node trash) : base("PuckPlacement") =>
        (this.mainState, this.trash, Touchable) = (mainState, trash, true);

    /// <summary>The board, or what is in the hand, is another.</summary>
    public Signal Changed { get; } = new();

    /// <summary>A pile was pressed that has nothing left.</summary>
    public Signal<CarromItemTag> Exhausted { get; } = new();

    public bool IsDragging => held != null;

    BoardView Board => mainState.Board;
    SandboxBoard Pucks => mainState.Pucks;
    Node Top => mainState.hudHandler.Table.Top;
    SBFTUEStateRunning? Tutorial => mainState.FtueStateRunning;

    /// <summary>How many pucks of a colour the player has in all.</summary>
    public int Owned(CarromItemTag colour) => (mainState.UsesStock ? SandboxAPI.Instance.Available : mainState.Match.Goal).Of(colour);

    /// <summary>Those that are neither on the board nor in the hand.</summary>
    public int Left(CarromItemTag colour) =>
        Math.Max(0, Owned(colour) - Pucks.GetPlacedPucksCount(colour) - (held?.Pile?.Colour == colour ? 1 : 0));

    public void GrabPuck(SBPuckDragHandler pile, Touch touch)
    {
        if (held != null || Tutorial?.MayTake(pile.Colour) == false) return;
        if (Left(pile.Colour) == 0) Exhausted.Raise(pile.Colour);
        else Take(new(touch, pile.Colour, Vector2.Zero, Sprite(pile.Colour), pile, null));
    }

    protected override void OnPress(Touch touch)
    {
        if (held != null || Pucks.SelectPlacedPuck(Board.ToWorld(touch.Position)) is not { } puck) return;
        if (Tutorial?.IsSelectedPuckValid(puck.tag) == false) return;
        puck.isShown = false;
        Take(new(touch, puck.tag, Board.GetCanvasPosition(puck) - touch.Position, Sprite(puck.tag), null, puck));
        Tutorial?.FTUEActionPerformed(FTUEAction.SelectPlacedPuck);
    }

    protected override void OnFrame(float time)
    {
        if (held is not { } hand) return;
        hand.Seconds += time;
        Follow(hand);
        if (hand.Touch.Phase == TouchPhase.Ended) Drop(hand);
        else if (hand.Touch.Phase == TouchPhase.Cancelled || App.Input.Count > 1 || !mainState.Editor.Active) Return(hand);
    }

    protected override void OnHide()
    {
        if (held != null) Return(held);
    }

    DragSprite Sprite(CarromItemTag colour) => Top.Add(new DragSprite(Board.Look.Of(colour), 2 * BoardMeasures.PuckRadius * Board.Unit));

    void Take(Held hand)
    {
        Follow(held = hand);
        hand.Sprite.ScaleTo(1, Lift, 0.1f);
        Changed.Raise();
    }

    void Follow(Held hand)
    {
        var (at, isOverTrash) = (Top.ToLocal(hand.At), IsOverTrash(hand));
        (hand.Sprite.X, hand.Sprite.Y) = (at.X, at.Y);
        hand.Sprite.Fits = isOverTrash || CanSpawnPuckHere(hand);
        trash.Scale = isOverTrash ? 1.12f : 1;
    }

    bool CanSpawnPuckHere(Held hand) => Board.ToWorld(hand.At) is var spot
        && Pucks.IsPuckPositionValid(spot, hand.Puck) && Tutorial?.IsSpawnLocationValid(spot) != false;

    bool IsOverTrash(Held hand) => hand.Puck != null && Tutorial?.MayTrash != false && IsNear(trash, hand.At, margin: 30);

    static bool IsNear(Node node, Vector2 point, float margin) =>
        Vector2.Abs(node.ToLocal(point)) is var off && off.X < node.Width / 2 + margin && off.Y < node.Height / 2 + margin;

    void Drop(Held hand)
    {
        var spot = Board.ToWorld(hand.At);
        if (IsOverTrash(hand)) Trash(hand);
        else if (CanSpawnPuckHere(hand) && (hand.Puck is { } puck ? Pucks.Move(puck, spot) : Pucks.SpawnPuck(hand.Colour, spot))) Laid(hand);
        else if (IsTap(hand) && Pucks.SpawnPuckDirectly(hand.Colour)) Laid(hand);
        else Return(hand);
    }

    bool IsTap(Held hand) => hand is { Pile: { } pile, Seconds: <= TapTime } && Tutorial == null && IsNear(pile, hand.At, margin: 30);

    void Laid(Held hand)
    {
        if (hand.Puck == null) GameManager.Instance.firebaseManager.FireSandboxAddPuck((int)hand.Colour, mainState.IsSmall);
        Sound_handler.Instance.Play_ClickSound();
        LetGo(hand, hand.At, scale: 1, FlightTime / 3);
        Tutorial?.FTUEActionPerformed(FTUEAction.DragPuckAndSpawn);
    }

    void Trash(Held hand)
    {
        Pucks.Trash(hand.Puck!);
        SBGameStateMain.Report(string.Format(FirebaseConstants.keySandboxDelete, mainState.Size));
        LetGo(hand, trash.ToCanvas(Vector2.Zero), scale: 0, FlightTime);
        Tutorial?.FTUEActionPerformed(FTUEAction.TrashPuck);
    }

    void Return(Held hand)
    {
        hand.Puck?.isShown = hand.Puck.isActive;
        LetGo(hand, hand.Puck is { } puck ? Board.GetCanvasPosition(puck) : hand.Pile!.ToCanvas(Vector2.Zero), scale: 1, FlightTime);
    }

    void LetGo(Held hand, Vector2 goal, float scale, float seconds)
    {
        var to = Top.ToLocal(goal);
        (held, hand.Sprite.Fits, trash.Scale) = (null, null, 1);
        hand.Sprite.ScaleTo(scale, seconds);
        hand.Sprite.MoveTo(to.X, to.Y, seconds, Ease.OutCubic).Then(hand.Sprite.Destroy);
        Changed.Raise();
    }

    /// <summary>A puck in the hand, from a pile or from the board. It keeps its offset, so it doesn't jump under the finger.</summary>
    sealed record Held(Touch Touch, CarromItemTag Colour, Vector2 Offset, DragSprite Sprite, SBPuckDragHandler? Pile, Coin? Puck)
    {
        public float Seconds { get; set; }
        public Vector2 At => Touch.Position + Offset;
    }

    /// <summary>Its picture, in a ring that is green where it can lie and red where it can't.</summary>
    sealed class DragSprite : Node
    {
        public DragSprite(string picture, float size) : base("DragSprite")
        {
            (Layer, TakesTouches, Place) = (3, false, Place.At(0, 0, 1.9f * size, 1.9f * size));
            Add(new Image("Shadow") { Picture = "puck-shadow", Place = Place.At(0.14f * size, -0.24f * size, 1.25f * size, 1.25f * size) });
            Add(new Image("Puck") { Picture = picture, Place = Place.At(0, 0, size, size) });
        }

        public bool? Fits { get; set => Change(ref field, value); }

        protected override void Draw(Painter painter)
        {
            if (Fits is not { } fits) return;
            var (middle, color) = (new SKPoint(Width / 2, Height / 2), fits ? Palette.Teal : Palette.Ruby);
            painter.Disc(middle, Width / 2, color.Fade(0.35f));
            painter.Ring(middle, Width / 2, 3, fits ? Palette.TealLine : Palette.RubyLine);
        }
    }
}
