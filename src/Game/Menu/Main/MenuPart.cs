namespace Strivane.Game;

/// <summary>The places that the main screen keeps for other features.</summary>
public enum MenuPart
{
    /// <summary>402 x 124, at the left of the head.</summary>
    Profile,

    /// <summary>A <see cref="LinkCard"/> below the tiles.</summary>
    FreeRewards,

    /// <summary>1000 x 348, above the tab bar.</summary>
    Chests,
}
