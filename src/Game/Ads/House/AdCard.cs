using System.Numerics;
using Material.Icons;

namespace Strivane.Game;

/// <summary>
/// The card that stands where an advert would be, and tells of the game itself. One that fills the screen stays until it is closed,
/// a video until its end.
/// </summary>
sealed class AdCard : Box
{
    const int VideoTime = 5;

    static readonly Motif[] motifs =
    [
        new("mode-trick", "_One board, one puzzle", "_Trick shots teach every angle.", Palette.TilePlum),
        new("mode-pass", "_Better with a friend", "_Two can play at one screen.", Palette.TileTeal),
        new("mode-computer", "_Never short of a rival", "_The computer plays at any hour.", Palette.TileBlue),
    ];

    readonly Motif motif;
    Label? line;
    ProgressBar? progress;
    float watched;
    bool isMinimised;

    /// <param name="type">Gives the card its form.</param>
    /// <param name="number">The motifs take turns.</param>
    public AdCard(AdType type, int number = 0) : base($"Ad_{type}")
    {
        motif = motifs[number % motifs.Length];
        Layer = HouseAds.CardLayer;
        Touchable = true;
        Fill = motif.Ground;
        if (type is AdType.BANNER or AdType.Banner_SPLASH) BuildStrip();
        else if (type == AdType.RECTANGLE) BuildRectangle();
        else BuildScreen(isVideo: type == AdType.VIDEO);
    }

    /// <summary>The card has gone: true for a video that was seen to its end.</summary>
    public Signal<bool> Closed { get; } = new();

    public Signal Clicked { get; } = new();

    bool IsRewarded => watched >= VideoTime;

    protected override Cursor Cursor => Cursor.Hand;

    protected override void OnWake()
    {
        App.Paused.Add(this, paused => isMinimised = paused);
        Watch(0);
    }

    protected override void OnFrame(float time) => Watch(time);

    // Who pulls away what he has pressed by mistake doesn't mean it.
    protected override void OnRelease(Touch touch)
    {
        if (Covers(ToLocal(touch.Position))) Clicked.Raise();
    }

    void BuildStrip()
    {
        var column = Add(new Node("Column") { Place = Place.Column() });
        column.Add(new Image("Picture") { Picture = motif.Picture, Place = Place.Left(116, 0, 152, 112) });
        column.Add(new Label("Title", motif.Title) { Style = Letter.Title, Color = Palette.Ivory, Place = Place.Box(216, 22, 580, 46) });
        column.Add(new Label("Text", motif.Text)
        {
            Style = Letter.Caption,
            Color = Palette.Ivory.Fade(0.8f),
            Place = Place.Box(216, 68, 580, 40),
        });
        column.Add(new Mark(Place.Right(-150, 0, 220, 48)));
    }

    void BuildRectangle()
    {
        Place = Place.At(0, 0, Popup.Question - 2 * Popup.Padding, AdvertRoom.AdvertHeight);
        Radius = 32;
        // It belongs to the popup below it. Another popup that opens later must cover both, or its buttons couldn't be reached.
        Layer = Layers.Popups - 1;
        Add(new Mark(Place.Top(0, -52, 220, 48)));
        Tell(this, top: 220, pictureHeight: 340, width: 700, Letter.BannerTitle);
    }

    void BuildScreen(bool isVideo)
    {
        // It reaches over the banner's room too.
        Place = Place.Fill(top: -BannerRoom.StripHeight);
        Add(new Cover(this) { Active = true });
        var screen = Add(new Node("Page") { Place = Place.Fill(top: BannerRoom.StripHeight) });
        var page = screen.Add(new Closeup { Holds = 1200 });
        page.Add(new Beams { Place = Place.At(0, 200, 1080, 1080) });
        screen.Add(new Mark(Place.TopLeft(150, -88, 220, 48).Around(0, 0.5f)));
        Tell(page, top: 500, pictureHeight: 600, width: 1000, Letter.Amount.At(72));
        var corner = Place.TopRight(-88, -88 - BannerRoom.StripHeight, 96, 96);
        Add(new IconButton("btn_Close", MaterialIconKind.Close) { Place = corner }).Clicked.Add(this, Close);
        if (!isVideo) return;
        page.Add(progress = new ProgressBar { Place = Place.At(0, -520, 640, 28) });
        page.Add(line = new Label("Line") { Style = Letter.Row.Centered, Color = Palette.Mint, Place = Place.At(0, -590, 800, 60) });
    }

    void Tell(Node page, float top, float pictureHeight, float width, TextStyle title)
    {
        var middle = top - pictureHeight / 2;
        var below = top - pictureHeight;
        page.Add(new Image("Picture") { Picture = motif.Picture, Place = Place.At(0, middle, pictureHeight * 1.4f, pictureHeight) });
        page.Add(new Label("Title", motif.Title)
        {
            Style = title.Centered,
            Color = Palette.Ivory,
            Place = Place.At(0, below - title.Size * 1.2f, width, 100),
        });
        page.Add(new Label("Text", motif.Text)
        {
            Style = Letter.Body.Centered,
            Color = Palette.Ivory.Fade(0.8f),
            Place = Place.At(0, below - title.Size * 1.8f - 44, width, 56),
        });
    }

    void Watch(float time)
    {
        if (line == null || IsRewarded || isMinimised) return;
        watched += time;
        progress!.Share = watched / VideoTime;
        if (IsRewarded) Close(); // by itself: a reward that waited for the player's tap would be lost if the game ended first
        else line.SetTerm("_Your reward in {0}", $"{MathF.Ceiling(VideoTime - watched)}");
    }

    // On a video the back key only makes the countdown swell, so that nobody loses his reward by it.
    void OnClickBack()
    {
        if (line == null) Close();
        else line.ScaleTo(1.25f, 1, 0.35f, Ease.OutBack);
    }

    void Close()
    {
        Destroy();
        Closed.Raise(IsRewarded);
    }

    sealed record Motif(string Picture, string Title, string Text, Fill Ground);

    /// <summary>Says that it is an advert: in a wide window on larger units, to be read there too.</summary>
    sealed class Mark : CanvasPart
    {
        public Mark(Place place) : base("Mark")
        {
            Place = place;
            Add(new Well("Ground", 0.5f) { Radius = 24 });
            Add(new Label("Text", "_Advertisement") { Style = Letter.Note.Centered, Color = Palette.Muted });
        }

        protected override void Fit(Vector2 canvas) => Zoom = Growth;
    }

    sealed class Cover(AdCard card) : Overlay("Cover", opacity: 0.35f)
    {
        public override void OnClickBack() => card.OnClickBack();
    }
}
