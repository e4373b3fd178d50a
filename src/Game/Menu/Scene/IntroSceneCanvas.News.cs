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
    public void GoalNotifyUI()
    {
        MainMenuButtons.Instance?.SetUI();
        (dictUIPanels.GetValueOrDefault(MainMenuUIPanelState.PanelEvent) as PanelEvent)?.ShowGoalNews();
    }

    public void OnSnowEffect() => snow ??= Insert(Online.Index, new Snow(falls: !GameUtility.IsLowerMemorySize()));

    // The buttons are named for the state that they show: "MusicOn" switches the music off.
    public void OnclickMusicOn() => Sound_handler.Instance.SwitchMusic(on: false);
    public void OnclickMusicOff() => Sound_handler.Instance.SwitchMusic(on: true);
    public void OnclickSoundOn() => Sound_handler.Instance.SwitchSound(on: false);
    public void OnclickSoundOff() => Sound_handler.Instance.SwitchSound(on: true);

    /// <summary>The offer of a striker comes and goes by the offer clock, and with what the server tells of the player.</summary>
    static IEnumerable<Wait> StrikerOfferTimer()
    {
        for (var stood = false; ;)
        {
            yield return Wait.Seconds(1);
            if (stood == Hub.dataManager.appJSONData.strikerIAPOffer.IsOfferActive()) continue;
            stood = !stood;
            MainMenuButtons.Instance?.SetUI();
            if (!stood) PopupPriority.Instance?.Withdraw(PriorityPanelState.PanelStrikerOffer);
        }
    }

    /// <summary>A level that was reached elsewhere is celebrated on the main screen.</summary>
    void OnUIStateChanged(MainMenuUIPanelState state)
    {
        Hub.canShowLevelupScreen = state == MainMenuUIPanelState.MainMenuScreen;
        if (!Hub.canShowLevelupScreen) return;
        var level = Hub.dataManager.Stored<LevelUpData>(Constant.offlineLevelData);
        if (level == null) return;
        Hub.dataManager.levelUpData = level;
        App.Settings.Set(Constant.offlineLevelData, "");
        SocketLevelUp.ShowLevelupScreen();
    }
}
