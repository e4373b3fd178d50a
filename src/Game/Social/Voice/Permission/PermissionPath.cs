namespace Strivane.Game;

/// <summary>The way through the device's settings to the microphone, one step each second.</summary>
sealed class PermissionPath : Well
{
    const float StepTime = 1, SwellTime = 0.5f, Swollen = 1.1f, Margin = 20, Arrow = 32;

    readonly List<Label> children = [];
    readonly List<Icon> arrow = [];
    Tween? tween;
    int counter;

    public PermissionPath() : base("parentUI", 0.5f)
    {
        IsPassage = true;
        Place = Place.TopWide(0, 132);
    }

    static IReadOnlyList<string> Texts => Constant.messagePathInfoAndroid;

    protected override void OnShow()
    {
        foreach (var part in Children) part.Active = false;
        Run(Walk());
    }

    IEnumerable<Wait> Walk()
    {
        for (counter = 0; counter < Texts.Count;)
        {
            ShowStep(counter++);
            yield return Wait.Seconds(StepTime);
        }
    }

    void ShowStep(int step)
    {
        var hasArrow = step < Texts.Count - 1;
        var pitch = (Width - 2 * Margin + Arrow) / Texts.Count;
        if (step == children.Count) Make(step, hasArrow, pitch);
        var cell = children[step];
        cell.Active = true;
        tween?.Stop();
        tween = cell.ScaleTo(1, Swollen, SwellTime, Ease.Linear).Then(() =>
        {
            cell.Scale = 1;
            if (hasArrow) arrow[step].Active = true;
        });
    }

    void Make(int step, bool hasArrow, float pitch)
    {
        var left = Margin + step * pitch;
        children.Add(Add(new Label($"Step{step + 1}", Texts[step])
        {
            Style = Letter.Tapped.Centered.Wrapped,
            Color = Palette.Mint,
            Place = Place.Box(left, 12, pitch - Arrow, Height - 24),
        }));
        if (!hasArrow) return;
        var place = Place.Left(left + pitch - Arrow / 2, 0, Arrow, Arrow);
        arrow.Add(Add(new Icon($"Arrow{step + 1}", Phrase.Onwards) { Color = Palette.Muted, Active = false, Place = place }));
    }
}
