namespace Strivane.Game;

/// <summary>Where adverts may appear, and how often.</summary>
public sealed class AdsSetting
{
    public TS TS = new();
    public OMP OMP = new();
    public COM COM = new();
    public SBOX SBOX = new();
    public StarterPackAds starterPackAds = new();
    public int exitAd;
    public int appOpenAd;
    public BannerPosition bannerPosition = new();
    public AdRefreshStats adRefreshStats = new();
    public GetAdsConfig getAdsConfig = new();
    public int admob_gdpr_on;

    /// <summary>Whether there are others than the videos that a player asks for.</summary>
    internal bool HasUnaskedAdverts =>
        TS.post > 0 || OMP.post > 0 || COM.post > 0 || COM.pre > 0 || SBOX.post > 0 || SBOX.pre > 0 || exitAd > 0 || appOpenAd > 0
        || getAdsConfig.splashBanner != 0 || BannerRule.Of.Values.Any(rule => rule.Switch(bannerPosition) == 1);
}

/// <summary>Adverts of the trick shots: one after every so many levels.</summary>
public sealed class TS
{
    public int post = 1;
}

/// <summary>Adverts of online matches.</summary>
public sealed class OMP
{
    public int post = 1;
}

/// <summary>Adverts of offline matches.</summary>
public sealed class COM
{
    public int post = 1;
    public int pre = 1;
    public int postOnAction;
}

/// <summary>Adverts of the sandbox.</summary>
public sealed class SBOX
{
    public int post = 1;
    public int pre = 1;
    public int ftue = 1;
    public int preNoAd = 1;
}

/// <summary>How many matches a new player has peace, and when the starter pack is offered.</summary>
public sealed class StarterPackAds
{
    public List<int> starterPack = [];
    public int rect;
    public int pre;
}

/// <summary>One switch for each screen that may carry a banner.</summary>
public sealed class BannerPosition
{
    public int banner_coputer_gametype;
    public int banner_trickshot_level;
    public int banner_pass_and_play_gametype;
    public int banner_spinwheel;
    public int banner_offline_result;
    public int banner_online_result;
    public int banner_online_gameselect;
    public int banner_chest;
    public int banner_matchmaking;
    public int banner_computer_ingame;
    public int banner_trickshot_ingame;
    public int banner_viploungescreen;
    public int banner_microphonepermission;
    public int banner_loginrequiredscreen;
    public int banner_online_one_v_one_ingame;
    public int banner_online_two_v_two_ingame;
    public int banner_online_one_v_one_selection;
    public int banner_sandbox;
    public int banner_sandbox_selection;
    public int banner_invite_and_earn;
    public int banner_invite_and_earn_reward;
    public int banner_queen_chest;
    public int banner_tutorial_match;
}

/// <summary>Whether a long pause reloads the adverts.</summary>
public sealed class AdRefreshStats
{
    public int adrefresh_check;
    public float ads_refresh_duration = 60;
}

/// <summary>The order in which the advert networks are asked.</summary>
public sealed class GetAdsConfig
{
    public int[] banner_seq = [];
    public int[] interstitial_seq = [];
    public int[] rv_seq = [];
    public int[] rectBanner_seq = [];
    public float banner_switch_interval;
    public int splashBanner;
}
