using SkiaSharp;

namespace Strivane.Kit;

/// <summary>A player's picture in a ring, or in the frame that the player has chosen.</summary>
public sealed class Avatar : Image
{
    Box? level;
    Label? levelText;

    public Avatar(string name = "Avatar", Picture? picture = null) : base(name) => Picture = picture;

    public Picture? Frame { get; set => Change(ref field, value); }

    /// <summary>The ring's colour: ivory for oneself.</summary>
    public SKColor Ring { get; set => Change(ref field, value); } = Palette.WellLine;
    public float? RingWidth { get; set => Change(ref field, value); }

    /// <summary>The level, on a disc at the lower right; null for none.</summary>
    public int? Level
    {
        get;
        set
        {
            field = value;
            if (level == null)
            {
                Add(level = new Box("Level")
                {
                    Fill = Palette.Quiet.Face,
                    Border = Palette.Well,
                    BorderWidth = 4,
                    Radius = 24,
                    Place = Place.BottomRight(-24, 24, 48, 48),
                });
                level.Zoom = LevelZoom;
                level.Add(levelText = new Label("Text") { Style = Letter.Level.Centered, Color = Palette.Ivory });
            }
            level.Active = value != null;
            levelText!.Text = $"{value}";
        }
    }

    /// <summary>How much larger the disc of the level is than usual.</summary>
    public float LevelZoom
    {
        get;
        set
        {
            field = value;
            level?.Zoom = value;
        }
    } = 1;

    protected override SKRect Reach => Palette.Low.Around(base.Reach);

    protected override void Draw(Painter painter)
    {
        var box = new SKRect(0, 0, Width, Height);
        if (Frame != null)
        {
            Face(painter, SKRect.Inflate(box, -0.115f * Width, -0.115f * Width));
            painter.Picture(Frame, box);
            return;
        }
        painter.Shadow(box, Width / 2, Palette.Low);
        painter.Box(box, Width / 2, Ring);
        var ring = RingWidth ?? Math.Clamp(MathF.Round(0.034f * Width), 3, 6);
        Face(painter, SKRect.Inflate(box, -ring, -ring));
    }

    void Face(Painter painter, SKRect box)
    {
        if (Picture == null) painter.Box(box, box.Width / 2, Palette.Well);
        else painter.Picture(Picture, box, box.Width / 2);
    }
}
