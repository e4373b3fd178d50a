namespace Strivane.Game;

/// <summary>The panel of every search: it shows the view for two seats or for four, which takes the back key.</summary>
public sealed class SerchingPlayer : MenuPanel
{
    /// <summary>Polls that have no answer yet; also 2 when the request for a seat couldn't leave.</summary>
    public int waitForResponseCnt;

    public readonly SearchingPlayerGlobal searchingPlayerGlobal;

    SearchingPlayerTeamup? teams;

    public SerchingPlayer()
    {
        Add(searchingPlayerGlobal = new SearchingPlayerGlobal(this) { Active = false });
    }

    public static SerchingPlayer? Instance =>
        IntroSceneCanvas.GetInstance()?.GetPanel(MainMenuUIPanelState.SearchingPlayerPannel) as SerchingPlayer;

    public SearchingPlayerTeamup searchingPlayerTeamup => teams ??= Add(new SearchingPlayerTeamup(this) { Active = false });

    public void SelectedGameDisplay()
    {
        var kind = Hub.ompGameType;
        searchingPlayerGlobal.Active = !kind.IsTeamUp;
        if (kind.IsTeamUp) searchingPlayerTeamup.Active = true;
    }

    protected override void OnShow() => SelectedGameDisplay();

    // Else the last view would open with the panel, before the right one is chosen.
    protected override void OnHide()
    {
        searchingPlayerGlobal.Active = false;
        teams?.Active = false;
    }
}
