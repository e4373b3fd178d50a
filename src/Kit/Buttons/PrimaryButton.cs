namespace Strivane.Kit;

/// <summary>The marigold button: the one main action of a screen.</summary>
public class PrimaryButton(string name, string text = "") : PushButton(name, text, Palette.Primary)
{
    /// <summary>Calls for attention every few seconds, while the screen rests.</summary>
    public bool Breathes { get; init; }

    protected override void OnWake()
    {
        if (Breathes) Every(4, () => ScaleTo(1.03f, 0.3f, Ease.InOutSine).Then(() => ScaleTo(1, 0.3f, Ease.InOutSine)));
    }
}
