namespace Strivane.Game;

/// <summary>The stars that the server is told of.</summary>
public sealed class SavePlayerTrickShotRating
{
    public List<SavePlayerTrickShotRatingData> data = [];
}

/// <summary>The best stars of a level index.</summary>
public sealed class SavePlayerTrickShotRatingData
{
    public int level;
    public int star;
}
