using Material.Icons;

namespace Strivane.Game;

/// <summary>A short message at the top: it drops in, stays a moment and is gone.</summary>
public sealed class Toast : Box
{
    const float Top = 40, BelowNotification = 232, Stays = 2.5f, Moves = 0.3f, MostText = 780;

    readonly Label label;
    readonly Disc disc;

    public Toast(string text, Sign? sign = null) : base("Toast")
    {
        (Fill, Radius, Shadow) = (Palette.Ivory, 46, Palette.Middle);
        Add(disc = new Disc("Disc", sign ?? MaterialIconKind.Check, 52, 34, Palette.Teal) { Color = SkiaSharp.SKColors.White, Place = Place.Left(46, 0, 52, 52) });
        Add(label = new Label("Text", text) { Style = Letter.Toast, Color = Palette.OnIvory, Place = Place.Fill(90, 0, 40, 0) });
        Place = Place.Top(0, -Top - 46, Math.Min(MostText, label.NaturalWidth + 1) + 130, 92);
    }

    /// <summary>Drops in, waits and leaves; the node is destroyed then.</summary>
    public void Play(bool belowNotification = false)
    {
        var rest = -(belowNotification ? BelowNotification : Top) - 46;
        Y = 60;
        MoveTo(0, rest, Moves, Ease.OutBack);
        After(Moves + Stays, () => MoveTo(0, 60, Moves, Ease.InBack).Then(Destroy));
    }
}
