using Material.Icons;
using SkiaSharp;

namespace Strivane.Kit;

/// <summary>A niche for a chest, with its state on a pill over the lower edge.</summary>
public sealed class ChestSlot : Button
{
    const float NudgeEvery = 4;

    static readonly Place Floor = Place.Box(33, 112, 180, 180).Around(0.5f, 0.07f);

    readonly Image niche, chest;
    readonly Node state;

    public ChestSlot(string name) : base(name)
    {
        Place = Place.At(0, 0, 246, 320);
        Add(niche = new Image("Niche"));
        Add(chest = new Image("Chest") { Place = Floor });
        Add(state = new Node("State") { Place = Place.Box(29, 288, 188, 60) });
    }

    /// <summary>Nothing stands here but the shade of a chest; the text tells how to get one.</summary>
    public void ShowEmpty(string text)
    {
        Show("niche", "chest-silver");
        chest.Tint = Palette.NicheShade;
        Pill(text, Letter.Caption, Palette.Muted, Palette.NicheClosed, null);
    }

    /// <summary>The chest is closed; it takes so long to open.</summary>
    public void ShowLocked(Picture chest, string time)
    {
        Show("niche", chest);
        Pill(time, Letter.Tapped, Palette.Muted, Palette.NicheClosed, MaterialIconKind.Lock);
    }

    /// <summary>The chest opens by itself after some time.</summary>
    public void ShowOpening(Picture chest, string timeLeft)
    {
        Show("niche", chest);
        Pill(timeLeft, Letter.Tapped, Palette.Ivory, Palette.NicheOpening, MaterialIconKind.ClockOutline);
    }

    public PushButton ShowReady(Picture chest, string open)
    {
        Show("niche-lit", chest);
        var button = state.Add(new SecondaryButton("BtnOpen", open) { TextSize = 34, Place = Place.Top(0, -32, 188, 72) });
        button.Add(new Shine(radius: 23, leastPause: 0));
        button.Every(NudgeEvery, Nudge, first: 1);
        return button;
    }

    /// <summary>The chest falls into its place.</summary>
    public void Drop()
    {
        chest.Alpha = 0;
        chest.FadeTo(1, 0.15f);
        Count(1, 0, 0.3f, height => chest.Place = Floor with { Y = Floor.Y + 320 * height }, Ease.InQuad)
            .Then(() => Count(0.25f, 0, 0.35f, by => (chest.ScaleX, chest.ScaleY) = (1 + by, 1 - by), Ease.OutBack));
    }

    // A chest that is ready can hardly keep still.
    void Nudge()
    {
        if (Visible) Count(0, 1, 0.5f, at => chest.Rotation = 6 * (1 - at) * MathF.Sin(3 * MathF.Tau * at), Ease.Linear);
    }

    void Show(Picture niche, Picture chest)
    {
        this.niche.Picture = niche;
        this.chest.Picture = chest;
        this.chest.Tint = SKColors.White;
        state.DestroyChildren();
    }

    void Pill(string text, TextStyle style, SKColor color, SKColor ground, Sign? sign)
    {
        state.Add(new Box("Pill")
        {
            Fill = ground,
            Radius = 30,
            Shadow = sign == null ? null : Palette.Low,
            EdgeLight = Palette.NicheLight,
        });
        var row = state.Add(new Row("Row") { Gap = 9, Place = Place.At(0, 0, 0, 60) });
        if (sign != null) row.Add(new Icon("Icon", sign) { Color = color, Place = Place.At(0, 0, 30, 30) });
        row.Add(new Label("Text", text) { Style = style, Color = color, SnugTo = sign == null ? 172 : 134, Place = Place.At(0, 0, 0, 60) });
    }
}
