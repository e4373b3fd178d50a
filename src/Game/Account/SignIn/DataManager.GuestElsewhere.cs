namespace Strivane.Game;

// A server whose address has changed still knows its guests, and their keys lie in the profiles of the former address.
public partial class DataManager
{
    List<GuestElsewhere> guestsElsewhere = [];

    /// <summary>Those who may go on here, whoever was played last first.</summary>
    internal IEnumerable<GuestElsewhere> OfferedGuests => NewGuests.Where(guest => !StrangeGuests.Contains(guest));

    /// <summary>Who plays here may be the guest of another address, though this server may not know that one.</summary>
    internal bool MayBeFromElsewhere => NewGuests.Any();

    /// <summary>
    /// This profile's key is that of a guest who has signed in since, or has given up his account. Another address still has it, so it may
    /// lead into the account of that one's guest.
    /// </summary>
    internal bool HasFormerGuestsKey => HasNoGuest && guestsElsewhere.Any(IsFormer);

    /// <summary>Whom this server doesn't know. At the next start they are offered again.</summary>
    internal HashSet<GuestElsewhere> StrangeGuests { get; } = [];

    /// <summary>No guest plays on this profile, or could come back to it, whoever has signed in here.</summary>
    bool HasNoGuest => KnownGuest == null && PlayerProfileData.loginType != LoginType.GuestLogin;

    IEnumerable<GuestElsewhere> NewGuests => HasNoGuest ? guestsElsewhere.Where(guest => !IsFormer(guest)) : [];

    /// <summary>Takes what the profiles of other joined addresses have kept, the one played last first.</summary>
    public void MeetGuestsElsewhere(IEnumerable<(string Address, IReadOnlyDictionary<string, string> Kept)> profiles)
    {
        var guests =
            from profile in profiles
            where profile.Kept.ContainsKey(Constant.deviceId) && !profile.Kept.ContainsKey(Constant.guestFrom)
            let looks = Parsed<Looks>(Constant.knownGuest, profile.Kept.GetValueOrDefault(Constant.knownGuest, ""))
            where looks != null
            select new GuestElsewhere(profile.Address, looks, profile.Kept);
        guestsElsewhere = [.. guests.DistinctBy(static guest => guest.Key)];
        if (guestsElsewhere.Count == 0) return;
        App.Log.Info($"Guests of other addresses: {string.Join(", ", guestsElsewhere.Select(static guest => guest.Address))}.");
    }

    /// <summary>Makes him this profile's guest, now that the server has proved that it knows him. His own profile stays as it is.</summary>
    internal void TakeGuest(GuestElsewhere guest) => App.Settings.AtOnce(() =>
    {
        // None of this is about him: who played here last, and a deleted guest's name and wish to begin anew.
        GameProperties.StrOnlinePlayerId = "";
        App.Settings.Delete(Constant.lastGuestNameBeforeDelete);
        App.Settings.Delete(Constant.guestBeginsAnew);

        // The spare follows each of them at once, so the key comes last.
        foreach (var key in Constant.SpareKeys.Reverse())
            if (guest.Kept.TryGetValue(key, out var value)) App.Settings.Set(key, value);
    });

    bool IsFormer(GuestElsewhere guest) => guest.Key == App.Settings.GetString(Constant.deviceId);

    /// <summary>An older version took a guest's key along before the server had said whether it knows him.</summary>
    void DropUnprovenGuest()
    {
        if (!App.Settings.Has(Constant.guestFrom)) return;
        // The key goes first: without it, nothing else of him counts.
        App.Settings.Delete(Constant.deviceId);
        App.Settings.Delete(Constant.knownGuest);
        App.Settings.Delete(Constant.guestFrom);
    }
}
