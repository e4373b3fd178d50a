using Material.Icons;

namespace Strivane.Game;

/// <summary>The card that stands where an advert would be. One that fills the screen stays until the player closes it.</summary>
sealed class AdCard : Box
{
    const int VideoTime = 5;

    readonly Label line = new("Line") { Place = Place.At(0, -100, 800, 60), Style = Letter.Body.Centered, Color = Palette.Muted };
    readonly bool isVideo;
    float watched;

    public AdCard(AdType type) : base($"Ad_{type}")
    {
        isVideo = type == AdType.VIDEO;
        Layer = 1000;
        Touchable = true;
        Fill = Palette.Tile;
        Add(new Label("Title", "_Advertisement") { Place = Place.At(0, 0, 800, 120), Style = Letter.ScreenTitle.Centered, Color = Palette.Ivory });
        if (isVideo) Add(line);
        if (type is AdType.BANNER or AdType.Banner_SPLASH) Place = Place.TopWide(-60, 120);
        else if (type == AdType.RECTANGLE) Place = Place.At(0, 0, 900, 750);
        else
        {
            Place = Place.Fill();
            Insert(0, new Overlay("Cover", opacity: 0) { Active = true });
            var close = Add(new IconButton("btn_Close", MaterialIconKind.Close) { Place = Place.TopRight(-88, -88, 96, 96) });
            close.Clicked.Add(this, Close);
        }
    }

    /// <summary>The player has closed the card: true when he saw a video to its end.</summary>
    public Signal<bool> Closed { get; } = new();

    bool IsRewarded => watched >= VideoTime;

    protected override void OnWake() => Count(0);
    protected override void OnFrame(float time) => Count(time);

    void Count(float time)
    {
        if (!isVideo) return;
        watched += time;
        if (IsRewarded) line.Text = "_Your reward is ready";
        else line.SetTerm("_Your reward in {0}", $"{MathF.Ceiling(VideoTime - watched)}");
    }

    void Close()
    {
        Destroy();
        Closed.Raise(IsRewarded);
    }

    [Preview("ad-video")]
    static Node Video() => new AdCard(AdType.VIDEO);
}
