namespace Strivane.Game;

/// <summary>The size of a sandbox board.</summary>
public enum SandboxMode
{
    Puck6,
    Puck9,
    None,
}
