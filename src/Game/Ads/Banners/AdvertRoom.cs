namespace Strivane.Game;

/// <summary>Room in a popup for the rectangular advert, which always stands in the middle of the screen; the popup moves accordingly.</summary>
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
        Active = GameManager.Instance.dataManager.checkAdForShowing.CanShowRectAd() && AdController.instance.IsAdAvailable(AdType.RECTANGLE);
        popup.Y = popupY;
        popup.Zooms = !Active;
        popup.Zoom = Active ? 1 : popup.Zoom; // the advert has one size
        if (!Active) return false;
        popup.Y += App.Height / 2 - CanvasPosition.Y;
        AdController.instance.ShowBanner(AdType.RECTANGLE);
        return true;
    }

    public void Clear()
    {
        if (Active) AdController.instance.HideBanner(AdType.RECTANGLE);
    }
}
