namespace Strivane.Stage;

/// <summary>A value set by dragging a knob along the node's width.</summary>
public class Slider : Node
{
    float value, least, most = 1;
    float grip;

    public Slider(string name = "") : base(name) => Touchable = true;

    public Signal<float> Changed { get; } = new();

    /// <summary>The finger that dragged has been lifted.</summary>
    public Signal<float> Released { get; } = new();

    public float Least { get => least; set { least = value; Set(this.value, quietly: true); } }
    public float Most { get => most; set { most = value; Set(this.value, quietly: true); } }

    /// <summary>Only whole numbers.</summary>
    public bool Whole { get; set; }
    public bool Interactable { get; set { field = value; OnStateChanged(); } } = true;
    public bool Held { get; private set; }

    /// <summary>How far the knob's middle stays away from both ends of the node.</summary>
    public float Inset { get; set { field = value; OnStateChanged(); } }

    public float Value { get => value; set => Set(value); }

    /// <summary>The value as a share of the way, from 0 to 1.</summary>
    public float Share => most > least ? (value - least) / (most - least) : 0;

    /// <summary>Where the middle of the knob is, from the node's left edge.</summary>
    public float KnobX => Inset + (Width - 2 * Inset) * Share;

    public void Set(float value, bool quietly = false)
    {
        value = Math.Clamp(Whole ? MathF.Round(value) : value, least, Math.Max(least, most));
        if (this.value == value) return;
        this.value = value;
        OnStateChanged();
        if (!quietly) Changed.Raise(value);
    }

    /// <summary>The value, or whether the slider answers, has changed.</summary>
    protected virtual void OnStateChanged() { }

    protected override void OnResize() => OnStateChanged();

    /// <summary>How near to the knob a finger takes hold of it where it is; elsewhere the knob jumps to the finger.</summary>
    protected virtual float Hold => Height / 2;

    protected internal override Cursor Cursor => Interactable ? Cursor.Sideways : Cursor.Arrow;

    protected internal override bool OnStep(Key key, bool shift)
    {
        if (key is not (Key.Left or Key.Right)) return false;
        const int steps = 20;
        var step = Whole ? 1 : (most - least) / steps;
        Set(value + (key == Key.Left ? -step : step));
        Released.Raise(value);
        return true;
    }

    protected internal override void OnPress(Touch touch)
    {
        if (!Interactable) return;
        Held = true;
        grip = KnobX - Along(touch);
        if (MathF.Abs(grip) > Hold) grip = 0;
        Follow(touch);
    }

    protected internal override void OnDrag(Touch touch)
    {
        if (Held && Interactable) Follow(touch);
    }

    protected internal override void OnRelease(Touch touch) => LetGo();
    protected internal override void OnCancel(Touch touch) => LetGo();

    void Follow(Touch touch)
    {
        var way = Width - 2 * Inset;
        if (way > 0) Set(least + (most - least) * (Along(touch) + grip - Inset) / way);
    }

    float Along(Touch touch) => ToLocal(touch.Position).X + Place.Pivot.X * Width;

    void LetGo()
    {
        if (!Held) return;
        Held = false;
        Released.Raise(value);
    }
}
