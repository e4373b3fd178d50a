/*
 * Brings up the analytics service when the node starts, then push messages and crash reports.
 * InitializeFirebase starts the service and runs StartUp, which waits for the answer and goes on
 * only if the status is Available. From there the order is fixed: collection is turned on and the
 * game's start logged, push handlers are added, the manager is told it is initialized, and the
 * crash reporter gets its keys. Later, tokens and messages arrive through the two push handlers,
 * which keep the token and report opened messages through the manager.
 */
namespace Strivane.Game;

/// <summary>Starts analytics, crash reports and push messages with the game, and lets the reports go once the service is up.</summary>
public sealed class FirebaseInitializer(FirebaseManager firebaseManager) : Node("FirebaseInitializer")
{
    public const string TitleKey = "notificationTitle";

    /// <summary>What the title of an opened message tells about it.</summary>
    static readonly (string Words, string Logged, FirebaseManager.AnalyticsNotificationType Type)[] messageKinds =
    [
        ("challenged you", "challenged you event called", FirebaseManager.AnalyticsNotificationType.ChallengeRequest),
        ("Online", "Online event called", FirebaseManager.AnalyticsNotificationType.FriendOnline),
    ];

    /// <summary>
    /// Turns true with the first token, even one that was already kept, and isn't set back.
    /// </summary>
    public bool isFCMTokenReceived { get; private set; }
    /// <summary>
    /// Null until the check has ended well, and still null if it failed or was canceled; a refusal
    /// such as Missing is kept here too.
    /// </summary>
    public DependencyStatus? dependencyStatus { get; private set; }

    public void InitializeFirebase() => Run(StartUp(firebaseManager.Service.Start()));

    /// <summary>Whether a task has ended well; if so, analytics begin, with the record of the game's start.</summary>
    public bool LogTaskCompletion(Task task, string operation)
    {
        // The task must have ended: one still running would return false with nothing logged. A
        // canceled task has no Exception, so the loop below then has nothing to go through.
        if (task.IsCanceled) App.Log.Info(operation + " canceled.");
        foreach (var fault in task.Exception?.Flatten().InnerExceptions ?? []) App.Log.Error(fault.Message);
        if (!task.IsCompletedSuccessfully) return false;
        firebaseManager.Service.IsCollectionEnabled = true;
        GameManager.Instance.loginCompleted = false;
        Logger.LogEvent(LoggerLevel.InternalServer, LogDataEventUnit.GameStarted(App.Settings.GetString(Constant.prefasLastActiveTime)));
        return true;
    }

    protected override void OnStart() => InitializeFirebase();

    // On whatever thread the service answers, what follows runs in the game's own frames.
    IEnumerable<Wait> StartUp(Task<DependencyStatus> check)
    {
        if (!check.IsCompleted) yield return Wait.For(check);
        // Result is read only after success, as it would throw for a failed or canceled task.
        if (check.IsCompletedSuccessfully) dependencyStatus = check.Result;
        // This test must come before LogTaskCompletion, which looks only at how the task ended: an
        // answer of TooOld is a task that ended well, and would turn collection on.
        if (check.IsCompletedSuccessfully && dependencyStatus != DependencyStatus.Available)
        {
            App.Log.Error($"The analytics service isn't available: {dependencyStatus}");
            yield break;
        }
        if (!LogTaskCompletion(check, "The start of the analytics service")) yield break;
        InitFirebaseData();
        firebaseManager.SetInitialized(true);
        SetUpCrashlytics();
    }

    void InitFirebaseData()
    {
        App.Log.Info("=======InitFirebaseData========");
        var push = App.Get<IPushService>();
        // Both handlers are added before the token is asked for, so that a quick answer finds them
        // listening.
        push.TokenReceived.Add(this, OnTokenReceived);
        push.MessageReceived.Add(this, OnMessageReceived);
        push.RegisterForToken();
    }

    void SetUpCrashlytics()
    {
        App.Log.Info($"The analytics service is {dependencyStatus}");
        var crashes = App.Get<ICrashReporter>();
        crashes.IsCollectionEnabled = true;
        App.Log.Info("Collection enable  : " + crashes.IsCollectionEnabled);
        crashes.SetUserId(Device.Id);
        crashes.SetCustomKey("Device Name", Device.Name);
        crashes.SetCustomKey("Device Model", Device.Model);
        crashes.SetCustomKey("Device Memory", $"{Device.Memory}");
        crashes.SetCustomKey("Device Graphics Memory ", $"{Device.GraphicsMemory}");
        crashes.SetCustomKey("Build Version", NetworkConstant.GetAppVersion());
        crashes.Log("Set up completed all keys are set up . ");
    }

    void OnTokenReceived(string token)
    {
        isFCMTokenReceived = true;
        App.Log.Info("A push token has arrived");
        // A token equal to the kept one stops here, so settings are written and UpdateFcm is
        // called only when it has changed.
        if (App.Settings.GetString(Constant.prefasFCMDeviceToken) == token) return;
        App.Settings.Set(Constant.prefasFCMDeviceToken, token);
        SessionManager.Instance.UpdateFcm();
    }

    void OnMessageReceived(IReadOnlyDictionary<string, string> data)
    {
        App.Log.Info("OnMessageReceived");
        App.Log.Info("OnMessageReceived try");
        if (!data.TryGetValue(TitleKey, out var title))
        {
            App.Log.Info("NotificationTitle key is not present");
            return;
        }
        App.Log.Info("OnMessageReceived try" + title);
        // The match is case-sensitive and each kind is tried: "Ann challenged you" reports
        // ChallengeRequest, a title with both phrases reports twice, and one with neither reports
        // nothing.
        foreach (var kind in messageKinds.Where(kind => title.Contains(kind.Words)))
        {
            App.Log.Info(kind.Logged);
            firebaseManager.FireNotificationClicked(kind.Type);
        }
    }
}
