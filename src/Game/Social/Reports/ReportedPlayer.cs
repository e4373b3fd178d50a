namespace Strivane.Game;

/// <summary>Whom the player has reported at this table: there is no rematch with them.</summary>
public sealed class ReportedPlayer
{
    public List<string> reportedPlayersList = [];
}
