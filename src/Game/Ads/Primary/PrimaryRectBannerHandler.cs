/*
 * Gives the shared banner pair public names for rectangles: requesting and hiding go through the
 * pair's common logic, while the other calls concern only the placement named and do nothing, or
 * answer false, for one outside the pair.
 */
namespace Strivane.Game;

/// <summary>The first network's rectangles in the middle of the screen.</summary>
sealed class PrimaryRectBannerHandler() : PrimaryBannerPair("RectBannerHandler", AdType.RECTANGLE)
{
    public void RequestRectBanner() => RequestBoth();
    public void HideRectBanner() => HideBoth();
    public void ShowRectBanner(AdHandlerPlacements placement) => At(placement)?.ShowBanner();
    public void DestroyRectBanner(AdHandlerPlacements placement) => At(placement)?.DestroyBanner();
    public bool IsRectBannerVisible(AdHandlerPlacements placement) => At(placement) is { isShowing: true };
}
