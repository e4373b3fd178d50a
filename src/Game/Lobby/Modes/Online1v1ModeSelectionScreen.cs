/*
 * Offers the open tables and the VIP lounge, and keeps the lounge's tile in step with
 * VipTimerHandler. On show the tile is drawn once from the current time, then the screen listens
 * to the timer for as long as it is shown. Ticks and state changes both end in OnStateChange,
 * which picks one of four looks.
 */
namespace Strivane.Game;

/// <summary>One against one: at the open tables, or in the VIP lounge, whose tile tells whether and when it can be entered.</summary>
public sealed class Online1v1ModeSelectionScreen : ModeScreen
{
    public Online1v1ModeSelectionScreen() : base(MainMenuUIPanelState.Online1v1SelectModePanel, "_Play online")
    {
        PutTiles(new TipsTextScroller { Rests = true }, oneVsOneBtn, vipButton);
        oneVsOneBtn.Clicked.Add(this, OnClickOneVsOneButton);
        vipButton.Clicked.Add(this, OnClickVipButton);
    }

    protected override void OnShow()
    {
        base.OnShow();
        App.Settings.Set(Constant.prefasBadgeTeamUp, 1);
        // Draws the tile now; otherwise it would keep its last look until the timer's next signal.
        SetUI();
        VipTimerHandler.Instance.onStateChange.AddWhileShown(this, OnStateChange);
        VipTimerHandler.Instance.onTickUpdate.AddWhileShown(this, OnTimerTick);
    }

    static void OnClickOneVsOneButton() => Canvas.OnClick1v1();

    static void OnClickVipButton() => Canvas.OnClickVipLoungeButton();

    void SetUI() => OnTimerTick(VipTimerHandler.Instance.GetRemainingTime());

    void OnTimerTick(string time) => OnStateChange(VipTimerHandler.CurrentTimerType, time);

    void OnStateChange(TimerType timerType, string time)
    {
        var unlocks = Configuration.settings.vipUnlockedLevel;
        // Level outranks the clock: with an unlock level of 5, a player at level 4 sees the lock
        // even while the lounge is open.
        if (Profile.level < unlocks) vipButton.ShowLocked(Phrase.Of("_Unlocks at level {0}", unlocks));
        else if (timerType == TimerType.FUTURE) vipButton.ShowCountdown(time);
        else if (timerType == TimerType.PRESENT) vipButton.ShowOpen();
        else vipButton.ShowClosed();
    }
}
