namespace Strivane.Game;

/// <summary>The kind of play that the menu started.</summary>
public enum GameMode
{
    None,
    Online,
    VsCom,
    Local,
    Challenge,
    Setting,
    SandBox,
}
