namespace Strivane.Game;

/// <summary>The trick-shot levels' times for one, two and three stars.</summary>
public sealed class ChallengeLevelStar
{
    public List<LevelStarData> data = [];
}

/// <summary>One level: seconds for each star, the stars that open it, and the share of players with three.</summary>
public sealed class LevelStarData
{
    public int star1;
    public int star2;
    public int star3;
    public int requiredStar;
    public int info;
}
