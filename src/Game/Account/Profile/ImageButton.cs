using Material.Icons;

namespace Strivane.Game;

/// <summary>A picture that the player can choose.</summary>
public sealed class ImageButton : PortraitButton
{
    /// <summary>The index of the picture of the player's Google or Facebook account.</summary>
    public const int AccountPicture = -1;

    const float Picture = 156;

    readonly Box outline;
    readonly Disc tick, baned;

    public ImageButton(string name, int imageIndex, string caption = "") : base(name)
    {
        this.imageIndex = imageIndex;
        var holder = Add(new Node("Holder") { Place = Place.At(0, 0, Picture, Picture) });
        holder.Add(outline = new Box("Outline") { Fill = Palette.TealLine, Radius = Picture / 2 + 8, Place = Place.Fill(-8, -8, -8, -8) });
        holder.Add(MyIcon = new Avatar("ImageButton"));
        holder.Add(tick = new Disc("Tick", MaterialIconKind.Check, 52, 32, Palette.TealLine)
        {
            Color = Palette.OnTick,
            Place = Place.TopRight(-16, -16, 52, 52),
        });
        holder.Add(baned = new Disc("Ban", MaterialIconKind.Cancel, 76, 52, Palette.Ruby) { Active = false });
        Chosen = false;
        if (caption == "") return;
        holder.Add(new Box("Caption") { Fill = Palette.Night, Radius = 20, Place = Place.Bottom(0, 4, 148, 40) })
            .Add(new Label("Txt", caption) { Style = Letter.Badge.Centered, Color = Palette.Ivory });
    }

    public int imageIndex { get; }
    public Avatar MyIcon { get; }

    public bool Chosen
    {
        get => outline.Active;
        set
        {
            outline.Active = value;
            tick.Active = value;
            MyIcon.Ring = value ? Palette.DarkTeal : Palette.WellLine;
        }
    }

    public void SetBan(bool isBan) => baned.Active = isBan;

    protected override float Size => Picture;

    protected override void OnStateChanged() => ScaleTo(Down ? 0.94f : 1, Down ? 0.08f : 0.16f, Down ? Ease.Linear : Ease.OutBack);
}
