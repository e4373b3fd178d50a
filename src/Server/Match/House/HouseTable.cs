namespace Strivane.Server;

/// <summary>house-players.json: who the house players are, and what they say. Chances are percents.</summary>
/// <param name="Talk">By occasion.</param>
sealed record HouseTable(HousePeople[] People, Dictionary<string, HouseTalk> Talk, int AsksForRematch, int AcceptsRematch)
{
    public static HouseTable Table => Tables.Read<HouseTable>("house-players");
}

/// <summary>Names, by the two letters of a country, and the avatars that go with them.</summary>
sealed record HousePeople(int[] Avatars, Dictionary<string, string[]> Names);

/// <summary>What he may say on an occasion: preset lines, and the numbers of free emojis.</summary>
sealed record HouseTalk(int Chance, string[] Words, bool IsAfterMatch = false)
{
    /// <summary>The words of others that he answers on this occasion.</summary>
    public string[] After { get; init; } = [];
}
