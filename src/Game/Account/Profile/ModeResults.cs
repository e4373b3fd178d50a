using SkiaSharp;

namespace Strivane.Game;

/// <summary>What was won and lost in one mode: a bar for each game, and the sum of both.</summary>
public sealed class ModeResults : Surface
{
    readonly Bar blackAndWhite, freeStyle;
    readonly Label large, small;

    public ModeResults(string name, string title, Picture picture, Picture? second = null) : base(name)
    {
        var content = Add(new Node("Content") { Place = Place.At(0, 0, 1000, 220) });
        if (second == null) content.Add(new Image("Picture") { Picture = picture, Place = Place.Box(20, 20, 198, 132) });
        else
        {
            content.Add(new PuckPicture(picture) { Place = Place.Box(50, 30, 86, 86) });
            content.Add(new PuckPicture(second) { Place = Place.Box(100, 56, 86, 86) });
        }
        content.Add(new Label("Title", title) { Style = Letter.TipTitle.Centered, Color = Palette.Ivory, Place = Place.Box(14, 156, 210, 44) });
        content.Add(blackAndWhite = new Bar("BlackAndWhite", "_Black and white") { Place = Place.Box(250, 26, 490, 70) });
        content.Add(freeStyle = new Bar("FreeStyle", "_Free style") { Place = Place.Box(250, 116, 490, 70) });
        content.Add(large = new Label("Large") { Style = Letter.BannerTitle.Centered, Color = Palette.Ivory, Place = Place.Box(760, 58, 224, 64) });
        content.Add(small = new Label("Small") { Style = Letter.Caption.Centered, Color = Palette.Muted, Place = Place.Box(760, 120, 224, 40) });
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
        (large.Text, small.Text) = ShowsRate ? (rate, $"{wins}/{played}") : ($"{wins}/{played}", "_won");
    }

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
