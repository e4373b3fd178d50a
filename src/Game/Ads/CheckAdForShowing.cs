namespace Strivane.Game;

/// <summary>
/// Whether an advert is due: each mode shows one at every so many occasions. A due interstitial that isn't loaded yet stays
/// due for the next occasion.
/// </summary>
public sealed class CheckAdForShowing
{
    static DataManager Data => GameManager.Instance.dataManager;
    static AdsSetting Rules => Data.appJSONData.ads_setting;
    static AdController Ads => AdController.instance;
    static int MatchesStarted => App.Current.Settings.GetInt(Constant.prefasInGameCount);
    static bool IsProtected => Data.PlayerProfileData.newUser != 0 && MatchesStarted < Rules.starterPackAds.pre;

    /// <summary>For matches against the computer and on one device.</summary>
    public bool CanShowOfflineModeAd(AdPlacement adPlacement) => adPlacement switch
    {
        AdPlacement.WF => IsDue(ref Data.offlinePostInterval, Rules.COM.post),
        AdPlacement.RTB => IsDue(ref Data.offlinePreInterval, IsProtected ? 0 : Rules.COM.pre),
        _ => false,
    };

    /// <summary>For leaving an online match.</summary>
    public bool CanShowOMPAd() => IsDue(ref Data.ompPostInterval, Rules.OMP.post);

    /// <summary>For the sandbox.</summary>
    public bool CanShowSBAd(AdPlacement adPlacement)
    {
        var isFirst = App.Current.Settings.GetInt(Constant.prefasSBInGameCount) <= Rules.SBOX.preNoAd;
        return adPlacement switch
        {
            AdPlacement.WF => IsDue(ref Data.sBoxPostInterval, Rules.SBOX.post),
            AdPlacement.RTB => IsDue(ref Data.sBoxPreInterval, isFirst || IsProtected ? 0 : Rules.SBOX.pre),
            _ => false,
        };
    }

    /// <summary>For the end of a trick shot; not every question counts as an occasion.</summary>
    public bool CanShowTrickShotAd(bool argCanIncreament) => IsDue(ref Data.trickShotPostInterval, Rules.TS.post, argCanIncreament);

    public bool CanShowRectAd() => !Ads.CheckForNoAdsPurchase() && MatchesStarted >= Rules.starterPackAds.rect;

    public bool CanShowStarterPack()
    {
        var hub = GameManager.Instance;
        if (Ads.CheckForNoAdsPurchase() || !hub.isFetchedStarterPack || !hub.isFetchedEquipment) return false;
        if (Data.appJSONData.settings.starter_pack == 0 || IAPStatusHelper.IsNoPackActive()) return false;
        var offers = Rules.starterPackAds.starterPack;
        return offers.Contains(MatchesStarted) || (offers.Count > 0 && MatchesStarted >= offers[^1]);
    }

    /// <summary>Counts an occasion, and answers whether it is one of every <paramref name="interval"/>; 0 means never.</summary>
    static bool IsDue(ref int occasion, int interval, bool counts = true)
    {
        if (Ads.CheckForNoAdsPurchase()) return false;
        var due = interval >= 1 && occasion % interval == 0;
        if ((due || !counts) && !Ads.IsAdAvailable(AdType.INTERSTITIAL))
        {
            Ads.RequestInterstitial(_ => { });
            return false;
        }
        if (counts) occasion++;
        return due;
    }
}
