namespace Strivane.Game;

/// <summary>
/// The strip in which a banner hangs. It lies above the canvas, which moves down for it: so a banner covers nothing, on any screen.
/// </summary>
sealed class BannerRoom : Node
{
    public const float StripHeight = 132;

    public BannerRoom() : base("BannerRoom")
    {
        Add(Strip = new Box("Strip") { Active = false, Fill = Palette.Night, Place = Place.TopWide(StripHeight / 2, StripHeight) });
        Strip.Add(new Image("Logo") { Picture = "logo", Alpha = 0.35f, Place = Place.At(0, 0, 320, 92) });
    }

    public Box Strip { get; }

    /// <summary>The match that has made room before its banner comes.</summary>
    public UIAdSetting? Match { get; set; }

    bool HasBanner => Strip.Children.Count > 1;

    // The strip stays when a popup takes the banner from a match, or a notification takes it from a menu: else all below would jump.
    bool IsKept => Strip.Active && (App.Find<MatchScene>() != null || App.Get<BannerAdsController>().isNotificationEnable);

    protected override void OnWake() => App.Scenes.Changed.Add(this, _ => Open(HasBanner || Match is { MakesRoom: true }));

    protected override void OnFrame(float time) => Open(HasBanner || IsKept || Match is { MakesRoom: true });

    void Open(bool isWanted)
    {
        Strip.Active = isWanted && BannerAdValidator.ShowAds();
        App.Headroom = Strip.Active ? StripHeight : 0;
    }
}
