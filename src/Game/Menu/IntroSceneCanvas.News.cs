using System.Globalization;

namespace Strivane.Game;

// The badges, timers and switches that other features reach through the canvas.
public sealed partial class IntroSceneCanvas
{
    Snow? snow;

    /// <summary>With <paramref name="set"/> the sandbox counts as seen.</summary>
    public void SetSandboxBadge(bool set)
    {
        if (set) GameProperties.SandboxBadge = 1;
        MainMenuButtons.Instance?.SetUI();
    }

    /// <summary>The goals have news, or none any more.</summary>
    public void GoalNotifyUI() => MainMenuButtons.Instance?.SetUI();

    public void OnSnowEffect() => snow ??= Insert(Online.Index, new Snow(falls: !GameUtility.IsLowerMemorySize()));

    // Each is named for the state that it ends.
    public void OnclickMusicOn() => SwitchMusic(0);
    public void OnclickMusicOff() => SwitchMusic(1);
    public void OnclickSoundOn() => Sound_handler.Instance.SwitchSound(on: false);
    public void OnclickSoundOff() => Sound_handler.Instance.SwitchSound(on: true);

    /// <summary>When the offer of a striker ends; null without one.</summary>
    internal static DateTime? StrikerOfferEnd()
    {
        var offer = Hub.dataManager.appJSONData.strikerIAPOffer;
        var stands = offer.IsOfferActive() && offer.id < Hub.dataManager.equipmentDataRoot.d.strikers.Count;
        return stands && DateTime.TryParse(offer.endTime, CultureInfo.InvariantCulture, out var end) ? end : null;
    }

    IEnumerable<Wait> StrikerOfferTimer(DateTime end)
    {
        while (App.Now < end) yield return Wait.Seconds(1);
        MainMenuButtons.Instance?.SetUI();
        PopupPriority.Instance?.ShowPopup(new(PriorityPanelState.PanelStrikerOffer, entry: false));
    }

    void SwitchMusic(int on)
    {
        App.Settings.Set(Constant.keyMusic, on);
        Sound_handler.Instance.SetBGMusic();
    }

    void GachaPopupOpen(bool open) => isGachaPopup = open;

    /// <summary>A level that was reached elsewhere is celebrated on the main screen.</summary>
    void OnUIStateChanged(MainMenuUIPanelState state)
    {
        Hub.canShowLevelupScreen = state == MainMenuUIPanelState.MainMenuScreen;
        if (!Hub.canShowLevelupScreen || !Built.Has(PriorityPanelState.LevelUpAnimCanvas)) return;
        if (Hub.dataManager.Stored<LevelUpData>(Constant.offlineLevelData) is not { } level) return;
        Hub.dataManager.levelUpData = level;
        App.Settings.Set(Constant.offlineLevelData, "");
        SocketLevelUp.ShowLevelupScreen();
    }
}
