namespace Strivane.Stage;

/// <summary>Toggles of which at most one is on.</summary>
public sealed class ToggleGroup
{
    readonly List<Toggle> toggles = [];

    /// <summary>A tap on the chosen one switches it off.</summary>
    public bool AllowsNone { get; init; }

    public Toggle? Chosen => toggles.Find(toggle => toggle.On);

    internal void Add(Toggle toggle)
    {
        if (toggle.On) Release(toggle, quietly: false);
        toggles.Add(toggle);
    }

    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    internal void Release(Toggle chosen, bool quietly)
    {
        foreach (var toggle in toggles.ToArray())
            if (toggle != chosen) toggle.Set(false, quietly);
    }
}
