using Panel = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game.Tests;

/// <summary>What a player does and sees on the way from the menu to a table.</summary>
public static class LobbySteps
{
    extension(TestGame game)
    {
        public GameManager Hub => game.App.Get<GameManager>();
        public Panel MenuPanel => game.App.Get<LoadUnloadOnlineModePannel>()._OnlineCurrState;
        public NewLobby Lobby => (NewLobby)game.See("NewLobby");

        /// <summary>The card in the middle.</summary>
        public NewLobbyScrollObj Card =>
            game.Lobby.All().OfType<NewLobbyScrollObj>().Where(card => card.Visible).MaxBy(card => card.Scale)!;

        /// <summary>Gives him a purse and a level, which his game learns at once.</summary>
        public TestGame Having(int coins, int level = 1)
        {
            game.Change(player =>
            {
                player.Pay("test", coins - player.Coins);
                player.Level = level;
            });
            game.Profile.coins = coins;
            game.Profile.level = level;
            return game;
        }

        public void OpenLobby()
        {
            game.Click("Btn1v1");
            game.UntilPanel(Panel.NewLobby);
        }

        /// <summary>Opens a panel as the features do that choose the kind before.</summary>
        public void OpenAs(OMPGameType kind, Panel panel = Panel.NewLobby)
        {
            game.Hub.ompGameType = kind;
            game.Hub.lobbyNavigation = kind.IsPublic ? LobbyNavigation.Online : LobbyNavigation.Other;
            game.Do(() => LoadUnloadOnlineModePannel.GetInstance()!.OnlineTransitionToState(panel, AnimationType.LEFTENTRY));
            game.UntilPanel(panel);
        }

        /// <summary>From the main screen to the first frame of the search.</summary>
        public void BeginSearch()
        {
            game.OpenLobby();
            game.Click("BtnPlay");
            game.See("GlobalMode");
        }

        public void UntilPanel(Panel panel)
        {
            game.See(panel.ToString());
            game.Wait(0.5f);
        }
    }

    /// <summary>All that a node and what stands in it say.</summary>
    public static string Words(this Node node) =>
        string.Join(" | ", node.All().OfType<Label>().Where(label => label.Visible && label.Text != "").Select(label => label.Text));
}
