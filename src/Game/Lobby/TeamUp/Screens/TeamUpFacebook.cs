using Material.Icons;

namespace Strivane.Game;

/// <summary>The room of Facebook friends as it was before rooms had codes. The panel shows <see cref="TeamUpPVP"/> in its place.</summary>
public sealed class TeamUpFacebook : TeamUpScreen
{
    readonly SearchingPlayerTeamup panel;
    readonly TeamUpPlayerFacebook players;
    readonly PrimaryButton btnStart;

    public TeamUpFacebook(SearchingPlayerTeamup panel) : base("TeamUpFacebook")
    {
        this.panel = panel;
        view.Title = "_Waiting for your friends";
        Add(players = new TeamUpPlayerFacebook(view)).PairMet.Add(this, () => panel.SearchingScreenCountdown(time, argRestartTimer: true));
        view.Foot.Add(btnStart = new PrimaryButton("BtnStart", "_Start")
        {
            Spends = true,
            Sign = MaterialIconKind.Play,
            Place = TeamUpPVP.StartPlace,
        });
    }

    /// <summary>All four are there: only the owner may start and swap.</summary>
    public void ShowOwnersButtons(bool isOwner)
    {
        btnStart.Active = isOwner;
        players.ActivateDeactivateBtnSwitch(isOwner);
    }

    protected override void OnShow()
    {
        base.OnShow();
        btnStart.Active = false;
        time.Active = Hub.ompGameType == OMPGameType.TeamUpFBfriends2P;
        if (time.Active) panel.SearchingScreenCountdown(time, argRestartTimer: false);
    }
}
