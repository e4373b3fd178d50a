namespace Strivane.Game;

/// <summary>
/// The one door through which the game reports what the player does. Each page of this class lists the operations of one
/// area; <see cref="EventForms"/> lists the events that they report, and <see cref="FirebaseConstants"/> the texts.
/// </summary>
public sealed partial class FirebaseManager : Node
{
    public FirebaseManager() : base("FirebaseManager") => Add(new FirebaseInitializer(this));

    public IAnalyticsService Service { get; set; } = new LocalAnalytics();

    /// <summary>Whether the service has started; nothing is sent before.</summary>
    public bool isFirebaseInitialized { get; private set; }

    /// <summary>The events that wait for the service.</summary>
    readonly Queue<LogData> logs = [];

    internal List<string> CapturedLines { get; } = [];
    internal bool HasStoredLines { get; set; }
    internal StrivaneAllEvents GameEvents { get; } = new();

    static GameManager Hub => GameManager.Instance;
    static APIPlayerProfileData Profile => Hub.dataManager.PlayerProfileData;

    /// <summary>The service has started, or never will; what waited for it is sent.</summary>
    public void SetInitialized(bool started)
    {
        isFirebaseInitialized = started;
        while (started && logs.TryDequeue(out var data)) Service.LogEvent(data);
    }

    /// <summary>Tells the service who plays, whenever that changes.</summary>
    public void FireUserID(string id)
    {
        if (!isFirebaseInitialized) return;
        var known = App.Settings.GetString(FirebaseConstants.prefasUserID);
        if (known != "" && known == id) return;
        Service.SetUserId(id);
        App.Settings.Set(FirebaseConstants.prefasUserID, id);
    }

    protected override void OnHide()
    {
        SetFTUEFinished(); // the first run ends with the first shut-down, at the latest
        if (App.Quitting) AnalyticsLogCapture.StoreToDisk();
    }

    /// <summary>Writes the event down, and sends it if the service is up.</summary>
    void Report(EventForm form, object? key = null, object? value = null)
    {
        Write(form, key, value);
        if (isFirebaseInitialized) Service.LogEvent(form.Data(key, value));
    }

    /// <summary>Leaves no trace while the service isn't up.</summary>
    void ReportIfUp(EventForm form, object? key = null, object? value = null)
    {
        if (isFirebaseInitialized) Report(form, key, value);
    }

    /// <summary>Keeps the event until the service is up.</summary>
    void ReportOrKeep(EventForm form, object? key = null, object? value = null)
    {
        Report(form, key, value);
        if (!isFirebaseInitialized) logs.Enqueue(form.Data(key, value));
    }

    void Write(EventForm form, object? key, object? value)
    {
        App.Log.Info(form.EchoedLine(key, value));
        AnalyticsLogCapture.Add(form.CapturedLine(key, value));
    }

    static string Fill(string format, params ReadOnlySpan<object?> values) => string.Format(format, values);

    static ArgumentOutOfRangeException Invalid(object kind) => new(null, kind, "Invalid enum argument");
}
