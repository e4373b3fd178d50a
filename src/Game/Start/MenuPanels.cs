using Strivane.Game.Modes.Offline;

namespace Strivane.Game;

/// <summary>The panels of the main menu. A new panel is its class and its line here; they are made in this order.</summary>
public static class MenuPanels
{
    public static readonly IReadOnlyDictionary<MainMenuUIPanelState, Func<MenuPanel>> Makers =
        new Dictionary<MainMenuUIPanelState, Func<MenuPanel>>
        {
            [MainMenuUIPanelState.SelectLoginScreen] = static () => new SelectLoginScreen(),
            [MainMenuUIPanelState.GuestLoginScreen] = static () => new GuestLoginScreen(),
            [MainMenuUIPanelState.MainMenuScreen] = static () => new MainMenuScreen(),
            [MainMenuUIPanelState.PanelPVP] = static () => new PanelPVP(),
            [MainMenuUIPanelState.PVPChallengePanel] = static () => new PVPChallengePanel(),
            [MainMenuUIPanelState.GameTypePannel] = static () => new GameTypeSelection(),
            [MainMenuUIPanelState.SearchingPlayerPannel] = static () => new SerchingPlayer(),
            [MainMenuUIPanelState.PanelQuit] = static () => new QuitPannel(),
            [MainMenuUIPanelState.EnterNamePannel] = static () => new EnterNamePannel(),
            [MainMenuUIPanelState.PanelPrivateRoomCode] = static () => new PanelPrivateRoomCode(),
            [MainMenuUIPanelState.ChallengeModeScreen] = static () => new Modes.Practice.ChallengeModeScreen(),
            [MainMenuUIPanelState.InfoPanel] = static () => new InfoScreen(),
            [MainMenuUIPanelState.VideoAdsScreen] = static () => new AdFlow(),
            [MainMenuUIPanelState.QueenChestInfo] = static () => new QueenChestInfo(),
            [MainMenuUIPanelState.PanelEvent] = static () => new PanelEvent(),
            [MainMenuUIPanelState.Store] = static () => new StoreUI(),
            [MainMenuUIPanelState.NewLobby] = static () => new NewLobby(),
            [MainMenuUIPanelState.PanelEquipment] = static () => new PanelEquipment(),
            [MainMenuUIPanelState.PanelMaintenance] = static () => new UnderMaintenance(),
            [MainMenuUIPanelState.SettingsPanel] = static () => new SettingsPanel(),
            [MainMenuUIPanelState.StatsPanel] = static () => new StatsPanel(),
            [MainMenuUIPanelState.PanelNotEnoughCoin] = static () => new PanelNotEnoughCoin(),
            [MainMenuUIPanelState.Rs10Panel] = static () => new Rs10PanelScript(),
            [MainMenuUIPanelState.Rs10PurchaseSuccessfull] = static () => new Rs10PurchaseSuccessfull(),
            [MainMenuUIPanelState.TEMPFooterPopup] = static () => new TEMPfooter(),
            [MainMenuUIPanelState.OnlineSelectModePanel] = static () => new OnlineModeSelectionScreen(),
            [MainMenuUIPanelState.Online1v1SelectModePanel] = static () => new Online1v1ModeSelectionScreen(),
            [MainMenuUIPanelState.SandboxModeSelectPanel] = static () => new Modes.Practice.SandboxModeSelectPanel(),
            [MainMenuUIPanelState.Goals] = static () => new GOALS.GoalManager(),
            [MainMenuUIPanelState.ConductSummary] = static () => new ConductSummary(),
            [MainMenuUIPanelState.BlockedPlayer] = static () => new Blocked(),
            [MainMenuUIPanelState.OtherPlayerStats] = static () => new OtherPlayerStats(),
            [MainMenuUIPanelState.PanelWarning] = static () => new PanelWarning(),
            [MainMenuUIPanelState.PanelBan] = static () => new PanelBan(),
            [MainMenuUIPanelState.PanelUnban] = static () => new PanelUnban(),
        };
}
