namespace Strivane.Game;

/// <summary>For debugging: bound to a signal of texts, it writes each of them into the log.</summary>
public sealed class LoggerBridge() : Node("LoggerBridge")
{
    public void doLog(string msg) => App.Log.Info(msg);
}
