using System.Globalization;

namespace Strivane.Game.Configuration;

/// <summary>The feature switches and unlock levels of the remote configuration.</summary>
public sealed class Settings
{
    public string app_version = "";
    public int aws_analytics;

    // Lives for missed turns.
    public int totalMissed1v1;
    public int totalMissed2v2;
    public int totalMissedVIP;

    public List<string> is_under_maintenance = []; // version codes without online play
    public string maintenance_message = "";
    public int theme;
    public int pvp_max_lobby = 3;
    public int pvp_TeamUp_max_lobby = 3;
    public List<Video> video = [];
    public int striker_force_start;
    public int striker_force;
    public int starter_pack;
    public int rate = 1; // wins before the rating prompt, 0 for never
    public string ipCountryUrl = "";
    public List<string> rs10Country = [];
    public int LNS_daily_reward_frequency;
    public int activate_chest_box;
    public string godFingerAim = "1";
    public int customchat_On_Off = 1;
    public int customchat_fb_only = 1;
    public WhatsNewData whats_new = new();
    public int isCustomLoadingEnable;
    public int isSpinWheelAutoShow;
    public StreakPocketData streakPocketData = new();
    public AdaptiveAiStats adaptive_ai_stats = new();
    public FreeCashCoinPostResult freeCashCoinPostResult = new();
    public int teamUpUnlockedLevel = 2;
    public int sandboxUnlockedLevel;
    public int vipUnlockedLevel = 2;
    public int xpForWin; // online, at every table; an older server doesn't say
    public int enable_snow;
    public int loginRewardCash;
    public int loginRewardCoin;
    public int spin_wheel_double_up;
    public int report_selectAll_on;
    public int enable_emoji;
    public int enable_trail;
    public int enable_goal_menu;

    /// <summary>How many times longer the god finger makes the aim line.</summary>
    public float GetGodFingerAimLength() =>
        float.TryParse(godFingerAim, NumberStyles.Float, CultureInfo.InvariantCulture, out var length) ? length : 1;
}

/// <summary>The same in short: only the switches of the loading screens and of the wheel that opens by itself.</summary>
public sealed class Util
{
    public int isCustomLoadingEnable;
    public int isSpinWheelAutoShow;
}

/// <summary>A how-to video of the friends panel.</summary>
public sealed class Video
{
    public string title = "";
    public string url = "";
}

/// <summary>The what's-new popup.</summary>
public sealed class WhatsNewData
{
    public int isOn;
    public string alignment = "";
    public int promotionalImageEnabled;
    public string title = "";
    public string message = "";
    public string titleReward = "";
}

/// <summary>Who is offered free coins or cash after a match, and how often.</summary>
public sealed class FreeCashCoinPostResult
{
    public int minLevel;
    public int minCoin;
    public int frequency;
    public int duration;
}
