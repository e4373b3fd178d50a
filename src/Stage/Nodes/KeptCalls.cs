namespace Strivane.Stage;

/// <summary>For a service that keeps a callback where a signal won't do.</summary>
public static class KeptCalls
{
    /// <summary>Null for a method of a destroyed node, which would hold its whole scene.</summary>
    public static T? IfAlive<T>(this T? call) where T : Delegate => call?.Target is Node { Alive: false } ? null : call;
}
