namespace Strivane.Game.Modes.Legacy;

/// <summary>
/// The second of warning before an advert on the way out of an older trick shot. It counts whether or not the popup that asked is
/// shown.
/// </summary>
public sealed class TakeBreak : Node
{
    const int FirstIndexWithAdverts = 3;
    const float Time = 1;

    public readonly Node panelTakeBreak = new("panelTakeBreak") { Active = false };

    public TakeBreak() : base(nameof(TakeBreak))
    {
        Add(panelTakeBreak).Add(new Dim());
        var popup = panelTakeBreak.Add(new Popup("Window", "_Take a break", Popup.Question, close: false));
        popup.Body.Add(new Image("Picture") { Picture = "gift-tea", Place = Place.At(0, 0, 260, 260) });
        popup.Say("_A short advert, and on we go.");
    }

    public static bool HasAdverts => GameManager.Instance.currentLevelNumber >= FirstIndexWithAdverts;

    static CheckAdForShowing Due => GameManager.Instance.dataManager.checkAdForShowing;

    /// <summary>Counts an occasion, and shows the advert if it is due.</summary>
    public static bool ShowAd(InterstitialStatusEvent callback)
    {
        if (!Due.CanShowTrickShotAd(true)) return false;
        AdController.instance.ShowInterstitial(callback);
        return true;
    }

    /// <summary>What every advert's callback does here. It may be told after the scene has gone.</summary>
    public static void Follow(AdStatus status)
    {
        if (status == AdStatus.OPENED) WayOut.ReportOpened();
        if (status == AdStatus.CLOSED) AdController.instance.RequestInterstitial(null);
    }

    /// <summary>Begins the break if an advert is due. <paramref name="then"/> is told after it whether one was shown.</summary>
    public bool Begin(InterstitialStatusEvent callback, Action<bool> then)
    {
        if (!Due.CanShowTrickShotAd(false)) return false;
        panelTakeBreak.Active = true;
        After(Time, () =>
        {
            then(ShowAd(callback));
            panelTakeBreak.Active = false;
        });
        return true;
    }
}
