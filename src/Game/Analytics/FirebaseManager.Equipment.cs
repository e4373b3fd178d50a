/*
 * Reports what players do with equipment: store visits, purchases, the striker and avatar in use,
 * chests, cards and goals. Methods build a key, often by filling a template from
 * FirebaseConstants, and hand it to Report or ReportIfUp with a form from EventForms. The two
 * methods without arguments for strikers and avatars read the player's profile and look the item
 * up in the equipment data, so that data must be loaded for them to report anything.
 */
using System.Globalization;
using static Strivane.Game.EventForms;
using static Strivane.Game.FirebaseConstants;

namespace Strivane.Game;

// The equipment store, chests and their cards, and goals.
public sealed partial class FirebaseManager
{
    public void FireEquipmentVisit(string tab) => Report(StoreVisit, tab);
    public void FireEquipmentPurchased(string item) => Report(Purchase, item);
    public void FireNewEquipment(string item) => ReportIfUp(NewEquipment, item);

    /// <summary>Reports the equipped striker and how far it is upgraded.</summary>
    public void FireStrikerSelected()
    {
        if (Hub.dataManager.equipmentDataRoot.d.strikers is not { Count: > 0 } strikers) return;
        // The profile holds a position in the list, not an id. A position outside the list gives
        // null, which is logged below instead of reported.
        var striker = strikers.ElementAtOrDefault(Profile.striker);
        // The key joins title and level: a striker titled "Hawk" with no previous upgrade gives
        // "Hawk_0".
        if (striker != null) Report(StrikerInUse, Fill(keyStrikerUsing, $"{striker.title}_{striker.PreviousUpgrade()?.level ?? 0}"));
        else App.Log.Info("<color=magenta>ANALYTICS : Failed to fetch striker data!</color>");
    }

    /// <summary>Reports the equipped avatar, if it is one of those that can be bought.</summary>
    public void FireAvatarSelected()
    {
        const int FirstSold = 14;
        // A profile that isn't a whole number, or an id under 14, ends here silently: "13" is
        // skipped, "14" is looked up.
        if (!int.TryParse(Profile.s_profile, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id) || id < FirstSold) return;
        var avatar = Hub.dataManager.equipmentDataRoot.GetEquipmentOnId(EquipmentItemType.AVATAR, id);
        if (avatar != null) Report(AvatarInUse, Fill(keyAvatarUsing, avatar.title, (EuipmentCardStatus)avatar.card));
    }

    /// <summary>
    /// Reports only the kind of avatar, without reading the profile. A value outside the four
    /// throws before Report is called.
    /// </summary>
    public void FireAvatarSelected(AvatarType avatar) => Report(AvatarInUse, avatar switch
    {
        AvatarType.Facebook => keyAvatarUsingFb,
        AvatarType.Google => keyAvatarUsingGoogle,
        AvatarType.Old => keyAvatarUsingOld,
        AvatarType.New => keyAvatarUsingNew,
        _ => throw Invalid(avatar),
    });

    public void FireAddAvatarClick() => Report(AvatarAdding, keyAddAvatarClick);
    public void FireAvatarUnlock(string name, string rarity) => Report(NewEquipment, Fill(keyAvatar, name, rarity));
    public void FirePreviewAvatar(string name, string rarity) => Report(AvatarPreview, Fill(keyAvatar, name, rarity));
    public void FireAvatarStartWatchingAd(string name, string rarity) => Report(VideoStarted, Fill(keyAvatarUnlockComplete, name, rarity));
    /// <summary>
    /// Shares its event with FireAvatarUnlockFromAd; only the key tells a watched video from the
    /// unlock it earned.
    /// </summary>
    public void FireAvatarVideoWatch(string name, string rarity) => Report(VideoWatched, Fill(keyAvatarVideo, name, rarity));
    public void FireAvatarUnlockFromAd(string name, string rarity) => Report(VideoWatched, Fill(keyAvatar, name, rarity));

    /// <summary>
    /// The Chest line has places for event, parameter and key only, so the third argument doesn't
    /// show in the text.
    /// </summary>
    public void FireChestOpen(string chest) => Report(ChestOpened, chest, eventGachaChestOpen);
    public void FireGachaChestCollected(string chest) => Report(ChestCollected, chest, eventGachaChestCollected);
    public void FireGachaWatchAdToReduceTime(string duration) => Report(ChestSkip, Fill(keyGachaChestSkip, duration), eventGachaChestSkip);
    public void FireGachaParallelUnlock(string chestId) => Report(ChestUnlockedBeside, paramGachaParallelUnlock);
    /// <summary>
    /// The copy carries the caller's parameter name and leaves the shared form as it was.
    /// </summary>
    public void FireChestUnlockItems(string param, string key) => Report(CardsUnlocked with { Param = param }, key);

    /// <summary>
    /// The count is sent as the amount, but the Cards line has no {3}, so it doesn't appear in the
    /// text.
    /// </summary>
    public void FireFullyUnlockItem(EquipmentItemType itemType, EuipmentCardStatus rarity, string name, int cardCount) =>
        Report(CardsUnlocked, Fill(keyGachaUnlockItem, Lower(itemType), name, Lower(rarity), Profile.level), (long)cardCount);

    public void FireStriekrIAP(string striker, int cards, int level) => Report(StrikerBought, Fill(keyStrikerIAP, striker, cards, level));

    public void FireGoalCollectEvent(string screen, int level) => Report(Goals, Fill(keyGoalCollect, screen, level));

    /// <summary>Reports the event that a goal's own data names.</summary>
    public void FireGoalEvent(string? name, string? param, string? key, int value)
    {
        if (string.IsNullOrEmpty(name) || string.IsNullOrEmpty(key)) return;
        // A missing parameter name becomes empty text rather than null, because with null
        // EventForm.Data would send the bare event and drop key and value. A value of 0 is sent as
        // no amount: 5 gives a line with "value=5", 0 one that ends at the key.
        Report(new(name, param ?? ""), key, value == 0 ? null : (long)value);
    }

    /// <summary>
    /// Lowercases independently of the machine's language, so keys are the same everywhere: AVATAR
    /// gives "avatar".
    /// </summary>
    static string Lower(Enum kind) => $"{kind}".ToLowerInvariant();
}
