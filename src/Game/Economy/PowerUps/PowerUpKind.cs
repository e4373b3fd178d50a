using static Strivane.Game.FirebaseConstants;
using static Strivane.Game.PowerUpType;

namespace Strivane.Game;

/// <summary>What belongs to one power-up: its words, its pictures, and its names in the reports.</summary>
/// <param name="Type">Which one it is.</param>
/// <param name="Name">On buttons and lists.</param>
/// <param name="Title">Above its preview.</param>
/// <param name="Stem">Of its pictures' names.</param>
/// <param name="Key">Under which it is reported.</param>
/// <param name="SpendKey">Under which a pack's price is.</param>
/// <param name="Placement">Where that was spent.</param>
/// <param name="Count">Reads its count.</param>
public sealed record PowerUpKind(
    PowerUpType Type,
    string Name,
    string Title,
    string Stem,
    string Key,
    string SpendKey,
    string Placement,
    Func<PlayerProfilePowerUps, int> Count)
{
    static readonly PowerUpKind[] all =
    [
        new(GOD_FINGER, "_God Finger", "_GOD FINGER", "god-finger",
            keyGodFinger, spendcashGodFinger, "power_up_goldfinger", static has => has.god_finger),
        new(POWDER, "_Powder", "_POWDER", "powder",
            keyPowder, spendcashPowder, "power_up_powder", static has => has.powder),
        new(ASSISTANCE, "_Assistance", "_ASSISTANCE", "assistance",
            keyAssistance, spendcashAssistance, "power_up_assistance", static has => has.assistance),
        new(LASER_LINE, "_Aimer", "_AIMER", "laser-line",
            keyLaserLine, spendCashAimer, "power_up_aimer", static has => has.laser_line),
    ];

    public string Picture => $"power-{Stem}";
    public Picture Glyph => $"glyph-power-{Stem}";
    public string Activated => Phrase.Of("{0} ACTIVATED", Phrase.Say(Title));

    /// <summary>How many the player has.</summary>
    public int Owned => Count(GameManager.Instance.dataManager.PlayerProfileData.powerUps);

    public static PowerUpKind Of(PowerUpType type) => all[(int)type];

    /// <summary>Null for what is none of the four.</summary>
    public static PowerUpKind? Find(int category) => all.ElementAtOrDefault(category);
}
