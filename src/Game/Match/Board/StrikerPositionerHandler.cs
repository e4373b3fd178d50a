namespace Strivane.Game;

/// <summary>The sliders that move the striker along its baseline, one for each seat, in step with the turn.</summary>
public sealed class StrikerPositionerHandler : Node
{
    const float Asleep = 0.38f, FadeTime = 0.15f;

    readonly BoardView board;
    readonly PlacementSlider[] sliders;
    int currIndex = -1;
    bool held;

    internal StrikerPositionerHandler(BoardView board) : base("StrikerPositionerHandler")
    {
        this.board = board;
        sliders = [.. Enumerable.Range(0, board.Engine.numberOfPlayers).Select(seat => new PlacementSlider("Slider" + seat, board.Look.Striker(seat)) { Value = 0.5f })];
        foreach (var slider in sliders)
        {
            (slider.Interactable, slider.Alpha) = (false, Asleep);
            slider.Changed.Add(this, OnValueChanged);
        }
    }

    /// <summary>The baseline of the seat at turn has no free spot.</summary>
    public Signal onNoPositionFoundOnStrip { get; } = new();

    /// <summary>The slider's value, and 0 for a press, 1 for a change, 2 for a release.</summary>
    public Signal<float, int> onStrikerPosOnSliderUpdated { get; } = new();

    /// <summary>The slider of a seat. The scene puts it straight below the board, or above it for the seat at the top; until the seat may place its striker, it stands there empty.</summary>
    public PlacementSlider GetSlider(int seat) => sliders[Math.Clamp(seat, 0, sliders.Length - 1)];

    public PlacementSlider? GetCurrentSlider() => currIndex < 0 ? null : GetSlider(currIndex);

    /// <summary>Moves the striker off the pucks that it overlaps, and the knob with it.</summary>
    public void ResolveOverlaps()
    {
        board.Engine.ResolveOverlapingOnStrip(out var factor);
        if (factor < 0) onNoPositionFoundOnStrip.Raise();
        GetCurrentSlider()?.Set(Along(Math.Max(0, factor)), quietly: true);
    }

    /// <summary>Wakes the slider of the seat at turn, if it belongs to a player at this device.</summary>
    public void Show()
    {
        FollowTurn();
        var allowed = board.Engine.turnHandler.allowStrikerInteractionForTurnNo;
        if (GetCurrentSlider() is { } slider && allowed == currIndex) Wake(slider, true);
    }

    public void Hide()
    {
        foreach (var slider in sliders) Wake(slider, false);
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
        if (GetCurrentSlider() is not { } slider || slider.Held == held) return;
        held = slider.Held;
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
        if (turn == currIndex) return;
        if (GetCurrentSlider() is { } former) Wake(former, false);
        currIndex = turn;
        if (turn < 0) return;
        engine.SetStrikerPosBasedOnBounds(0.5f);
        ResolveOverlaps();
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
        if (board.Aimer.PowerUp == PowerUpType.NONE) Hide();
    }

    void ClosePowerUpPanel()
    {
        ResolveOverlaps();
        Show();
    }

    static void Wake(PlacementSlider slider, bool awake)
    {
        if (slider.Interactable == awake) return;
        slider.Interactable = awake;
        slider.FadeTo(awake ? 1 : Asleep, FadeTime);
    }

    /// <summary>From a slider's value to the place on the baseline, and back: who sits at the top has its left end on the screen's right.</summary>
    float Along(float value)
    {
        var baseline = board.Engine.GetBoardConfig().GetTurnInfo(currIndex);
        return board.ToView(baseline.strikerBound1).X > board.ToView(baseline.strikerBound2).X + 1 ? 1 - value : value;
    }
}
