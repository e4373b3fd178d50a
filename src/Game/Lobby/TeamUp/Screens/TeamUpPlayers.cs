namespace Strivane.Game;

/// <summary>Fills the four seats of a screen from the tables that come, while that screen is shown.</summary>
public abstract class TeamUpPlayers(TeamsView view) : Node("Players")
{
    protected readonly TeamUpPlayerScript[] listPlayers = [.. view.Seats.Cast<TeamUpPlayerScript>()];

    /// <summary>All seats but mine.</summary>
    protected TeamUpPlayerScript[] Others => listPlayers[1..];

    public void ActivateDeactivateBtnSwitch(bool on)
    {
        foreach (var (index, seat) in listPlayers.Index()) seat.ActivateDeactivateBtnSwitch(on && index != TeamSeat.Own);
    }

    protected override void OnShow()
    {
        SocketTeamup.Instance.OnTeamUpJoinGameAction.AddWhileShown(this, OnJoinGame);
        listPlayers[TeamSeat.Own].SetOwnProfile();
        foreach (var (index, seat) in Others.Index()) seat.Vacate(IsSearched(index + 1));
    }

    /// <summary>Whether the server looks for somebody to take this seat.</summary>
    protected virtual bool IsSearched(int seat) => GameManager.Instance.ompGameType.IsPair && seat != TeamSeat.Partner;

    /// <summary>Me, my partner, and the rivals in the table's order. A seat that the table has nobody for stays as it is.</summary>
    protected virtual void OnJoinGame(List<EventJoinGame.PlayerInfo> players)
    {
        var own = players.FindIndex(static player => player.IsUser);
        if (own < 0) return;
        foreach (var (seat, index) in listPlayers.Zip([own, (own + 2) % 4, 1 - own % 2, 3 - own % 2]))
            if (players.ElementAtOrDefault(index) is { userId: not "" } player) seat.SetPlayerDataOnJoinGame(player);
    }
}
