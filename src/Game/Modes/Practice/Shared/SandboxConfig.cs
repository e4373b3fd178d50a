namespace Strivane.Game;

/// <summary>The server's terms for the sandbox.</summary>
public sealed class SandboxConfig
{
    public SandboxData d = new();
}

/// <summary>What pucks cost, and in how many seconds they come back by themselves.</summary>
public sealed class SandboxData
{
    public int version;
    public long user_pucks_reset_time = 7200;
    public SBPack pucks_rewards_config = new();
}

/// <summary>The prices of a black puck, a white one and the queen: in coins if the type is 0, else in cash.</summary>
public sealed class SBPack
{
    public int bp, wp, qp, type;
}
