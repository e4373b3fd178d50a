namespace Strivane.Game.Modes.Offline;

/// <summary>Explains the power-ups against the computer; it opens on the page that was read last.</summary>
public sealed class LocalVsPowerupInfo(LocalVsGameStateMain mainState)
    : PowerUpInfoScreen(mainState, Screens.ScreenPowerupInfo, PowerUpRules.Computer);
