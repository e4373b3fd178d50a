namespace Strivane.Game.Modes.TeamUp;

/// <summary>The card of any of the four.</summary>
public sealed class TeamUpScreenPlayerStats(TeamUpGame game) : PlayerStatsScreen(game, Constant.chatBlocked2Vs2)
{
    protected override string BuddyKey => FirebaseConstants.inGameAddBuddyKey;
}
