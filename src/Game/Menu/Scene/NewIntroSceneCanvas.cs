/*
 * Picks the opening panel from flags that other features leave in the hub, the first match
 * winning, and then clears the store and settings requests so that they count once.
 */
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>Chooses the panel on which the menu opens.</summary>
static class NewIntroSceneCanvas
{
    const int AsksGuestsEvery = 5; // starts

    public static State FirstPanel()
    {
        var hub = GameManager.Instance;
        var wanted = hub.loadChallangeList ? State.ChallengeModeScreen
            : hub.isOMPStoreOpen ? State.Store
            : hub.opensSettings ? State.SettingsPanel
            : AsksToSignIn(hub) ? State.SelectLoginScreen
            : State.MainMenuScreen;
        // Must come before the reset below, since it reads isOMPStoreOpen.
        if (!hub.isOMPStoreOpen && hub.ompGameType is OMPGameType.Global or OMPGameType.TeamUp) hub.isOMPselectionMode = false;
        hub.isOMPStoreOpen = hub.opensSettings = false;
        return wanted;
    }

    static bool AsksToSignIn(GameManager hub)
    {
        if (hub.isGameRunning) return false;
        var login = hub.dataManager.PlayerProfileData.loginType;
        if (login != LoginType.GuestLogin) return login == LoginType.None;
        var starts = App.Current.Settings.GetInt(Constant.gameCount);
        // Guests are asked at starts 1, 5, 10 and so on; a count of 0 also passes.
        return starts == 1 || starts % AsksGuestsEvery == 0;
    }
}
