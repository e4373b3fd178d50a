namespace Strivane.Game;

/// <summary>The seats of the search: all but mine are looked for.</summary>
public sealed class TeamUpPlayerGlobal(TeamsView view) : TeamUpPlayers(view)
{
    protected override bool IsSearched(int seat) => true;
}
