namespace Strivane.Server;

/// <summary>A player's striker at its level, by the names of the wire. Aim, power and time run from 0 to 100.</summary>
public sealed record StrikerStats(int striker, int strikerLevel, string strikerInventoryItem, int strikerType,
    int strikerAim, int strikerPower, int strikerTime)
{
    /// <summary>The launch speed of a full pull. It is the game's own sum, in whole tens, so that both come to the same number.</summary>
    public float TopSpeed() => Setting("MinPower") + (Setting("MaxPower") - Setting("MinPower")) / 10 * (strikerPower / 10);

    /// <summary>What the striker adds to each of its player's turns.</summary>
    public int ExtraMilliseconds() => strikerTime * Tables.Read<int>("rules", "match.millisecondsForEachPointOfTime");

    static float Setting(string name) => Configured.Read<float>($"striker_settings.{name}");
}
