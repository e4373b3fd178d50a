namespace Strivane.Game;

/// <summary>For debugging: a line of the log that can be found by its tag.</summary>
public static class DebugPlus
{
    public static void Log(string tag, string log) => App.Current.Log.Info($"{tag} : {log}");
}
