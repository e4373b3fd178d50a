namespace Strivane.Game.Tests;

enum FaultKind { Error, Stuck, CoinsOff, Untidy }

/// <summary>What an <see cref="Evening"/> has found, and how to see it again.</summary>
sealed record Fault(FaultKind Kind, string What, string When)
{
    public override string ToString() => $"{Kind}, {When}: {What}";
}
