namespace Strivane.Game;

/// <summary>Where a banner is allowed: in an upright window, and beside some matches only in a tall one.</summary>
public static class BannerAdValidator
{
    /// <summary>The window's width divided by its height, to two decimals.</summary>
    public static float GetAspectRatio() => (float)Math.Round((decimal)App.Current.Ratio, 2, MidpointRounding.ToEven);

    public static bool ShowAds() => GetAspectRatio() < 0.7f;
    public static bool CanShowAdInGame() =>
        GetAspectRatio() is >= Constant.minimumAspectRatioForBanner and <= Constant.maximumAspectRatioForBanner;

    public static bool CanShowBannerAd(BannerScreen bannerScreen, bool enableBanner)
    {
        if (IsPlain(bannerScreen)) return enableBanner && ShowAds();
        if (!BannerRule.Of.TryGetValue(bannerScreen, out var rule)) return false;
        if (rule.Switch(GameManager.Instance.dataManager.appJSONData.ads_setting.bannerPosition) != 1) return false;
        return rule.InGame ? CanShowAdInGame() : ShowAds();
    }

    /// <summary>Whether the machine has too little memory.</summary>
    public static bool IsLowerEnd(LowerEndTagPlacment placement)
    {
        var needed = placement == LowerEndTagPlacment.LANGUAGE_SELECTION ? 1100 : 600;
        return Device.Memory < needed;
    }

    /// <summary>These two have no switch: they only take the banner away, and give it back.</summary>
    internal static bool IsPlain(BannerScreen screen) => screen is BannerScreen.BANNER_NONE or BannerScreen.BANNER_NOTIFICATION;
}
