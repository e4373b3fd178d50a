namespace Strivane.Game;

/// <summary>A board design: one picture of frame, wood and pattern.</summary>
public sealed class BoardPrefabData
{
    public string id = "";
    public string picture = "";
}
