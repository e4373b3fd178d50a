namespace Strivane.Game.Modes.TeamUp;

/// <summary>What surrounds the board of a match of two against two.</summary>
public sealed class TeamupHudHandler() : Node("TeamupHudHandler")
{
    /// <summary>One of the two is raised once in a match, when its game type is known.</summary>
    public Signal OnFreestyleModeUI { get; } = new();
    public Signal OnBlackAndWhiteModeUI { get; } = new();
}
