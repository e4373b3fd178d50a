namespace Strivane.Game;

/// <summary>How the online mode screen was reached: from the mode buttons, or from a friend.</summary>
public enum LobbyNavigation
{
    Online,
    Other,
    None,
}
