using Material.Icons;

namespace Strivane.Kit;

/// <summary>The large tile of a main mode: text and the screen's main button on the left. The whole of it answers.</summary>
public sealed class HeroTile : Button
{
    const float HighFrom = 600, WordsEnd = 620;

    readonly string play;
    readonly Label prize;
    readonly Image picture, coin;
    readonly Box? shade;

    /// <summary>Without a fill the picture covers the tile; with one it stands on the right.</summary>
    public HeroTile(string name, Picture picture, string title, string subtitle, string play, Fill? fill = null) : base(name)
    {
        this.play = play;
        ForPointer = true;
        Add(new Box("Ground") { Fill = fill ?? Palette.Plum, Radius = 44, Shadow = Palette.High });
        Add(this.picture = new Image("Picture") { Picture = picture });
        if (fill == null)
        {
            this.picture.Fit = Fit.Cover;
            this.picture.Radius = 44;
            Add(shade = new Box("Shade") { Fill = Palette.IntoPlum, Radius = 44, Active = false, Place = Place.LeftHigh(0, 0) });
        }
        Add(new Box("Light") { Radius = 44, EdgeLight = Palette.WarmLight });
        Add(new Label("Title", title) { Style = Letter.Score, Color = Palette.Ivory, Place = Place.Box(44, 34, 520, 100) });
        Add(new Label("Subtitle", subtitle) { Style = Letter.Subtitle, Color = Palette.OnWood, Place = Place.Box(48, 138, 460, 44) });
        Add(coin = new Image("Coin") { Picture = "coin", Active = false, Place = Place.Box(46, 206, 48, 48) });
        Add(prize = new Label("Prize") { Style = Letter.Title, Color = Palette.Prize, Place = Place.Box(106, 208, 400, 44) });
        Add(Play = new PrimaryButton("BtnPlay", play)
        {
            Sign = MaterialIconKind.Play,
            TextSize = 50,
            Place = Place.BottomLeft(194, 104, 300, 120),
        });
        Play.Clicked.Add(this, Clicked.Raise);
    }

    public PrimaryButton Play { get; }

    /// <summary>What there is to win, beside a coin.</summary>
    public string Prize
    {
        get => prize.Text;
        set
        {
            prize.Text = value;
            coin.Active = value.Length > 0;
        }
    }

    /// <summary>What it takes to play here: it stands on the button. Empty while the mode is open.</summary>
    public string Lock
    {
        get;
        set
        {
            field = value;
            var isLocked = value.Length > 0;
            Play.Text = isLocked ? value : play;
            Play.Sign = isLocked ? MaterialIconKind.Lock : MaterialIconKind.Play;
            Play.Look = isLocked ? Palette.Quiet : Palette.Primary;
            Play.TextSize = isLocked ? 34 : 50;
            Play.Place = isLocked ? Place.BottomLeft(264, 104, 440, 120) : Place.BottomLeft(194, 104, 300, 120);
            OnResize();
        }
    } = "";

    /// <summary>The ground of the words on a high tile whose picture covers it.</summary>
    public static Place ShadeOf(float width)
    {
        var dark = Math.Min(width, Math.Max(0.64f * width, WordsEnd));
        return Place.LeftHigh(dark / 2, dark);
    }

    // A high tile shows less of the picture's sides: the board's middle stays in sight, and the words get a ground of their own.
    protected override void OnResize()
    {
        var isHigh = Height > HighFrom;
        if (shade == null)
        {
            var left = Lock.Length > 0 && Width > 1.05f * Height ? 228 : 60; // clear of the lock's long button
            picture.Place = isHigh ? Place.Fill(left, 190, 60, 130) : Place.Right(-270, 6, 414, 276);
            return;
        }
        picture.Focus = isHigh ? new(0.65f, 0.5f) : new(0.5f);
        shade.Active = isHigh;
        shade.Place = ShadeOf(Width);
    }

    protected override void OnStateChanged() => Play.Interactable = Interactable;
}
