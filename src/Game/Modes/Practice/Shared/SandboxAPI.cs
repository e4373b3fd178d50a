namespace Strivane.Game;

/// <summary>The calls of the sandbox, which can't be played so far: there is nothing to fetch and no puck to report.</summary>
public static class SandboxAPI
{
    public static void GetJson() { }
    public static void ConsumePendingPucks() { }
}
