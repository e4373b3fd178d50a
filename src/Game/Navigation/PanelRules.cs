using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>What stands around each panel of the main menu, and which ways back are remembered.</summary>
static class PanelRules
{
    /// <summary>The panels under which the coins and the cash are shown.</summary>
    public static readonly HashSet<State> WithHeader =
    [
        State.GuestLoginScreen, State.MainMenuScreen, State.PVPChallengePanel, State.GameTypePannel, State.PanelQuit, State.EnterNamePannel,
        State.ChallengeModeScreen, State.SettingsPanel, State.InfoPanel, State.Store, State.VideoAdsScreen, State.NewLobby,
        State.PanelNotEnoughCoin, State.PanelEquipment, State.OnlineSelectModePanel, State.PanelEvent,
    ];

    public static readonly HashSet<State> WithFooter =
    [
        State.MainMenuScreen, State.PanelPVP, State.PVPChallengePanel, State.GameTypePannel, State.EnterNamePannel,
        State.SettingsPanel, State.Store, State.VideoAdsScreen, State.PanelEquipment, State.QueenChestInfo,
        State.OnlineSelectModePanel, State.Online1v1SelectModePanel, State.PanelEvent,
    ];

    /// <summary>The panels that count as the main screen for whoever only wants to know whether the player is near it.</summary>
    public static readonly HashSet<State> AroundMainScreen =
    [
        State.OnlineSelectModePanel, State.MainMenuScreen, State.GameTypePannel, State.SettingsPanel, State.EnterNamePannel,
        State.QueenChestInfo, State.VideoAdsScreen, State.Online1v1SelectModePanel, State.SandboxModeSelectPanel,
    ];

    /// <summary>The panels that remember where they were entered from, each with those that are only passed through on the way.</summary>
    public static readonly Dictionary<State, State[]> PassedThrough = new()
    {
        [State.PanelPVP] =
        [
            State.PVPChallengePanel, State.PanelPrivateRoomCode, State.Store, State.NewLobby, State.PanelEquipment,
            State.OnlineSelectModePanel, State.ConductSummary, State.PanelEvent,
        ],
        [State.Store] = [State.PanelPVP, State.PVPChallengePanel, State.VideoAdsScreen, State.PanelEquipment, State.PanelEvent],
        [State.NewLobby] = [State.SearchingPlayerPannel, State.PanelNotEnoughCoin],
        [State.PanelEquipment] = [State.PanelPVP, State.PVPChallengePanel, State.Store, State.PanelEvent],
        [State.OnlineSelectModePanel] = [State.SelectLoginScreen, State.NewLobby, State.ConductSummary],
        [State.Online1v1SelectModePanel] = [State.SelectLoginScreen, State.NewLobby, State.ConductSummary],
        [State.ConductSummary] = [],
        [State.PanelEvent] = [State.PanelPVP, State.PVPChallengePanel, State.Store, State.PanelEquipment],
    };
}
