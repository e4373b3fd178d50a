using Material.Icons;
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game.Modes.Offline;

// For a menu in which this panel is one of several steps: choosing the game leads on at once, in any mode.
// The panel's own buttons don't use these methods.
public partial class GameTypeSelection
{
    public void OnclickBlackWhite() => ChooseAndGoOn(GameType.blackAndWhite);
    public void OnclickFreeStyle() => ChooseAndGoOn(GameType.freeStyle);
    public void SelectCoinInComputer() => onclickWhite();

    public void OnClickNext()
    {
        if (Hub.gameMode == GameMode.Online) Shortcuts.Slide(State.NewLobby);
        else if (Hub.gameMode == GameMode.Local) Shortcuts.Slide(State.EnterNamePannel);
        else if (Hub.gameMode == GameMode.VsCom) OnClickPlay();
    }

    public void OnInfoClicked() => SlideTo(State.InfoPanel);

    /// <summary>Shows on each game how many play it online, if the server lets that be shown.</summary>
    public void SetPlayerCount()
    {
        var counts = Hub.socketPlayerCountData?.data;
        if (counts == null) return;
        foreach (var (card, count) in new[] { (btnBalckAndWhite, counts.BW), (btnfreestyle, counts.FS) })
        {
            var players = card.Content.Find<Figure>("TxtCount")
                ?? card.Content.Add(new Figure("TxtCount", MaterialIconKind.AccountMultiple, Letter.Caption, Palette.Muted));
            players.Place = Place.Top(0, -26, 0, 36);
            SearchScreen.ShowCount(players, counts.isShow == 1 && MySocketManager.Instance.isGlobalConnect ? count : null);
        }
    }

    void ChooseAndGoOn(string gameType)
    {
        if (App.Input.Fingers > 1) return;
        Hub.gameType = gameType;
        OnClickNext();
    }
}
