namespace Strivane.Game;

/// <summary>The places that the store keeps for other features. <see cref="StoreParts"/> fills them.</summary>
public enum StorePart
{
    /// <summary>A row 1000 wide below the coin packs. It brings its height, and keeps its own clock.</summary>
    Video,

    /// <summary>The page of the fourth tab. It fills the room that it is given.</summary>
    Chests,
}
