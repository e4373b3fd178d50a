namespace Strivane.Game;

/// <summary>The seats of a room of Facebook friends.</summary>
public sealed class TeamUpPlayerFacebook(TeamsView view) : TeamUpPlayers(view)
{
    /// <summary>The second of a pair has come: now the rivals are looked for.</summary>
    public Signal PairMet { get; } = new();

    protected override void OnJoinGame(List<EventJoinGame.PlayerInfo> players)
    {
        base.OnJoinGame(players);
        if (GameManager.Instance.ompGameType.IsPair && players.Count(static player => player.userId != "") == 2) PairMet.Raise();
    }
}
