using SkiaSharp;

namespace Strivane.Game;

/// <summary>
/// The banner of a match. Each time it is switched on it shows the hub's record, crosses the screen and switches itself off.
/// </summary>
public sealed class InGameNotification : Node
{
    const float High = 320, Moves = 0.5f, Rests = 1, LineHeight = 60, Shade = 60;

    static readonly (float X, float Y)[] stack = [(454, 198), (418, 122)];

    readonly Label title, depth, msg1, msg2;
    readonly Image puck;
    readonly Puck queen;
    readonly List<Puck> pucks = [];
    readonly Row message;
    BannerColors colors = BannerColors.Of(InGameNotificationColor.BLUE);
    float way; // from -1, left of the window, to 1, right of it

    public InGameNotification() : base("InGameNotification")
    {
        Place = Place.BottomWide(0, High);
        Active = false;
        Add(queen = new Puck("QueenContent") { Picture = "puck-queen", Place = Place.Top(0, -92, 116, 116) });
        foreach (var (x, y) in stack)
        {
            pucks.Add(Add(new Puck("Left") { Place = Place.Top(-x, -y, 112, 112) }));
            pucks.Add(Add(new Puck("Right") { Place = Place.Top(x, -y, 112, 112) }));
        }
        Add(depth = new Label("TxtTitle1"));
        Add(title = new Label("TxtTitle") { Color = Palette.Ivory });
        title.Style = depth.Style = Letter.Banner.Centered with { Spacing = -1, Smallest = 0.6f };
        Add(message = new Row("BottomTexts") { IsSentence = true, Gap = 14, Place = Place.Top(0, -217, 0, LineHeight) });
        message.Add(msg1 = new Label("TxtMsg1") { Place = Place.At(0, 0, 0, LineHeight) });
        message.Add(puck = new Image("ImgPuck") { Place = Place.At(0, 0, LineHeight, LineHeight) });
        message.Add(msg2 = new Label("TxtMsg2") { Place = Place.At(0, 0, 0, LineHeight) });
    }

    /// <summary>
    /// The banner is meant for the player on the far side. On a desktop both sit before the same screen, so it is drawn upright.
    /// </summary>
    public static bool isInvetred { get => GameManager.Instance.isInvetred; set => GameManager.Instance.isInvetred = value; }

    protected override SKRect Reach => SKRect.Inflate(base.Reach, Shade, Shade);

    protected override void OnShow()
    {
        // The hub gets an empty record, for the next banner.
        var hub = GameManager.Instance;
        var data = hub._InGameNotificationData;
        hub._InGameNotificationData = new();
        colors = BannerColors.Of((InGameNotificationColor)data.bgGlowColor);
        title.Text = depth.Text = data.title;
        depth.Color = colors.Depth;
        Write(msg1, data.msg1, data.tsStart ? 36 : 42);
        Write(msg2, data.msg2, 42);

        queen.Active = data.isQueen == 1;
        foreach (var pocketed in pucks)
        {
            pocketed.Active = data.pocketed != "";
            if (pocketed.Active) pocketed.Picture = data.pocketed;
        }
        puck.Active = data.puckId >= 0;
        if (puck.Active) puck.Picture = data.ownPuck != "" ? data.ownPuck : hub.dataManager.GetSpritePuck(data.puckId);
        var hasWords = data.msg1 != "" || data.msg2 != "";
        var middle = (queen.Active, hasWords) switch
        {
            (true, _) => 225,
            (_, true) => 116,
            _ => 160,
        };
        title.Place = Place.Top(0, -middle, 740, 140);
        depth.Place = Place.Top(0, -middle - 6, 740, 140);
        Run(Cross());
    }

    // While this banner played, no other could: what was written for another is dropped.
    protected override void OnHide() => GameManager.Instance?._InGameNotificationData = new();

    protected override void OnFrame(float time) => Stand(way);

    protected override void Draw(Painter painter)
    {
        var strip = new SKRect(0, 0, Width, Height);
        painter.Shadow(strip, 0, Palette.Banner);
        painter.Box(strip, 0, colors.Strip);
        painter.Box(SKRect.Create(Width / 2 - 470, 0, 940, Height), 0, colors.Glow);
        painter.Box(strip with { Bottom = 5 }, 0, BannerColors.Line);
        painter.Box(strip with { Top = Height - 5 }, 0, BannerColors.Line);
    }

    IEnumerable<Wait> Cross()
    {
        Stand(-1);
        Count(-1, 0, Moves, Stand);
        yield return Wait.Seconds(Moves + Rests);
        Count(0, 1, Moves, Stand);
        yield return Wait.Seconds(Moves);
        Active = false;
    }

    /// <summary>It lies on the middle of the board and travels the window's width, whatever their shape is by now.</summary>
    void Stand(float way)
    {
        this.way = way;
        X = way * (Width + Shade);
        Y = App.Find<BoardView>()?.CanvasPosition.Y ?? App.Height / 2;
    }

    void Write(Label label, string text, float size)
    {
        label.Active = text != "";
        label.Text = text;
        label.Color = colors.Message;
        label.Style = Letter.Speech.At(size);
        label.Width = label.NaturalWidth + 1;
    }

    /// <summary>A large puck that lies on the strip.</summary>
    sealed class Puck(string name) : Image(name)
    {
        protected override SKRect Reach => SKRect.Inflate(base.Reach, 0.25f * Width, 0.25f * Width);

        protected override void Draw(Painter painter)
        {
            if (Picture != null)
                painter.Picture("puck-shadow", SKRect.Create(-0.065f * Width, -0.005f * Width, 1.25f * Width, 1.25f * Width));
            base.Draw(painter);
        }
    }
}
