using System.Numerics;

namespace Strivane.Game.Modes.Practice;

/// <summary>
/// Moves the editor's pucks by hand: it lifts them from the board or from the tray, and shows where they can't lie. It covers the board.
/// </summary>
public sealed partial class SBPuckPlacement : Node
{
    const float TapTime = 0.3f, FlightTime = 0.24f, DropTime = 0.08f, InPile = 2, OpenBin = 1.12f, Margin = 30, Tremor = 0.004f;

    readonly SBGameStateMain mainState;
    readonly Node trash;
    readonly SBPuckGrip[] grips;
    Held? held;

    public SBPuckPlacement(SBGameStateMain mainState, Node trash) : base("PuckPlacement")
    {
        this.mainState = mainState;
        this.trash = trash;
        Touchable = true;
        var pucks = mainState.Match.Engine.entityManager.listEntity.OfType<Coin>();
        grips = [.. pucks.Select(puck => Add(new SBPuckGrip(this, puck)))];
    }

    /// <summary>The board or the puck in the hand has changed.</summary>
    public Signal Changed { get; } = new();

    /// <summary>An empty pile was pressed.</summary>
    public Signal<CarromItemTag> Exhausted { get; } = new();

    public bool IsDragging => held != null;

    BoardView Board => mainState.Board;
    SandboxBoard Pucks => mainState.Pucks;
    Node Top => mainState.hudHandler.Table.Top;
    SBFTUEStateRunning? Tutorial => mainState.FtueStateRunning;

    /// <summary>How many pucks of a colour the player has in all.</summary>
    public int Owned(CarromItemTag colour) => (mainState.UsesStock ? SandboxAPI.Instance.Available : mainState.Match.Goal).Of(colour);

    /// <summary>Those that are neither on the board nor in the hand.</summary>
    public int Left(CarromItemTag colour)
    {
        var inHand = held?.Pile?.Colour == colour ? 1 : 0;
        return Math.Max(0, Owned(colour) - Pucks.GetPlacedPucksCount(colour) - inHand);
    }

    public void GrabPuck(SBPuckDragHandler pile, Touch touch)
    {
        ReturnFromKeys();
        if (held != null || Tutorial?.MayTake(pile.Colour) == false) return;
        if (Left(pile.Colour) == 0) Exhausted.Raise(pile.Colour);
        else Take(new(touch, pile.Colour, Vector2.Zero, Sprite(pile.Colour, touch.Position), pile, null));
    }

    /// <summary>Makes an edit, and lets every puck that it concerns glide: over the board, from its pile or back to it.</summary>
    public void Glide(Action edit)
    {
        var before = Pucks.Placed.ToDictionary(static puck => puck, Where);
        edit();
        foreach (var puck in Pucks.Placed.Union(before.Keys))
        {
            var wasLaid = before.TryGetValue(puck, out var from);
            if (wasLaid && from == Where(puck)) continue;
            var sprite = Sprite(puck.tag, wasLaid ? from : PileOf(puck.tag));
            Board.ViewOf(puck).StandIn = sprite;
            sprite.Scale = wasLaid ? 1 : InPile;
            sprite.Land(Where(puck), puck.isActive ? 1 : InPile, FlightTime, puck.isActive && !wasLaid ? Knock : null);
        }
        Changed.Raise();
    }

    internal void Lift(Coin puck, Touch touch)
    {
        ReturnFromKeys();
        if (held != null || !MayLift(puck)) return;
        Take(new(touch, puck.tag, Where(puck) - touch.Position, Sprite(puck.tag, Where(puck)), null, puck));
        Tutorial?.FTUEActionPerformed(FTUEAction.SelectPlacedPuck);
    }

    internal bool MayLift(Coin puck) => Tutorial?.IsSelectedPuckValid(puck.tag) != false;

    protected override void OnFrame(float time)
    {
        foreach (var grip in grips) grip.Follow(Board);
        var hand = held;
        if (hand == null) return;
        hand.Seconds += time;
        Follow(hand);
        if (hand.Touch == null) FollowKeys(hand);
        else if (hand.Touch.Phase == TouchPhase.Ended) Drop(hand);
        else if (hand.Touch.Phase == TouchPhase.Cancelled || App.Input.Count > 1 || !mainState.Editor.Active) Return(hand);
    }

    protected override void OnHide()
    {
        if (held != null) Return(held);
    }

    static void Knock() => BoardSounds.Play(SoundClips.PuckHitBoard, 0.2f);

    static bool IsNear(Node node, Vector2 point)
    {
        var off = Vector2.Abs(node.ToLocal(point));
        return off.X < node.Width / 2 + Margin && off.Y < node.Height / 2 + Margin;
    }

    Vector2 ToCanvas(Vec2 spot) => Board.ToCanvas(Board.ToView(spot));
    Vector2 PileOf(CarromItemTag colour) => Array.Find(mainState.Editor.Piles, pile => pile.Colour == colour)!.ToCanvas(Vector2.Zero);
    Vector2 Where(Coin puck) => puck.isActive ? ToCanvas(puck.ipos) : PileOf(puck.tag);

    DragSprite Sprite(CarromItemTag colour, Vector2 at)
    {
        var sprite = Top.Add(new DragSprite(Board.Look.Of(colour), 2 * BoardMeasures.PuckRadius * Board.Unit));
        sprite.Stand(at);
        return sprite;
    }

    void Take(Held hand)
    {
        if (hand.Puck is { } puck) Board.ViewOf(puck).StandIn = hand.Sprite;
        else hand.Sprite.Scale = InPile;
        hand.Sprite.Rise();
        held = hand;
        Follow(hand);
        Changed.Raise();
    }

    // The puck is shown where it would lie if it were dropped now.
    void Follow(Held hand)
    {
        hand.At = hand.Touch == null ? ToCanvas(hand.Carried) : hand.Touch.Position + hand.Offset;
        var wanted = Board.ToWorld(hand.At);
        var isOverTrash = IsOverTrash(hand);
        hand.Spot = FreeSpotAt(wanted, hand.Puck);
        var touches = hand.Spot != null && !Pucks.IsPuckPositionValid(wanted, hand.Puck);
        if (touches && !hand.Touches) BoardSounds.Play(SoundClips.PuckHitPuck, 0.05f);
        hand.Touches = touches;
        hand.Sprite.Stand(hand.Spot is { } free ? ToCanvas(free) : hand.At);
        hand.Sprite.Fits = Fits(hand, isOverTrash);
        trash.Scale = isOverTrash ? OpenBin : 1;
    }

    Vec2? FreeSpotAt(Vec2 wanted, Coin? puck)
    {
        var spot = Pucks.Slide(wanted, puck);
        if (spot == null || Tutorial == null) return spot;
        return Tutorial.IsSpawnLocationValid(spot.Value) ? spot : null;
    }

    // Null far from the board, where there is nothing to say about the place.
    bool? Fits(Held hand, bool isOverTrash)
    {
        if (isOverTrash || hand.Spot != null) return true;
        return IsNear(Board, hand.At) ? false : null;
    }

    bool IsOverTrash(Held hand) => hand.Puck != null && Tutorial?.MayTrash != false && IsNear(trash, hand.At);

    bool IsTap(Held hand) => hand is { Pile: { } pile, Seconds: <= TapTime } && Tutorial == null && IsNear(pile, hand.At);

    void Drop(Held hand)
    {
        if (IsOverTrash(hand)) Trash(hand);
        else if (hand.Puck == null) DropNew(hand);
        else DropMoved(hand, hand.Puck);
    }

    void DropNew(Held hand)
    {
        var before = Pucks.Placed.ToArray();
        var isTap = IsTap(hand);
        if (isTap ? Pucks.SpawnPuckDirectly(hand.Colour) : SpawnAtSpot(hand))
        {
            GameManager.Instance.firebaseManager.FireSandboxAddPuck((int)hand.Colour, mainState.IsSmall);
            Laid(hand, Pucks.Placed.Except(before).Single(), isTap ? FlightTime : DropTime);
        }
        else Return(hand);
    }

    bool SpawnAtSpot(Held hand) => hand.Spot is { } spot && Pucks.SpawnPuck(hand.Colour, spot);

    // A puck that was touched, but hardly moved, goes back: that is no edit.
    void DropMoved(Held hand, Coin puck)
    {
        var isMoved = hand.Spot is { } to && Vec2.Distance(to, puck.ipos) > Tremor && Pucks.Move(puck, to);
        if (isMoved) Laid(hand, puck, DropTime);
        else Return(hand);
    }

    void Laid(Held hand, Coin puck, float seconds)
    {
        Board.ViewOf(puck).StandIn = hand.Sprite;
        hand.Sprite.Land(Where(puck), scale: 1, seconds, Knock);
        LetGo();
        Tutorial?.FTUEActionPerformed(FTUEAction.DragPuckAndSpawn);
    }

    void Trash(Held hand)
    {
        Pucks.Trash(hand.Puck!);
        mainState.inGameAnalytics.FireSized(FirebaseConstants.keySandboxDelete);
        BoardSounds.Play(SoundClips.PuckPocket, 0.4f);
        hand.Sprite.Land(trash.ToCanvas(Vector2.Zero), scale: 0, FlightTime, () => trash.ScaleTo(OpenBin, 1, FlightTime, Ease.OutBack));
        LetGo();
        Tutorial?.FTUEActionPerformed(FTUEAction.TrashPuck);
    }

    void Return(Held hand)
    {
        if (hand.Puck is { } puck) hand.Sprite.Land(Where(puck), scale: 1, FlightTime, Knock);
        else hand.Sprite.Land(PileOf(hand.Colour), InPile, FlightTime);
        LetGo();
    }

    void LetGo()
    {
        held = null;
        trash.Scale = 1;
        Changed.Raise();
    }

    /// <summary>A puck in the hand, from a pile or from the board. It keeps its offset, so it doesn't jump under the finger.</summary>
    sealed record Held(Touch? Touch, CarromItemTag Colour, Vector2 Offset, DragSprite Sprite, SBPuckDragHandler? Pile, Coin? Puck)
    {
        public float Seconds { get; set; }

        /// <summary>Where it is held over the canvas.</summary>
        public Vector2 At { get; set; }

        /// <summary>Without a finger, the control whose keys carry it.</summary>
        public Node? Grip { get; init; }

        /// <summary>Where the keys have carried it on the board.</summary>
        public Vec2 Carried { get; set; }

        /// <summary>Where it would lie if it were let go now.</summary>
        public Vec2? Spot { get; set; }

        /// <summary>It is being pushed against something.</summary>
        public bool Touches { get; set; }
    }
}
