namespace Strivane.Server;

/// <summary>A striker at one of its levels, as a player's card shows it. Power, aim and time are points from 0 to 100.</summary>
sealed record StrikerData(int striker, int strikerLevel, string strikerInventoryItem, int strikerType, int strikerAim, int strikerPower, int strikerTime)
{
    /// <summary>The striker with which a player comes to a match.</summary>
    public static StrikerData Of(Player player) => Of(player.Striker, level: 1);

    /// <summary>What the catalogue doesn't have counts as its first striker, or as the nearest level.</summary>
    public static StrikerData Of(int striker, int level)
    {
        var strikers = Tables.Read<Item[]>("equipment", "d.strikers");
        var item = Array.Find(strikers, item => item.Id == striker) ?? strikers[0];
        var upgrade = item.Upgrades[Math.Clamp(level, 1, item.Upgrades.Length) - 1];
        return new(item.Id, upgrade.Level, item.Title, item.Card, upgrade.Aim, upgrade.Power, upgrade.Time);
    }

    /// <summary>The speed of a full pull. Games count power in whole tens, too.</summary>
    public float TopSpeed()
    {
        var (least, most) = (Configured.Read<float>("striker_settings.MinPower"), Configured.Read<float>("striker_settings.MaxPower"));
        return least + (most - least) / 10 * (strikerPower / 10);
    }

    sealed record Item(int Id, string Title, int Card, Upgrade[] Upgrades);

    sealed record Upgrade(int Level, int Power, int Aim, int Time);
}
