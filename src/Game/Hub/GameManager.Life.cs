using System.Globalization;

namespace Strivane.Game;

// What the session log hears of the program itself: minimised, back again, short of memory.
public partial class GameManager
{
    const int InForeground = 902, InBackground = 903, LowOnMemory = 904;

    static string LogTime => GameUtility.UtcNow.ToString(CultureInfo.InvariantCulture);

    /// <summary>Is logged once in a run.</summary>
    public void OnLowMemory()
    {
        if (isLowMemorySent) return;
        isLowMemorySent = true;
        Logger.LogEvent(LoggerLevel.InternalServer, LifeRecord(LowOnMemory, "Low_Memory")
            .AddItemInExtraInfo("userId", dataManager.PlayerProfileData._id)
            .AddItemInExtraInfo("maxTextureSize", "0") // the game draws without textures
            .AddItemInExtraInfo("userDeviceModel", Device.Model)
            .AddItemInExtraInfo("time", LogTime)
            .AddItemInExtraInfo("systemMemorySize", $"{Device.Memory}"));
    }

    /// <summary>Nobody waits for this player: he plays against the computer, beside a friend, or practises.</summary>
    static bool PlaysAlone() => GameUtility.GetActiveScene() is SceneState.COMPUTER or SceneState.LMP or SceneState.CHALLENGE
        or SceneState.SANDBOX or SceneState.TUTORIAL or SceneState.TUTORIALMATCH;

    static bool AsksBeforeClosing() => RunningMatch.Scene?.AsksBeforeClosing() ?? ButtonHandler.Instance?.AsksBeforeClosing() == true;

    void OnApplicationPause(bool paused)
    {
        if (paused) App.Settings.Set(Constant.prefasLastActiveTime, LogTime);
        var record = paused ? LifeRecord(InBackground, "Game_In_Background") : LifeRecord(InForeground, "Game_In_Foreground");
        Logger.LogEvent(
            LoggerLevel.InternalServer,
            record.AddItemInExtraInfo("time", LogTime).AddItemInExtraInfo("loggedInFirebase", "True"));
        if (paused) SBAnalyticsStats.Flush();
    }

    LogDataEventUnit LifeRecord(int id, string name) => new LogDataEventUnit(id, App.Scenes.Active).AddItemInExtraInfo("nameOfEvent", name);
}
