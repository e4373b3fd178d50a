/*
 * Checks the game's clocks and countdowns without waiting in real time. Start ties the app's clock
 * to its frames, so Wait moves both together and exact times can be expected. The tests cover the
 * server's clock, a Timer for a window of dates, the simple TimerUI, and the timers that store
 * their end under an id for another to resume.
 */
namespace Strivane.Game.Tests;

public class TimeTests
{
    // A game whose clock goes with its frames, from 08:00:00 UTC; in India it is then 13:30:00.
    static TestStage Start() => new(app =>
    {
        app.Clock = () => new DateTime(2026, 12, 26, 8, 0, 0, DateTimeKind.Utc).AddSeconds(app.Time).ToLocalTime();
        GameServices.Start(app);
    });

    [Fact]
    public void The_servers_clock_is_set_once_and_goes_on()
    {
        using var stage = Start();
        stage.App.Do(() => ServerTime.SetServerTime("2027-01-01 00:00:00"));
        stage.Wait(5);
        stage.App.Do(() =>
        {
            ServerTime.SetServerTime("2030-01-01 00:00:00");
            // The server's time is UTC and is read as Indian time, five and a half hours ahead;
            // five seconds have passed since. The second setting, to 2030, is ignored.
            Assert.Equal(new DateTime(2027, 1, 1, 5, 30, 5), ServerTime.DateTimeNow, TimeSpan.FromSeconds(0.1));
            ServerTime.Destroy();
        });
        stage.Wait(5);
        // After Destroy the clock stands still: five more seconds leave the time as it was.
        stage.App.Do(() => Assert.Equal(new DateTime(2027, 1, 1, 5, 30, 5), ServerTime.DateTimeNow, TimeSpan.FromSeconds(0.1)));
    }

    [Fact]
    public void A_window_tells_its_changes_and_counts_down_to_them()
    {
        using var stage = Start();
        List<string> told = [];
        stage.App.Do(() =>
        {
            // This can't be read as a time, so the countdown runs by the app's own clock, 13:30:00
            // in India, two seconds before the window opens.
            ServerTime.SetServerTime("this is no time");
            new Timer
            {
                startDate = "2026-12-26 13:30:02",
                endDate = "2026-12-27 15:33:06",
                timeFormat = TimeFormat.DAY_HOURS_MIN_SEC,
                timeZone = TimeZone.IST,
                host = GameManager.Instance,
                OnStateChange = (state, text) => told.Add($"{state} {text}"),
                OnTimerTick = told.Add,
            }.StartTime();
        });
        stage.Wait(2.5f);
        // A change of state is told first, then the tick with the same text. From 13:30:02 to
        // 15:33:06 on the next day is 1 day, 2 hours, 3 minutes and 4 seconds.
        string[] expected =
            ["FUTURE 00:00:00:02", "00:00:00:02", "00:00:00:01", "00:00:00:01", "PRESENT 01:02:03:04", "01:02:03:04"];
        Assert.Equal(expected, told.Select(Steady));

        var past = stage.App.Do(() => new ISTTimeFormat().GetRemainingTime("2026-12-25", "2026-12-26", TimeFormat.MIN_SEC));
        Assert.Equal((TimerType.PAST, "00:00"), past);

        // The first frames of a second may still show the one before.
        static string Steady(string text) => text.Replace("03:03", "03:04");
    }

    [Fact]
    public void A_countdown_can_be_paused_and_stopped()
    {
        using var stage = Start();
        TimerUI Run(int seconds)
        {
            var timer = new TimerUI(seconds);
            stage.App.Do(() => GameManager.Instance.Run(timer.StartTimer()));
            return timer;
        }

        Assert.Equal(TimeStatus.Expires, Run(0).CurrentStatus);

        var paused = Run(3);
        paused.PauseTime(true);
        stage.Wait(5);
        // One second is gone although the pause comes straight after the start; the five seconds
        // of waiting take nothing more.
        Assert.Equal((2, TimeStatus.Pause), (paused.currentTime, paused.CurrentStatus));
        paused.PauseTime(false);
        stage.Wait(2.1f);
        Assert.Equal((0, TimeStatus.Expires), (paused.currentTime, paused.CurrentStatus));

        var stopped = Run(3);
        stopped.EndTime();
        stage.Wait(1.1f);
        // Ending keeps the time that was left, which tells a stopped countdown from one that has
        // run out.
        Assert.Equal((2, TimeStatus.End), (stopped.currentTime, stopped.CurrentStatus));
    }

    /// <summary>
    /// Hours are dropped: 3725 seconds are 1:02:05 and show as "02:05". Fractions are cut off, not
    /// rounded, so 59.9 stays below a minute.
    /// </summary>
    [Theory]
    [InlineData(3725, "02:05")]
    [InlineData(59.9f, "00:59")]
    public void Seconds_as_minutes(float seconds, string text) => Assert.Equal(text, TimerConstant.SecondsToTime(seconds));

    [Fact]
    public void A_stored_countdown_goes_on_in_another_timer_and_the_servers_waits_for_its_time_stamp()
    {
        using var stage = Start();
        List<string> told = [];
        var (device, global) = stage.App.Do(() => (stage.App.Root.Add(new DeviceTimer()), stage.App.Root.Add(new GlobalTimer())));
        stage.App.Do(() => device.StartTimer(10, () => told.Add("device"), "chest"));
        stage.Wait(3.5f);
        // The countdown goes in whole seconds, so after 3.5 seconds 7 are left and not 6.5.
        Assert.Equal(7, device.GetRemainingTime().TotalSeconds, 0.1);
        stage.App.Do(() =>
        {
            device.Destroy();
            // An id that was never stored can't be resumed. For "chest" the new timer takes over
            // the stored end with a callback of its own.
            Assert.False(global.ResumeTimer("other", null));
            Assert.True(global.ResumeTimer("chest", () => told.Add("end")));
            global.GetCallBackAfter(2, () => told.Add("on the way"));
        });
        stage.Wait(20);
        // Twenty seconds are longer than the whole countdown, yet nothing is told, since the
        // global timer has no time stamp yet.
        Assert.Empty(told);

        // The server says that only 5 of the 10 seconds have passed.
        stage.App.Do(() => TimeManagement.Instance.SyncLocalTime(GameUtility.ToEpochTime(new(2026, 12, 26, 8, 0, 5))));
        // Five seconds are left after the time stamp. Four of them bring only the callback on the
        // way, and 2.1 more bring the end.
        stage.Wait(4);
        Assert.Equal(["on the way"], told);
        stage.Wait(2.1f);
        Assert.Equal(["on the way", "end"], told);
        // A finished countdown also removes its stored end, so it can't be resumed again.
        Assert.False(global.GetIsTimerRunning() || stage.App.Settings.Has("chest_endtime_1"));
    }
}
