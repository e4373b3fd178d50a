#if DEBUG
namespace Strivane.Game;

/// <summary>For developers: shows an advert of each type, and tells how it fared. Its video pays nothing.</summary>
public sealed class AdTESTPopup : Dialog
{
    static readonly AdType[] banners = [AdType.BANNER, AdType.RECTANGLE];

    readonly Label status = new("Status")
    {
        Verbatim = true,
        Style = Letter.Caption.Centered,
        Color = Palette.Muted,
        Place = Place.TopWide(0, 40),
    };

    public AdTESTPopup() : base("AdTESTPopup", "Adverts")
    {
        foreach (var type in banners) Offer(type, () => Switch(type));
        Offer(AdType.INTERSTITIAL, () => Ads.ShowInterstitial(Tell));
        Offer(AdType.VIDEO, () => Ads.ShowRewardedVideo(Tell));
        Offer(AdType.APP_OPEN, () => Ads.ShowAppOpenAd());
        Window.Body.Add(status);
    }

    static AdController Ads => AdController.instance;

    protected override void OnClickBack()
    {
        Ads.UnRegisterCallBack(Tell);
        foreach (var type in banners) Ads.HideBanner(type);
        Close();
    }

    void Offer(AdType type, Action show)
    {
        var button = Window.Body.Add(new QuietButton($"{type}", $"{type}") { Place = Place.TopWide(0, 108) });
        button.Clicked.Add(this, () =>
        {
            status.Text = Ads.IsAdAvailable(type) ? $"{AdStatus.LOADED}" : $"{AdStatus.REQUESTED}";
            show();
        });
    }

    static void Switch(AdType type)
    {
        var isShown = type == AdType.RECTANGLE ? Ads.isRectBannerShowing : Ads.isBannerShowing;
        if (isShown) Ads.HideBanner(type);
        else Ads.ShowBanner(type);
    }

    void Tell(AdStatus heard) => status.Text = $"{heard}";

    [Preview("ad-test")]
    static Node Preview()
    {
        var screen = new Node("Screen");
        screen.Add(new Background());
        screen.Add(new AdTESTPopup());
        return screen;
    }
}
#endif
