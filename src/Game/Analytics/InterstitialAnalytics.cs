/*
 * Maps the scene that an advert interrupts to calls on the FirebaseManager and, for some scenes,
 * on StrivaneAllEvents. FireBeforeInterstitialAdOpen reads the current scene itself, while
 * FireAfterInterstitialAdOpen goes by the scene that its caller passes. A scene without a case
 * only gets a log line.
 */
namespace Strivane.Game;

/// <summary>Picks the events of a full-screen advert by the mode that it interrupts.</summary>
public static class InterstitialAnalytics
{
    static FirebaseManager Reports => GameManager.Instance.firebaseManager;

    /// <summary>An advert is about to be shown.</summary>
    public static void FireBeforeInterstitialAdOpen()
    {
        var scene = GameUtility.currentSceneState;
        switch (scene)
        {
            case SceneState.COMPUTER: Reports.FireCompShown(true); Fetched("Comp-Fetch"); break;
            case SceneState.LMP: Reports.FireLocalShown(true); Fetched("P&P-Fetch"); break;
            case SceneState.OMP: Reports.FireOMPFetchPost(); Fetched("OMP-Fetch"); break;
            case SceneState.CHALLENGE: Reports.FireChallengeShown(true); Fetched("Trickshot-Fetch"); break;
            // The sandbox sends no separate fetch event, unlike the modes above.
            case SceneState.SANDBOX: Reports.FireInterstitial(FirebaseConstants.keySandboxInterstitialPre); break;
            default: NoteOtherScene(scene); break;
        }
        static void Fetched(string mode) => StrivaneAllEvents.InterstitalAdFetch("pre", mode, "interstital");
    }

    /// <summary>The advert has opened: <paramref name="value"/> is 1 before a match, 2 after one or on leaving.</summary>
    public static void FireAfterInterstitialAdOpen(int value, SceneState prevScene)
    {
        // Any value but 1 counts as after the match; the OMP cases don't look at it.
        var pre = value == 1;
        switch (prevScene)
        {
            case SceneState.COMPUTER: Reports.FireCompShown(pre); break;
            case SceneState.LMP: Reports.FireLocalShown(pre); break;
            // Has to stand before the plain OMP case, which matches a VIP lobby too.
            case SceneState.OMP when GameManager.Instance._isVipLobby == 1: Reports.FireVIPPost(); break;
            case SceneState.OMP: Reports.FireOMPPost(); break;
            case SceneState.CHALLENGE: Reports.FireChallengeShown(pre); break;
            // The three team-up cases are tried in order: with any value but 2 nothing is
            // reported, and only then is the mode looked at.
            case SceneState.TEAMUP when value != 2: break;
            case SceneState.TEAMUP when Modes.TeamUp.TeamUpGame.Instance is { isGlobalMode: true }: Reports.FireTeamupOMPPost(); break;
            // Also reached when there is no TeamUpGame instance, since the pattern above fails on
            // null.
            case SceneState.TEAMUP:
                Reports.FireTeamupPost();
                StrivaneAllEvents.InterstitalAdShown("post", " Teamup-OMP-Shown", "interstital");
                break;
            case SceneState.SANDBOX:
                Reports.FireInterstitial(pre ? FirebaseConstants.keySandboxInterstitialPre : FirebaseConstants.keySandboxInterstitialPost);
                break;
            default: NoteOtherScene(prevScene); break;
        }
    }

    static void NoteOtherScene(SceneState scene) => App.Current.Log.Info($"ANALYTICS: Invalid scene to fire ad log: {scene}");
}
