/*
 * Carries a level-up from the server's answer to the popup. EmitGetLevelUp sends the level, and
 * the callback either stores the answer in the data manager and calls ShowLevelupScreen, or writes
 * it to the settings when the main screen isn't free. ShowLevelupScreen offers the popup and
 * reports the level and its coins.
 */
namespace Strivane.Game;

/// <summary>Asks what a new level has paid, and has it celebrated on the main screen.</summary>
public static class SocketLevelUp
{
    static readonly Dictionary<int, string> milestones = new()
    {
        [5] = AFInAppEvents.LEVELUP_5,
        [10] = AFInAppEvents.LEVELUP_10,
        [20] = AFInAppEvents.LEVELUP_20,
    };

    static GameManager Hub => GameManager.Instance;

    public static bool IsOnlyHomeScreenOpen() => Hub.canShowLevelupScreen && !Hub.isInResumeFlow;

    public static void EmitGetLevelUp(int level)
    {
        App.Current.Log.Info($"EmitGetLevelUp : shown {App.Current.Settings.GetInt(Constant.offlineLevel)}, reached {level}");
        MySocketManager.Instance.Emit(NetworkConstant.getLevelUp, new() { ["level"] = level }, Hub,
            SessionManager.ForThisAccount<LevelUpData?>(EmitGetLevelUpCallback));
    }

    /// <summary>
    /// Reads levelUpData, so that has to be set first. If the popup has already been asked for, it
    /// returns before the reports, which are thus not sent twice.
    /// </summary>
    public static void ShowLevelupScreen()
    {
        if (PopupPriority.Instance?.IsAskedFor(PriorityPanelState.LevelUpAnimCanvas) == true) return;
        PopupPriority.Offer(5, PriorityPanelState.LevelUpAnimCanvas);
        var level = Hub.dataManager.levelUpData.data.level;
        var coins = Hub.dataManager.levelUpData.data.reward.coins;
        Hub.firebaseManager.FireLevelUpEvent(level);
        if (coins > 0) Hub.firebaseManager.FireEarnCoins(FirebaseConstants.evcLevelUpKey, coins);
        // Level 10 sends an extra event, level 11 none.
        if (milestones.TryGetValue(level, out var milestone)) AppsFlyerEventHandler.StaticEvent(milestone);
        StrivaneAllEvents.virtualCurrencyReceived("Level Up", "level_up", "coin", coins, FirebaseConstants.evcLevelUpKey);
    }

    static void EmitGetLevelUpCallback(LevelUpData? answer)
    {
        if (answer == null) Hub.isInResumeFlow = false;
        else if (!IsOnlyHomeScreenOpen()) App.Current.Settings.Set(Constant.offlineLevelData, Json.Write(answer));
        else
        {
            // Stored before the signal and the popup, since ShowLevelupScreen and the panel take
            // the level and coins from here.
            Hub.dataManager.levelUpData = answer;
            Hub.onModeState.Raise();
            ShowLevelupScreen();
        }
    }
}
