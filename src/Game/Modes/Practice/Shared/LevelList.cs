namespace Strivane.Game;

/// <summary>The trick-shot levels.</summary>
public sealed class LevelList
{
    public List<LevelDetails> challenge = [];
}

/// <summary>One level: its time in seconds and its pucks.</summary>
public sealed class LevelDetails
{
    public int levelNo;
    public bool test;
    public string time = "";
    public int coinCount;
    public int coinCountWhite;
    public int coinCountBlack;
    public int coinCountQueen;
    public List<GameResourcesData> coinInfo = [];
}
