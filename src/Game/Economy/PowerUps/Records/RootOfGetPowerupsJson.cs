namespace Strivane.Game;

/// <summary>The catalogue of power-ups, as it comes and as it is kept.</summary>
public sealed class RootOfGetPowerupsJson
{
    public DataOfGetPowerupsJson d = new();
    public string m = "";
    public int f;
}

/// <summary>The packs on sale, and how many power-ups a match allows.</summary>
public sealed class DataOfGetPowerupsJson
{
    public List<ObjectOfGetPowerupsJson> god_finger = [], powder = [], assistance = [], laser_line = [];
    public int maxGodFinger, maxPowder, maxAssistance;
    public int maxInGamePowerUps, maxLaserLine;

    /// <summary>So many aimers everybody has at a VIP table, whatever he owns.</summary>
    public int vipLaserLines;

    /// <summary>Below so much cash the first three packs of aimers are offered, from there on the others.</summary>
    public int laserLineCashCondition = 10;

    /// <summary>0 while no catalogue is held.</summary>
    public int version;

    public List<ObjectOfGetPowerupsJson> PacksOf(PowerUpType type) => type switch
    {
        PowerUpType.GOD_FINGER => god_finger,
        PowerUpType.POWDER => powder,
        PowerUpType.ASSISTANCE => assistance,
        PowerUpType.LASER_LINE => laser_line,
        _ => [],
    };

    /// <summary>Those that are on sale now.</summary>
    public List<ObjectOfGetPowerupsJson> SoldOf(PowerUpType type) => PacksOf(type).FindAll(static pack => pack.active == 1);
}

/// <summary>A pack: <see cref="reward"/> power-ups for <see cref="amount"/> of a currency.</summary>
public sealed class ObjectOfGetPowerupsJson
{
    public int active, id, amount, reward;
    public PackCurrency currency;
}

/// <summary>What a pack is paid with.</summary>
public enum PackCurrency { Coins, Cash, Video }
