namespace Strivane.Stage;

/// <summary>A button that is on or off, alone or as one of a group.</summary>
public class Toggle(string name = "") : Button(name)
{
    bool on;

    /// <summary>Told each change, whoever made it.</summary>
    public Signal<bool> Changed { get; } = new();

    public ToggleGroup? Group
    {
        get;
        set
        {
            field?.Remove(this);
            field = value;
            value?.Add(this);
        }
    }

    public bool On { get => on; set => Set(value); }

    /// <summary>Sets the state; quietly means that nobody is told.</summary>
    public void Set(bool value, bool quietly = false)
    {
        if (on == value) return;
        on = value;
        if (value) Group?.Release(this, quietly);
        OnStateChanged();
        if (!quietly) Changed.Raise(value);
    }

    protected override void OnClick()
    {
        if (!on || Group is null or { AllowsNone: true }) Set(!on);
    }
}
