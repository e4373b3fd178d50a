using Material.Icons;

namespace Strivane.Kit;

/// <summary>Which way a <see cref="ScrollButton"/> leads.</summary>
public enum ScrollButtonDirection { RIGHT, LEFT }

/// <summary>An arrow that scrolls a row for as long as it is held. It rests at its end of the row, and where all is in sight.</summary>
public sealed class ScrollButton : PushButton
{
    readonly ScrollView view;
    readonly int sign;

    public ScrollButton(string name, ScrollView view, ScrollButtonDirection direction) : base(name, "", Palette.Quiet)
    {
        this.view = view;
        sign = direction == ScrollButtonDirection.LEFT ? -1 : 1;
        Sign = sign < 0 ? MaterialIconKind.ChevronLeft : MaterialIconKind.ChevronRight;
    }

    /// <summary>How far a step goes: 1 is the share of the whole way that the window is of the row.</summary>
    public float stepSize { get; init; } = 1;

    /// <summary>Seconds from step to step.</summary>
    public float scrollFrequency { get; init; } = 0.3f;

    protected override float IconSize => 0.54f * Height;

    public void ScrollContent() =>
        view.ScrollTo(view.Offset + sign * stepSize * view.Furthest * view.Width / (view.Width + view.Furthest), scrollFrequency);

    protected override void OnFrame(float time)
    {
        var left = sign < 0 ? view.Offset : view.Furthest - view.Offset;
        Interactable = left > 0.005f * view.Furthest;
    }

    protected override void OnStateChanged()
    {
        base.OnStateChanged();
        Cancel(ScrollContent);
        if (Down) Every(scrollFrequency, ScrollContent, first: 0);
    }
}
