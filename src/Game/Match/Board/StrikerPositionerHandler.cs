namespace Strivane.Game;

/// <summary>The sliders that move the striker along its baseline: one for each edge that has a seat. The one at turn is awake.</summary>
public sealed partial class StrikerPositionerHandler : Node
{
    readonly BoardView board;
    readonly PlacementSlider[] sliders;
    PlacementSlider? current;
    int currIndex = -1;
    bool held;

    internal StrikerPositionerHandler(BoardView board) : base("StrikerPositionerHandler")
    {
        this.board = board;
        sliders = [.. Enum.GetValues<Edge>().Take(board.Engine.numberOfPlayers).Select(NewSlider)];
        foreach (var slider in sliders)
        {
            slider.Interactable = false;
            slider.Changed.Add(this, OnValueChanged);
        }

        PlacementSlider NewSlider(Edge edge) => new("Slider" + (int)edge, board.Look.Striker(0))
        {
            Value = 0.5f,
            Rotation = edge is Edge.Right or Edge.Left ? 90 : 0,
        };
    }

    /// <summary>The baseline of the seat at turn has no free spot.</summary>
    public Signal onNoPositionFoundOnStrip { get; } = new();

    /// <summary>The slider's value, and 0 for a press, 1 for a change, 2 for a release.</summary>
    public Signal<float, int> onStrikerPosOnSliderUpdated { get; } = new();

    /// <summary>
    /// The slider at an edge; the scene puts it there, and those of the sides stand upright. The one at the bottom is the own, whatever
    /// the seat. Until a person at this device may place the striker from that edge, it stands there empty.
    /// </summary>
    public PlacementSlider SliderAt(Edge edge) => sliders[Math.Min((int)edge, sliders.Length - 1)];

    public PlacementSlider GetSlider(int seat) => SliderAt(board.EdgeOf(Math.Clamp(seat, 0, sliders.Length - 1)));

    public PlacementSlider? GetCurrentSlider() => current;

    // Another's striker is moved by the match alone.
    bool IsOwnTurn => board.Aim.IsActivated && currIndex >= 0 && board.Engine.turnHandler.allowStrikerInteractionForTurnNo == currIndex;

    /// <summary>Moves the striker off the pucks that it overlaps, and the knob with it.</summary>
    public void ResolveOverlaps()
    {
        if (!IsOwnTurn) return;
        board.Engine.ResolveOverlapingOnStrip(out var factor);
        if (factor < 0) onNoPositionFoundOnStrip.Raise();
        current?.Set(Along(Math.Max(0, factor)), quietly: true);
    }

    /// <summary>Wakes the slider of the seat at turn, if it belongs to a player at this device.</summary>
    public void Show()
    {
        FollowTurn();
        if (!IsOwnTurn || board.Aim.IsPulling) return;
        var engine = board.Engine;
        var place = engine.GetBoardConfig().GetBoundFactorOfStriker(currIndex, engine.turnHandler.currentStriker.ipos);
        current!.Set(Along(place), quietly: true);
        current.Striker = board.StrikerView.Picture;
        current.Interactable = true;
    }

    public void Hide()
    {
        foreach (var slider in sliders) slider.Interactable = false;
    }

    protected override void OnWake()
    {
        board.Aim.onPointerDown.Add(this, Hide);
        board.Aim.onPointerUp.Add(this, Show);
        board.Aim.onActivate.Add(this, Show);
        board.Aim.onDeActivate.Add(this, Hide);
        board.Engine.eventData.openPowerUpPanel += OpenPowerUpPanel;
        board.Engine.eventData.closePowerUpPanel += ClosePowerUpPanel;
    }

    protected override void OnDestroy()
    {
        board.Engine.eventData.openPowerUpPanel -= OpenPowerUpPanel;
        board.Engine.eventData.closePowerUpPanel -= ClosePowerUpPanel;
    }

    protected override void OnFrame(float time)
    {
        FollowTurn();
        FollowHold(App.Time < stepsEnd);
    }

    /// <summary>While the striker is being moved it may lie over pucks; then it makes room for them.</summary>
    void FollowHold(bool isMoving = false)
    {
        var slider = GetCurrentSlider();
        if (slider == null) return;
        IsByKeys &= !slider.Held;
        if ((slider.Held || isMoving) == held) return;
        held = !held;
        board.Engine.currInputType = held ? UserInputType.StrikerPostion : UserInputType.None;
        if (held) board.HighLighter.NormalScaled();
        else
        {
            board.HighLighter.PressedScaled();
            ResolveOverlaps();
        }
        onStrikerPosOnSliderUpdated.Raise(slider.Value, held ? 0 : 2);
    }

    void FollowTurn()
    {
        var engine = board.Engine;
        var turn = engine.GetCurrentState() == EngineState.WaitingForUserInput ? engine.turnHandler.currentTurn : -1;
        var slider = turn < 0 ? null : GetSlider(turn);
        if (turn == currIndex && slider == current) return;
        Hide();
        currIndex = turn;
        current = slider;
        Show();
    }

    void OnValueChanged(float value)
    {
        // A finger may still hold the slider when its turn is over.
        if (GetCurrentSlider() is not { Interactable: true }) return;
        board.Engine.SetStrikerPosBasedOnBounds(Along(value));
        onStrikerPosOnSliderUpdated.Raise(value, 1);
    }

    void OpenPowerUpPanel()
    {
        ResolveOverlaps();
        if (board.Power.Armed == PowerUpType.NONE) Hide();
    }

    void ClosePowerUpPanel()
    {
        ResolveOverlaps();
        Show();
    }

    /// <summary>
    /// From a slider's value to the place on the baseline, and back.
    /// Sliders run rightwards and upwards, baselines from the left of who sits there.
    /// </summary>
    float Along(float value) => board.EdgeOf(currIndex) is Edge.Top or Edge.Left ? 1 - value : value;
}
