namespace Strivane.Game;

/// <summary>The crash reporter of a machine that has none: when something throws, it writes its keys into the log.</summary>
public sealed class LocalCrashReporter() : Node("CrashReporter"), ICrashReporter
{
    bool told;

    public bool IsCollectionEnabled { get; set; }
    public string UserId { get; private set; } = "";
    public OrderedDictionary<string, string> Keys { get; } = [];

    public void SetUserId(string id) => UserId = id;
    public void SetCustomKey(string key, string value)
    {
        Keys[key] = value;
        told = false;
    }
    public void Log(string line) => App.Log.Info(line);

    protected override void OnWake() => App.Failed += _ =>
    {
        if (!IsCollectionEnabled || told) return;
        told = true;
        Log($"Device {UserId}: {string.Join(", ", Keys.Select(key => $"{key.Key} = {key.Value}"))}");
    };
}
