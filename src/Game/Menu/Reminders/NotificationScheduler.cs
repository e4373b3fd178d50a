/*
 * Posts reminders when the game is paused and withdraws them when it resumes. OnStart settles the
 * permission and registers the channel that each reminder names, while OnWake connects the pause
 * signal and the push messages. Both kinds of message end in ScheduleNotification, which hands
 * them to the platform's IReminderService.
 */
using System.Globalization;
using SkiaSharp;

namespace Strivane.Game;

/// <summary>
/// Reminds the player of the free spin and the day's bonus while the game is minimised, and shows push messages in the same way.
/// </summary>
public sealed class NotificationScheduler() : Node("NotificationScheduler")
{
    public const string SpinWheelTitle = "Daily Spin", SpinWheelMessage = "Your Daily Spin is Ready";
    public const string DailyBonusTitle = "Daily Bonus", DailyBonusMessage = "Your Daily Bonus is Ready";
    public const string PermissionName = "android.permission.POST_NOTIFICATIONS";
    public const int AskingLevel = 33;
    /// <summary>
    /// Bounds the loop of daily reminders, whatever frequency the settings hold.
    /// </summary>
    const int MostDays = 366;

    static readonly ReminderChannel channel = new("sv_notification", "Free Rewards", "Free Rewards");
    static readonly SKColor color = new(66, 66, 66);

    public static NotificationScheduler Instance => App.Current.Get<NotificationScheduler>();

    /// <summary>The player has come by the reminder of the spin wheel.</summary>
    public bool WOFRecieved { get; set; }

    /// <summary>The time of day at which the day's bonus is recalled.</summary>
    public TimeSpan TimeOfLNS { get; set; } = TimeSpan.FromHours(20);

    IReminderService Service => App.Get<IReminderService>();
    static DataManager Data => GameManager.Instance.dataManager;

    public void RequestAndroidPermission()
    {
        App.Log.Info($"API level at Post_Notification premission is : {Service.ApiLevel}");
        // Asks only from level 33 on, with 0 stored and the permission not yet held. Otherwise the
        // channel is registered without a question.
        if (Service.ApiLevel < AskingLevel || GameProperties.NotificationPermission != 0 || Service.IsGranted(PermissionName))
            RegisterAndroidNotificationChannel(PermissionName);
        else
            Service.Request(PermissionName, RegisterAndroidNotificationChannel, PermissionCallbacks_PermissionDenied,
                PermissionCallbacks_PermissionDeniedAndDontAskAgain);
    }

    /// <summary>
    /// Serves as the callback for a granted permission too, which is why it takes a name that it
    /// doesn't use.
    /// </summary>
    public void RegisterAndroidNotificationChannel(string permission)
    {
        if (GameProperties.NotificationPermission != 1) GameProperties.NotificationPermission = 1;
        Service.Register(channel);
    }

    public void ScheduleAllNotifications()
    {
        ScheduleSpinWheel();
        ScheduleDailyReward();
    }

    public void ScheduleSpinWheel()
    {
        // Reset before the early returns, so that a tap on an older reminder isn't taken for a new
        // one.
        WOFRecieved = false;
        if (Data.spinWheelTime.d.timer is not (> 0 and var wait)) return;
        // A known due time goes first; otherwise the timer counts as milliseconds from now, so
        // 3,600,000 means in an hour.
        var fireTime = Data.spinWheelTime.dueAt ?? App.Now.AddMilliseconds(wait);
        if (fireTime <= App.Now) return;
        ScheduleNotification(Phrase.Say(SpinWheelTitle), Phrase.Say(SpinWheelMessage), fireTime, color, clicked: () => WOFRecieved = true);
    }

    /// <summary>One a day from the stored time on, but for the days that have passed.</summary>
    public void ScheduleDailyReward()
    {
        // Without a readable stored time there is no day to count from, so nothing is posted.
        if (!DateTime.TryParse(App.Settings.GetString(Constant._LNSDBTimeString), CultureInfo.InvariantCulture, out var first)) return;
        // With a frequency of 3 and a first time of yesterday at 20:00, a pause at noon skips day
        // 0 and posts for today and tomorrow. Zero or less posts nothing.
        for (var day = 0; day < Math.Min(Data.appJSONData.settings.LNS_daily_reward_frequency, MostDays); day++)
            if (first.AddDays(day) > App.Now)
                ScheduleNotification(Phrase.Say(DailyBonusTitle), Phrase.Say(DailyBonusMessage), first.AddDays(day), color);
    }

    public void ScheduleNotification(string title, string message, DateTime fireTime, SKColor color, Action? clicked = null) =>
        Service.Post(new(title, message, fireTime)
        {
            Icon = System.IO.Path.Combine(App.Assets.Folder, "icon_144x144.png"),
            Color = color,
            Channel = channel.Id,
            Clicked = clicked,
        });

    public void CancelAllNotifications() => Service.Withdraw();

    protected override void OnWake()
    {
        App.Paused.Add(this, OnApplicationPause);
        App.Get<LocalPush>().Arrived.Add(this, (title, text, open) => ScheduleNotification(title, text, App.Now, color, open));
    }

    protected override void OnStart() => RequestAndroidPermission();

    void OnApplicationPause(bool paused)
    {
        if (paused)
        {
            ScheduleAllNotifications();
            return;
        }
        if (GameUtility.IsInMenu && ItroGameController.GetInstance() is { } menu)
        {
            menu.RequestSpinWheelTime(isOnPause: true);
            menu.FireLnsSpinWheel();
        }
        // Takes back what the pause has posted, wherever the player resumes. Without this,
        // reminders would come up during play, and the next pause would post the same ones again.
        CancelAllNotifications();
    }

    /// <summary>
    /// Stores 1 as a grant does, but registers no channel. The next RequestAndroidPermission then
    /// registers it without asking.
    /// </summary>
    void PermissionCallbacks_PermissionDenied(string pName)
    {
        GameProperties.NotificationPermission = 1;
        App.Log.Info($"{pName} PermissionCallbacks_PermissionDenied");
    }

    void PermissionCallbacks_PermissionDeniedAndDontAskAgain(string pName) => App.Log.Info($"{pName} PermissionDeniedAndDontAskAgain");
}
