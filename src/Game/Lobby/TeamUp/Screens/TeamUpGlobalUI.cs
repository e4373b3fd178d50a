/*
 * Shows the search for strangers: OnShow starts the panel's countdown with this screen's clock,
 * each Counted signal refreshes the number of players, and JoinAnimation replaces both with the
 * news that players were found.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>The search for three others, against the clock.</summary>
public sealed class TeamUpGlobalUI : TeamUpScreen
{
    readonly SearchingPlayerTeamup panel;
    readonly Figure txtTotalOnlineUser;

    public TeamUpGlobalUI(SearchingPlayerTeamup panel) : base("TeamUpGlobal")
    {
        this.panel = panel;
        Add(new TeamUpPlayerGlobal(view));
        txtTotalOnlineUser = new Figure("TxtTotalOnlineUser", MaterialIconKind.AccountMultiple, Letter.SmallBody, Palette.OnFestive);
        view.Subtitle(txtTotalOnlineUser);
    }

    protected override void OnWake() => SocketPlayerCount.Instance.Counted.Add(this, SetPlayerCount);

    protected override void OnShow()
    {
        base.OnShow();
        view.Title = "_Looking for players";
        // Must come before SetPlayerCount, which passes a number on only while the clock is
        // active.
        time.Active = true;
        SetPlayerCount();
        panel.SearchingScreenCountdown(time, argRestartTimer: false);
    }

    // Strangers get a second to look at each other.
    protected override IEnumerable<Wait> JoinAnimation()
    {
        // From here on SetPlayerCount passes null, so a count that arrives during the animation is
        // not shown as a number.
        time.Active = false;
        txtTotalOnlineUser.Active = false;
        view.Title = "_Players found";
        return base.JoinAnimation().Prepend(Wait.Seconds(1));
    }

    protected override void PayIn()
    {
        Sound_handler.Instance.Play_CoinsCollectSound();
        base.PayIn();
    }

    void SetPlayerCount()
    {
        var count = SocketPlayerCount.In(OMPGameType.TeamUp, Hub.gameType, Hub.currLobby);
        SearchScreen.ShowCount(txtTotalOnlineUser, time.Active ? count : null);
    }
}
