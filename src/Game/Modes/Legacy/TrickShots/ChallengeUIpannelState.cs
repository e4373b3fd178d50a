namespace Strivane.Game.Modes.Legacy;

/// <summary>The panels of an older trick shot, by their names.</summary>
public enum ChallengeUIpannelState { PanelGame, PanelQuit, PanelResult }
