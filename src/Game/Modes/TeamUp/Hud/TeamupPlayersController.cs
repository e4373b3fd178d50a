namespace Strivane.Game.Modes.TeamUp;

/// <summary>The four seats, by placement: mine, the rival to my left, my mate, the rival to my right.</summary>
public class TeamupPlayersController(TeamUpGame game, IEnumerable<TeamupPlayer> seats) : OnlineSeats(game, seats)
{
    /// <summary>A seat shows a notice about a shot.</summary>
    public bool isAnyQueenMsgActive => players.Any(static seat => seat.IsNoticeShown);

    public TeamupPlayer this[int placement] => (TeamupPlayer)players[placement];

    protected override void SetPlayerInfo(OnlineSeat p, EventJoinGame.PlayerInfo playerInfo)
    {
        base.SetPlayerInfo(p, playerInfo);
        this[playerInfo.placementId].GiftButton.SetReceiverId(playerInfo.userId);
        if (playerInfo.IsGone) this[playerInfo.placementId].OnPlayerLeftDisplay();
    }
}
