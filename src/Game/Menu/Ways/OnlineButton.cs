namespace Strivane.Game;

/// <summary>The button of the main screen that waits while there is no connection.</summary>
public enum OnlineButton { Online, Team, Vip, OnlineLobby, SandboxMode, Sandbox }
