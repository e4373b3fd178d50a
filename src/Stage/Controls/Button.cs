using System.Numerics;

namespace Strivane.Stage;

/// <summary>
/// Something to tap. A tap counts when one finger alone goes down on it and is lifted over it; a second touch spoils it.
/// How it looks is up to the classes above.
/// </summary>
public class Button : Node
{
    /// <summary>No finger aims better: smaller buttons answer in a rectangle of this size around them.</summary>
    public const float SmallestTarget = 84;

    bool interactable = true;
    bool down;

    public Button(string name = "") : base(name) => Touchable = true;

    public Signal Clicked { get; } = new();

    /// <summary>Off: it keeps its touches, but does nothing.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value) return;
            interactable = value;
            if (!value) Down = false;
            OnStateChanged();
        }
    }

    /// <summary>A finger holds it down.</summary>
    public bool Down
    {
        get => down;
        private set
        {
            if (down == value) return;
            down = value;
            OnStateChanged();
        }
    }

    /// <summary>The screen's main action, which Enter presses by itself; also the ground where a tap anywhere goes on.</summary>
    public virtual bool IsMain { get; set; }

    /// <summary>A click costs coins, cash or money: no key does it unasked, and the second half of a double click not again.</summary>
    public virtual bool Spends { get; set; }

    /// <summary>Only the pointer needs it: the keys do the same without it.</summary>
    public bool ForPointer { get; init; }

    /// <summary>Pressed with Control, this key does the same.</summary>
    public Key? Shortcut { get; init; }

    /// <summary>Makes no click sound.</summary>
    public bool Silent { get; set; }

    /// <summary>Acts as a tap does.</summary>
    public void Click()
    {
        if (!Interactable) return;
        if (!Silent) App.ButtonClicked.Raise(this);
        OnClick();
        Clicked.Raise();
    }

    /// <summary><see cref="Interactable"/> or <see cref="Down"/> has changed.</summary>
    protected virtual void OnStateChanged() { }

    /// <summary>What the button does by itself, before it tells others.</summary>
    protected virtual void OnClick() { }

    protected internal override Cursor Cursor => Interactable ? Cursor.Hand : Cursor.Arrow;

    protected internal override bool IsStop => Interactable && !ForPointer;

    protected override bool Covers(Vector2 point)
    {
        var size = new Vector2(Width, Height);
        var fromMiddle = point - (new Vector2(0.5f) - Place.Pivot) * size;
        var reach = Vector2.Max(size, new(SmallestTarget)) / 2;
        return MathF.Abs(fromMiddle.X) <= reach.X && MathF.Abs(fromMiddle.Y) <= reach.Y;
    }

    protected internal override void OnPress(Touch touch) =>
        Down = Interactable && App.Input.Fingers == 1 && !(Spends && touch.IsSecondHalf);

    protected internal override void OnDrag(Touch touch)
    {
        if (Down && !Covers(ToLocal(touch.Position))) Down = false;
    }

    protected internal override void OnRelease(Touch touch)
    {
        if (!Down) return;
        Down = false;
        if (App.Input.Fingers == 0) Click();
    }

    protected internal override void OnCancel(Touch touch) => Down = false;
}
