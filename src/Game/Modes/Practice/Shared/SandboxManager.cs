namespace Strivane.Game;

/// <summary>Counts down to the refill of the sandbox's pucks, once there is a sandbox to use them up.</summary>
public static class SandboxManager
{
    public static void SetTimer() { }

    /// <summary>Seconds in which used pucks come back, until the server names others.</summary>
    public static long user_pucks_reset_time => 7200;
}
