namespace Strivane.Game;

/// <summary>The ids of a lobby's board and background.</summary>
public sealed class BoardBgData
{
    public string Board = "";
    public string lobby = "";
    public string BG = "";
}
