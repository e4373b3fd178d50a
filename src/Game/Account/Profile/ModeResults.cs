using SkiaSharp;

namespace Strivane.Game;

/// <summary>What was won and lost in one mode: a bar for each game, and the sum of both.</summary>
public sealed class ModeResults : Surface
{
    readonly Bar blackAndWhite, freeStyle;
    readonly Label large, small;

    public ModeResults(string name, string title, Picture picture, Picture? second = null) : base(name)
    {
        if (second == null) Add(new Image("Picture") { Picture = picture, Place = Spot(20, 20, 198, 132) });
        else
        {
            Add(new PuckPicture(picture) { Place = Spot(50, 30, 86, 86) });
            Add(new PuckPicture(second) { Place = Spot(100, 56, 86, 86) });
        }
        var caption = Add(new Label("Title", title) { Style = Letter.TipTitle.Centered, Color = Palette.Ivory });
        caption.Place = Spot(14, 156, 210, 44);
        Add(blackAndWhite = new Bar("BlackAndWhite", "_Black and white") { Place = Spot(250, 26, 490, 70) });
        Add(freeStyle = new Bar("FreeStyle", "_Free style") { Place = Spot(250, 116, 490, 70) });
        Add(large = new Label("Large") { Style = Letter.BannerTitle.Centered, Color = Palette.Ivory });
        large.Place = Spot(760, 58, 224, 64);
        Add(small = new Label("Small") { Style = Letter.Caption.Centered, Color = Palette.Muted });
        small.Place = Spot(760, 120, 224, 40);
    }

    /// <summary>Off: only how many of all matches were won.</summary>
    public bool ShowsRate { get; init; } = true;

    /// <summary>The rate of somebody who has won nothing.</summary>
    public string NoRate { get; init; } = "0%";

    public void Show(Tally inBlackAndWhite, Tally inFreeStyle)
    {
        blackAndWhite.Tally = inBlackAndWhite;
        freeStyle.Tally = inFreeStyle;
        var wins = inBlackAndWhite.Won + inFreeStyle.Won;
        var played = inBlackAndWhite.Played + inFreeStyle.Played;
        var rate = wins > 0 ? $"{100.0 * wins / played:F2}%" : NoRate;
        var share = $"{wins}/{played}";
        large.Text = ShowsRate ? rate : share;
        small.Text = ShowsRate ? share : "_won";
    }

    // It is drawn on 1000 by 220, and stands in the middle of a higher one.
    static Place Spot(float left, float top, float width, float height) =>
        Place.At(left + width / 2 - 500, 110 - top - height / 2, width, height);

    /// <summary>The matches of one game by how they ended.</summary>
    public readonly record struct Tally(int Won, int Lost, int Drawn = 0)
    {
        public int Played => Won + Lost + Drawn;
    }

    sealed class Bar : Node
    {
        const float Thick = 20, Gap = 6;

        readonly Label won, lost;

        public Bar(string name, string title) : base(name)
        {
            Add(new Label("Title", title) { Style = Letter.Caption, Color = Palette.Muted, Place = Place.Box(0, 0, 280, 42) });
            var counts = Add(new Row("Counts") { Gap = 18, Place = Place.TopRight(0, -21, 0, 42) });
            counts.Add(won = new Label("Won")
            {
                Style = Letter.SmallTitle,
                Color = Palette.Mint,
                SnugTo = 96,
                Place = Place.At(0, 0, 0, 42),
            });
            counts.Add(lost = new Label("Lost")
            {
                Style = Letter.SmallTitle,
                Color = Palette.Alert,
                SnugTo = 96,
                Place = Place.At(0, 0, 0, 42),
            });
        }

        public Tally Tally
        {
            get;
            set
            {
                Change(ref field, value);
                won.Text = $"{value.Won}";
                lost.Text = $"{value.Lost}";
            }
        }

        // Each outcome that there was gets at least a dot, and its share of the rest.
        protected override void Draw(Painter painter)
        {
            (int Count, Fill Fill)[] parts =
            [
                (Tally.Won, Palette.Progress),
                (Tally.Drawn, Palette.GhostLine),
                (Tally.Lost, Palette.Ribbon),
            ];
            parts = Array.FindAll(parts, static part => part.Count > 0);
            if (parts.Length == 0) painter.Box(new(0, Height - Thick, Width, Height), Thick / 2, Palette.Well);
            var left = 0f;
            var rest = Width + Gap - parts.Length * (Thick + Gap);
            foreach (var (count, fill) in parts)
            {
                var width = Thick + rest * count / Tally.Played;
                painter.Box(SKRect.Create(left, Height - Thick, width, Thick), Thick / 2, fill);
                left += width + Gap;
            }
        }
    }
}
