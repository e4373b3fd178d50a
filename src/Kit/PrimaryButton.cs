namespace Strivane.Kit;

/// <summary>The marigold button: the one main action of a screen.</summary>
public class PrimaryButton(string name, string text = "") : PushButton(name, text, Palette.Primary)
{
    /// <summary>Calls for attention every few seconds, while the screen rests.</summary>
    public bool Breathes { get; init; }

    /// <summary>Not where it has taken another look, beside a likelier choice.</summary>
    public override bool IsMain => Look == Palette.Primary;

    protected override void OnWake()
    {
        if (Breathes) Every(4, () => ScaleTo(1.03f, 0.3f, Ease.InOutSine).Then(() => ScaleTo(1, 0.3f, Ease.InOutSine)));
    }
}
