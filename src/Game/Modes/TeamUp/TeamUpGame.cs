namespace Strivane.Game.Modes.TeamUp;

/// <summary>The running match of two against two.</summary>
public sealed class TeamUpGame : Node
{
    public static TeamUpGame? instance => App.Current.Find<TeamUpGame>();

    /// <summary>The opponents were found by the server, not invited.</summary>
    public bool isGlobalMode;
}
