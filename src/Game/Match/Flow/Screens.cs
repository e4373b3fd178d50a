namespace Strivane.Game;

/// <summary>The screens of a match. Each is the node of its name below the match's screen controller.</summary>
public enum Screens
{
    None = -1,
    ScreenGameLoading,
    ScreenGameRunning,
    ScreenGameOver,
    ScreenPlayerStats,
    ScreenReportPlayer,
    ScreenChatAndEmoji,
    ScreenGroupChat,
    ScreenPowerupStore,
    ScreenPowerupInfo,
    ScreenQuit,
    ScreenAutomoveInfo,
    ScreenNoInternet,
    ScreenSyncInProgress,
    ScreenExitToMainMenu,
    ScreenWaitingForOpponent,
    ScreenRematchPlayerJoining,
    VoiceChatSettings,
    ScreenPowerupHelp,
    MicrophonePermission,
    ScreenSandBoxEditor,
    ScreenGift,
    End,
}
