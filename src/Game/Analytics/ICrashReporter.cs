namespace Strivane.Game;

/// <summary>A service that keeps what one would like to know about a run that has crashed.</summary>
public interface ICrashReporter
{
    bool IsCollectionEnabled { get; set; }

    void SetUserId(string id);
    void SetCustomKey(string key, string value);
    void Log(string line);
}
