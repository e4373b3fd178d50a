namespace Strivane.Game;

/// <summary>The answer to a purchase of pucks.</summary>
public sealed class SBPackRespone
{
    public SandboxBuyData? d;
}

/// <summary>Stock and balances after a purchase.</summary>
public sealed class SandboxBuyData
{
    public Sandbox sandbox = new();
    public int cash, coins;
}

/// <summary>The answer to a report of pocketed pucks.</summary>
public sealed class SBPuckConsumeRespone
{
    public SBPuckConsume? d;
}

/// <summary>The stock after such a report.</summary>
public sealed class SBPuckConsume
{
    public Sandbox sandbox = new();
}
