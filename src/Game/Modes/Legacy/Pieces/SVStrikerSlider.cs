namespace Strivane.Game.Modes.Legacy;

/// <summary>
/// The slider that moves the striker along its baseline; its value is the striker's x. While it is hidden, an empty well is seen in
/// its place.
/// </summary>
public sealed class SVStrikerSlider : Node
{
    readonly BaseController controller;
    readonly SVStrikerController owner;
    readonly PlacementSlider sliderStriker;
    bool wasHeld;
    double stepsEnd; // when the last key is long enough ago; 0 while no keys move the striker

    internal SVStrikerSlider(BaseController controller, SVStrikerController owner) : base("SVStrikerSlider")
    {
        this.controller = controller;
        this.owner = owner;
        Active = false;
        Add(sliderStriker = new("Slider", controller.Table.Board.Look.Striker(0))
        {
            Place = Place.Fill(),
            Least = -SVStriker.stripStartPos,
            Most = SVStriker.stripStartPos,
        });
        sliderStriker.Changed.Add(this, OnSliderValueChanged);
        sliderStriker.Released.Add(this, _ => OnPointerUp());
        StandAt(Edge.Bottom);
    }

    /// <summary>The picture of the knob.</summary>
    public Picture SliderHandle { get => sliderStriker.Striker; set => sliderStriker.Striker = value; }

    SVStriker Striker => owner.svStriker;

    /// <summary>Moves to the side of whose turn it is.</summary>
    public void StandAt(Edge edge) => controller.Table.Parts.Put(this, controller.Table.Parts.Layout.Sliders[(int)edge]);

    public void Show()
    {
        if (Active) return;
        Active = true;
        App.Input.Steps.Player = Striker;
        Striker.svStrikerHighlighter.Show();
    }

    public void Hide()
    {
        Active = false;
        stepsEnd = 0;
        Striker.svStrikerHighlighter.Hide();
    }

    /// <summary>Moves the striker by keys; while they go on, it may lie over pucks.</summary>
    public void Step(int way, bool isFine) => Move(StrikerPositionerHandler.KeyPause, () => sliderStriker.Step(way, isFine));

    /// <summary>Puts the striker on a point of its baseline.</summary>
    public void PutAt(float x) => Move(0, () => SetValue(x));

    /// <summary>The striker stands where the keys have put it.</summary>
    public void EndSteps()
    {
        if (stepsEnd == 0) return;
        stepsEnd = 0;
        OnPointerUp();
    }

    public void TouchActive()
    {
        if (!sliderStriker.Interactable) sliderStriker.Interactable = true;
    }

    public void TouchDeactive() => sliderStriker.Interactable = false;

    public void SetValue(float argValue) => sliderStriker.Value = Mirrored(argValue);

    public void OnSliderValueChanged(float argValue)
    {
        if (controller is GameController { IsOnline: true } match) match._SendPower = 0;
        Striker.SetPosition(Mirrored(argValue));
    }

    protected override void OnFrame(float time)
    {
        if (sliderStriker.Held && !wasHeld) OnPointerDown();
        wasHeld = sliderStriker.Held;
        if (wasHeld) stepsEnd = 0;
        else if (App.Time >= stepsEnd) EndSteps();
    }

    void Move(float pause, Action move)
    {
        if (!Visible || !sliderStriker.Interactable || sliderStriker.Held) return;
        if (stepsEnd == 0) OnPointerDown();
        stepsEnd = App.Time + pause;
        move();
    }

    void OnPointerDown()
    {
        Striker.PhysicsOff();
        Striker.svStrikerHighlighter.PressedScaled();
    }

    // A finger may still hold the slider when its turn is over.
    void OnPointerUp()
    {
        if (!Visible || !Striker.IsWaiting) return;
        Striker.MoveToSafeOnUserTap();
        Striker.svStrikerHighlighter.NormalScaled();
    }

    float Mirrored(float x) => owner.isCameRotate ? -x : x;
}
