namespace Strivane.Game;

/// <summary>Whether the player may spin, as far as the game knows.</summary>
public static class Spins
{
    public static SpinWheelTime Time => Data.spinWheelTime.d;

    /// <summary>A video has earned a spin. It is stored, so that the spin outlives the game.</summary>
    public static bool IsOwed
    {
        get => App.Current.Settings.GetInt(Constant.prefasSpinAgainStatus) != 0;
        set => App.Current.Settings.Set(Constant.prefasSpinAgainStatus, value ? 1 : 0);
    }

    public static int Granted => Data.PlayerProfileData.spinWheelAgainRewardCount;
    public static bool IsClockRunning => Time.timer >= 1 && !IsOwed;
    public static bool IsReady => !IsClockRunning || Granted > 0;

    static DataManager Data => GameManager.Instance.dataManager;

    /// <summary>Takes the server's word on the next spin.</summary>
    public static void TakeTime(SpinWheelTimeCallback? answer)
    {
        if (answer == null) return;
        GameManager.Instance._IsSpinWheelTimeFetched = true;
        Data.spinWheelTime = answer;
        answer.dueAt = answer.d.timer > 0 ? App.Current.Now.AddMilliseconds(answer.d.timer) : null;

        // With none left, the owed one was spun, and only its answer lost.
        if (answer.d.timer < 1 || answer.d.spinAgain == 0) IsOwed = false;
        FreeChips.Instance?.CheckAndSetTimer();
    }
}
