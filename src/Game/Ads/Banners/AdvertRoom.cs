namespace Strivane.Game;

/// <summary>
/// Room in a popup for the rectangular advert. That always stands in the middle of the screen, so the popup moves until its room
/// is there.
/// </summary>
public sealed class AdvertRoom : Node
{
    public const float AdvertHeight = 620;

    readonly Popup popup;
    readonly float popupY;

    public AdvertRoom(Popup popup) : base("Advert")
    {
        this.popup = popup;
        popupY = popup.Y;
        Active = false;
        Place = Place.TopWide(0, AdvertHeight);
    }

    /// <summary>Shows an advert if one is due and loaded; answers whether it does.</summary>
    public bool Fill()
    {
        var isDue = GameManager.Instance.dataManager.checkAdForShowing.CanShowRectAd();
        Active = isDue && AdController.instance.IsAdAvailable(AdType.RECTANGLE);
        popup.Y = popupY;
        popup.Zooms = !Active;
        if (!Active) return false;
        popup.Zoom = 1; // the advert has one size
        popup.Y += App.Height / 2 - CanvasPosition.Y;
        AdController.instance.ShowBanner(AdType.RECTANGLE);
        return true;
    }

    public void Clear()
    {
        if (Active) AdController.instance.HideBanner(AdType.RECTANGLE);
    }
}
