using static Strivane.Game.EquipmentItemType;

namespace Strivane.Game;

/// <summary>What the records of items and the profile come to, by the kind of item.</summary>
public static class EquipmentFacts
{
    extension(APIPlayerProfileData profile)
    {
        /// <summary>The id in use; null for the kinds that are chosen elsewhere.</summary>
        public int? Equipped(EquipmentItemType kind) => kind switch
        {
            PUCK => profile.puck,
            FRAME => profile.frame,
            STRIKER => profile.striker,
            TRAIL => profile.trail,
            _ => null,
        };

        public void Equip(EquipmentItemType kind, int id)
        {
            if (kind == PUCK) profile.puck = id;
            else if (kind == FRAME) profile.frame = id;
            else if (kind == STRIKER) profile.striker = id;
            else if (kind == TRAIL) profile.trail = id;
        }
    }

    extension(GameManager hub)
    {
        /// <summary>The equipment screen has to order this kind anew. Kinds without a flag always are.</summary>
        public bool IsStale(EquipmentItemType kind) => kind switch
        {
            PUCK => hub.IsLoadPuck,
            FRAME => hub.IsLoadFrame,
            STRIKER => hub.IsLoadStriker,
            AVATAR => hub.IsLoadAvatar,
            _ => true,
        };

        public void SetStale(EquipmentItemType kind, bool stale)
        {
            if (kind == PUCK) hub.IsLoadPuck = stale;
            else if (kind == FRAME) hub.IsLoadFrame = stale;
            else if (kind == STRIKER) hub.IsLoadStriker = stale;
            else if (kind == AVATAR) hub.IsLoadAvatar = stale;
        }
    }

    extension(EquipmentItemData item)
    {
        /// <summary>"COMMON", "RARE" or "EPIC".</summary>
        public string Rarity => $"{(EuipmentCardStatus)item.card}";

        public bool IsLocked => item.state == EuipmentItemStatus.LOCKED;

        /// <summary>Videos watched, out of those that it costs.</summary>
        public string VideoProgress => item.maxAmount < 0 ? $"0/{item.amount}" : $"{item.maxAmount - item.amount}/{item.maxAmount}";

        /// <summary>A striker that has the cards for its next level.</summary>
        public bool CanUpgrade =>
            item is { IsLocked: false, level: > 0 } && !item.IsMaxedOut() && item.cardCount >= item.GetCurrentUpgrade()?.cardRequired;

        /// <summary>The level that so many cards would bring a striker to, coins aside.</summary>
        public EquipmentUpgrade? ReachedWith(int cards) =>
            item.upgrades.Skip(item.level).TakeWhile(next => (cards -= next.cardRequired) >= 0).LastOrDefault();
    }
}
