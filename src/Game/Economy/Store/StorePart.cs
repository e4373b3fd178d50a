namespace Strivane.Game;

/// <summary>The places that the store keeps for other features. What isn't in <see cref="StoreParts"/> stays away.</summary>
public enum StorePart
{
    /// <summary>A row 1000 wide below the coin packs; an <see cref="IStoreVideo"/> that brings its height.</summary>
    Video,

    /// <summary>The page of the fourth tab. It fills the room that it is given.</summary>
    Chests,
}

/// <summary>The store's row of coins for a video.</summary>
public interface IStoreVideo
{
    void CheckAndSetTimer();

    /// <summary>Stops its countdown, and shows none.</summary>
    void SetNullTimer();
}
