/*
 * Decides, screen by screen, which configuration value governs a banner and what is reported when
 * it shows. BannerAdValidator looks a screen up in the table, hands the configured banner
 * positions to Switch, and goes on only if the result is 1; InGame then picks its range of window
 * ratios instead of the plain upper limit. BannerAdsController calls Reported just before it shows
 * the banner, and reports nothing if the delegate or its result is null. The rows hold delegates,
 * so settings, scene and lobby are read at each call and not when the table is built.
 */
using static Strivane.Game.BannerScreen;
using static Strivane.Game.FirebaseConstants;

namespace Strivane.Game;

/// <summary>
/// A screen's switch in the configuration, the name under which its banner is reported, and whether it needs a tall window.
/// </summary>
sealed record BannerRule(Func<BannerPosition, int> Switch, Func<string?>? Reported = null, bool InGame = false)
{
    /// <summary>A screen that has no row here has no banner of its own.</summary>
    public static readonly Dictionary<BannerScreen, BannerRule> Of = new()
    {
        [BANNER_COPUTER_GAMETYPE] = new(on => on.banner_coputer_gametype, () => keyCompLevelSelect),
        [BANNER_TRICKSHOT_LEVEL] = new(on => on.banner_trickshot_level, () => keyTSLevelSelect),
        [BANNER_PASS_AND_PLAY_GAMETYPE] = new(on => on.banner_pass_and_play_gametype, () => keyPnPLevelSelect),
        [BANNER_SPINWHEEL] = new(on => on.banner_spinwheel, () => keySpinWheelSelectScreen),
        [BANNER_OFFLINE_RESULT] = new(on => on.banner_offline_result, OfflineResult),
        [BANNER_ONLINE_RESULT] = new(on => on.banner_online_result, OnlineResult),
        [BANNER_ONLINE_GAMESELECT] = new(on => on.banner_online_gameselect, () => keyOMPSelectScreen),
        [BANNER_CHEST] = new(on => on.banner_chest, Chest),
        [BANNER_MATCHMAKING] = new(on => on.banner_matchmaking, Matchmaking),
        [BANNER_COMPUTER_INGAME] = new(on => on.banner_computer_ingame, AgainstComputer),
        [BANNER_TRICKSHOT_INGAME] = new(on => on.banner_trickshot_ingame, () => keyTSInGame),
        [BANNER_VIPLOUNGESCREEN] = new(on => on.banner_viploungescreen),
        [BANNER_MICROPHONEPERMISION] = new(on => on.banner_microphonepermission),
        [BANNER_LOGINREQUIREDSCREEN] = new(on => on.banner_loginrequiredscreen),
        [BANNER_ONLINE_ONE_V_ONE_INGAME] = new(on => on.banner_online_one_v_one_ingame, FirstMatch, InGame: true),
        [BANNER_ONLINE_TWO_V_TWO_INGAME] = new(on => on.banner_online_two_v_two_ingame, InGame: true),
        [BANNER_ONLINE_ONE_V_ONE_SELECTION] = new(on => on.banner_online_one_v_one_selection, () => key1v1GameSelectScreen),
        [BANNER_SANDBOX] = new(on => on.banner_sandbox, () => keySandboxBannerInGame, InGame: true),
        [BANNER_SANDBOX_SELECTION] = new(on => on.banner_sandbox_selection, () => keySandboxBannerSelection),
        [BANNER_INVITE_AND_EARN] = new(on => on.banner_invite_and_earn, () => keyReferAndEarnSent),
        [BANNER_INVITE_AND_EARN_REWARD] = new(on => on.banner_invite_and_earn_reward, () => keyReferAndEarnAccept),
        [BANNER_QUEEN_CHEST] = new(on => on.banner_queen_chest, () => keyQueenChestScreen),
        [BANNER_TUTORIAL_MATCH] = new(on => on.banner_tutorial_match, InGame: true),
    };

    /// <summary>
    /// Read anew on each use, so building the table needs no GameManager yet.
    /// </summary>
    static GameManager Hub => GameManager.Instance;

    static string Chest() => GachaService.Instance.IsFtueSlotSelected ? keyFtueChest : keyChestUnlockScreen;
    static string Matchmaking() => Hub.ompGameType.IsVip ? keyVIPMatchMakingScreen : keyOMPMatchMakingScreen;
    /// <summary>
    /// Every game type but freeStyle is reported under the second name.
    /// </summary>
    static string AgainstComputer() => Hub.gameType == GameType.freeStyle ? keyCompInGameFree : keyCompInGameBnW;
    /// <summary>
    /// Gives a name only in the TUTORIALMATCH scene. In any other scene the null lets the banner of
    /// a one-against-one match show without a report.
    /// </summary>
    static string? FirstMatch() => GameUtility.GetActiveScene() == SceneState.TUTORIALMATCH ? keyFtueMatchmaking : null;
    /// <summary>
    /// Only the value 1 counts as a VIP lobby; Matchmaking goes by the chosen game type instead.
    /// </summary>
    static string OnlineResult() => Hub._isVipLobby == 1 ? keyVIPResultScreen : keyOMPResultScreen;

    /// <summary>
    /// Three modes share one result screen, so the active scene tells them apart. From any other
    /// scene the banner may still show, but goes unreported.
    /// </summary>
    static string? OfflineResult() => GameUtility.GetActiveScene() switch
    {
        SceneState.COMPUTER => keyCompResultScreen,
        SceneState.LMP => keyPnPResultScreen,
        SceneState.CHALLENGE => keyTSResultScreen,
        _ => null,
    };
}
