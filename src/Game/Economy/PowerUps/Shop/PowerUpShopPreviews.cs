/*
 * Supplies sample data and three previews for looking at the power-up popups. Stock returns
 * nothing: it writes the catalogue and the player's profile into the shared PowerUpManager, where
 * whatever is shown afterwards reads them.
 */
namespace Strivane.Game;

/// <summary>The shop of power-ups and its popups.</summary>
static class PowerUpShopPreviews
{
    /// <summary>Makes up a catalogue, and a player who has a few of most.</summary>
    internal static void Stock()
    {
        const PackCurrency coins = PackCurrency.Coins, cash = PackCurrency.Cash, video = PackCurrency.Video;
        var usual = Packs((video, 1, 1), (coins, 60, 1), (coins, 270, 5), (cash, 5, 10));
        // Three packs and then four, to match PowerUpParent, which shows either the first three
        // aimer packs or the rest.
        var aimers = Packs((video, 1, 1), (coins, 100, 1), (coins, 450, 5), (video, 1, 1), (coins, 100, 1), (coins, 450, 5), (cash, 8, 10));
        // Three kinds share one list, so a change to the packs of one would show in the others
        // too.
        PowerUpManager.instance.getPowerupsJson.powerupsJson.d = new()
        {
            god_finger = usual,
            powder = usual,
            assistance = usual,
            laser_line = aimers,
            maxInGamePowerUps = 5,
            maxLaserLine = 2,
            version = 1,
        };
        var profile = PowerUpManager.Profile;
        profile.coins = 12450;
        profile.cash = 86;
        profile.powerUps = new() { god_finger = 3, assistance = 2, laser_line = 4 };
    }

    [Preview("power-preview")]
    static Node Preview()
    {
        // The dialog is hidden when built; PreviewPowerUp fills and reopens it.
        var preview = new PowerUpPreview();
        preview.PreviewPowerUp(PowerUpType.GOD_FINGER, PowerUpKind.Of(PowerUpType.GOD_FINGER).Picture);
        return preview;
    }

    [Preview("power-not-enough")]
    static Node NotEnough() => new NotEnoughCurrency { missingCount = 210, Active = true };

    [Preview("power-info")]
    static Node Info() => new MainMenuPowerupInfo { Active = true };

    /// <summary>
    /// The id is the pack's place in its list, from 0, so ids repeat between the lists.
    /// </summary>
    static List<ObjectOfGetPowerupsJson> Packs(params (PackCurrency Currency, int Amount, int Reward)[] rows) =>
        [.. rows.Select(static (row, id) =>
            new ObjectOfGetPowerupsJson { active = 1, id = id, currency = row.Currency, amount = row.Amount, reward = row.Reward })];
}
