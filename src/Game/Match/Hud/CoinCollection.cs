namespace Strivane.Game;

/// <summary>The tally of a side in an online match. It is built for its game type, and with the pucks that lie on the board.</summary>
public abstract class CoinCollection(BoardLook look, MatchSettings settings, int side) : CoinDisplay(look, settings, side)
{
    public static CoinCollection For(BoardLook look, MatchSettings settings, int side) =>
        settings.isBlackWhite ? new CoinCollectionBlackAndWhite(look, settings, side) : new CoinCollectionFreeStyle(look, settings, side);

    /// <summary>White, black and queen; each count that has changed rolls, and the points follow.</summary>
    public void SetCountWBQ(int w, int b, int q) => SetCoinsCount(new(w, b, q));
}

/// <summary>Counts the side's own colour and the queen.</summary>
public sealed class CoinCollectionBlackAndWhite(BoardLook look, MatchSettings settings, int side) : CoinCollection(look, settings, side);

/// <summary>Counts all three kinds, and their points.</summary>
public sealed class CoinCollectionFreeStyle(BoardLook look, MatchSettings settings, int side) : CoinCollection(look, settings, side);
