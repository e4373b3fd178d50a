namespace Strivane.Kit;

/// <summary>The buttons of a popup: one takes the whole width, two share it, the main one on the right.</summary>
public sealed class ButtonRow : Node
{
    public ButtonRow(params PushButton[] buttons) : base("Buttons")
    {
        Place = Place.TopWide(0, 128);
        foreach (var button in buttons) Add(button);
    }

    /// <summary>Two of equal width, as in a question; else the main one takes 60 of 100.</summary>
    public bool Even { get; init; } = true;

    protected override void OnResize() => Arrange();

    protected override void OnArrange()
    {
        const float gap = 32;
        var buttons = Children.OfType<PushButton>().Where(button => button.Active).ToArray();
        var room = Width - gap * (buttons.Length - 1);
        var left = 0f;
        for (var i = 0; i < buttons.Length; i++)
        {
            var share = buttons.Length == 2 && !Even ? 0.4f + 0.2f * i : 1f / buttons.Length;
            buttons[i].Place = Place.Box(left, 0, room * share, Height);
            buttons[i].TextSize ??= buttons[i] is PrimaryButton ? 48 : 44;
            left += room * share + gap;
        }
    }
}
