/*
 * Checks the reminders that the game leaves with the desktop while it is minimised, the pushed
 * messages shown there too, and the leave to show them. Raising Paused with true stands for
 * minimising, and with false for coming back. The first test reads the pending reminders, the
 * second moves a clock of its own and clicks on what the fake Desktop was given, and the third
 * sets the platform's answers before the game takes its first steps.
 */
namespace Strivane.Game.Tests;

/// <summary>What a minimised game tells the desktop.</summary>
public class ReminderTests
{
    /// <summary>
    /// The spin is in milliseconds: 90 * 60,000 make 1.5 hours. The bonus comes daily, as often as
    /// the frequency of 3 says, but times already past are left out: -1 gives -1, 23 and 47, of
    /// which two remain.
    /// </summary>
    [Theory]
    [InlineData(90 * 60_000, 24, "Daily spin 1.5, Daily bonus 24, Daily bonus 48, Daily bonus 72")]
    [InlineData(0, -1, "Daily bonus 23, Daily bonus 47")]
    [InlineData(-1, null, "")]
    public void Minimising_sets_the_reminders_and_coming_back_takes_them_away(int spin, int? bonusInHours, string expected)
    {
        using var world = new World(out var ann);
        ann.Do(() =>
        {
            var data = GameManager.Instance.dataManager;
            data.spinWheelTime.d.timer = spin;
            data.appJSONData.settings.LNS_daily_reward_frequency = 3;
            var bonusAt = bonusInHours is { } hours ? FormattableString.Invariant($"{ann.App.Now.AddHours(hours)}") : "";
            ann.App.Settings.Set(Constant._LNSDBTimeString, bonusAt);
            ann.App.Paused.Raise(true);
        });
        // The bonus time was stored in whole seconds, and rounding to a tenth of an hour hides the
        // fraction that this lost.
        var set = ann.App.Reminders.Pending.Select(it => FormattableString.Invariant($"{it.Title} {(it.At - ann.App.Now).TotalHours:0.#}"));
        Assert.Equal(expected, string.Join(", ", set));
        ann.Do(() => ann.App.Paused.Raise(false));
        Assert.Empty(ann.App.Reminders.Pending);
    }

    [Fact]
    public void A_click_on_the_spins_reminder_raises_the_window_and_one_on_a_pushed_message_opens_it()
    {
        var desktop = new Desktop();
        var now = new DateTime(2030, 5, 1, 12, 0, 0);
        var raised = 0;
        var machine = new Machine { Notifier = _ => desktop, RaiseWindow = () => raised++ };
        using var stage = new TestStage(GameServices.Start, parts: new() { Machine = machine, Clock = () => now });
        var app = stage.App;
        stage.Step();
        app.Do(static () => Spins.TakeTime(new() { d = { timer = 90 * 60_000 } }));
        now = now.AddMinutes(30); // in a match, where nothing counts it down
        app.Do(() => app.Paused.Raise(true));
        Assert.Empty(desktop.Shown);

        // It is now 13:30, which is 90 minutes after the time was taken at 12:00. Had the count
        // begun anew when the game was minimised at 12:30, nothing would be due before 14:00.
        now = now.AddHours(1);
        app.Reminders.ShowDue();
        var (reminder, click) = Assert.Single(desktop.Shown);
        Assert.Equal(("Your daily spin is ready", true), (reminder.Text, File.Exists(reminder.Icon)));
        click();
        app.Do(() => app.Paused.Raise(false));
        stage.Step();
        Assert.Equal((1, true, 0), (raised, app.Get<NotificationScheduler>().WOFRecieved, desktop.Shown.Count));

        var push = app.Get<LocalPush>();
        var opened = 0;
        push.MessageReceived.Add(push, _ => opened++);
        app.Do(() => push.OnPushMessage(new() { data = { ["body"] = "Bodhi challenged you" } }));
        // The message must be on the desktop but not yet with the listener, which gets it only
        // after the click and a step.
        Assert.Equal(("Bodhi challenged you", 0), (desktop.Shown[0].Reminder.Text, opened));
        desktop.Shown[0].Click();
        stage.Step();
        Assert.Equal(1, opened);

        // The clock stands still here, so a flood of messages must add nothing. In the 500 seconds
        // that follow, some may come through, but at most 20 may stand there in the end.
        for (var i = 0; i < 1000; i++) app.Do(() => push.OnPushMessage(new() { data = { ["body"] = "More" } }));
        Assert.Single(desktop.Shown);
        for (var i = 0; i < 100; i++)
        {
            now = now.AddSeconds(5);
            app.Reminders.ShowDue();
        }
        Assert.InRange(desktop.Shown.Count, 5, 20);
    }

    /// <summary>
    /// Below level 33 the platform isn't asked, so the refusal in the first row changes nothing.
    /// From 33 on a refusal leaves the game without a channel, and only one for good is stored as
    /// 0.
    /// </summary>
    [Theory]
    [InlineData(32, Outcome.Refusal, false, 1, true)]
    [InlineData(33, Outcome.Success, false, 1, true)]
    [InlineData(33, Outcome.Refusal, false, 1, false)]
    [InlineData(33, Outcome.Refusal, true, 0, false)]
    public void Leave_is_asked_only_where_the_platform_wants_it(int level, Outcome answer, bool forGood, int stored, bool hasChannel)
    {
        using var stage = new TestStage(GameServices.Start);
        var tray = stage.App.Get<LocalReminders>();
        tray.ApiLevel = level;
        tray.Outcome = answer;
        tray.RefusesForGood = forGood;
        stage.Step(2);
        Assert.Equal((stored, hasChannel), (stage.App.Settings.GetInt("NotificationPermission"), tray.Channel?.Id == "sv_notification"));
    }

    /// <summary>
    /// Keeps the click action beside its reminder, so that a test can play the click itself.
    /// </summary>
    sealed class Desktop : INotifier
    {
        public List<(Reminder Reminder, Action Click)> Shown { get; } = [];

        public void Show(Reminder reminder, Action clicked) => Shown.Add((reminder, clicked));
        public void CloseAll() => Shown.Clear();
        public void Dispose() { }
    }
}
