namespace Strivane.Game;

// A server whose address has changed still knows its guests, and their keys lie in the profiles of the former address.
public partial class DataManager
{
    List<GuestElsewhere> guestsElsewhere = [];

    /// <summary>Nobody has been let in on this profile yet.</summary>
    public bool IsUnused => GameProperties.StrOnlinePlayerId == "" && (KnownGuest == null || GuestFrom != "");

    /// <summary>Those who can go on here, the likeliest first.</summary>
    internal IEnumerable<GuestElsewhere> OfferedGuests => !IsUnused
        ? []
        : guestsElsewhere.Where(guest => !StrangeGuests.Contains(guest.Id)).OrderByDescending(guest => guest.Address == GuestFrom);

    /// <summary>Who plays here may be the guest of another address, or has already heard that this server doesn't know that one.</summary>
    internal bool MayBeFromElsewhere => IsUnused && (GuestFrom != "" || StrangeGuests.Length > 0 || OfferedGuests.Any());

    /// <summary>From where the guest's key has come, until this server has said whether it knows him; empty for one made here.</summary>
    internal string GuestFrom => App.Settings.GetString(Constant.guestFrom);

    string[] StrangeGuests => App.Settings.GetString(Constant.strangeGuests).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Takes what the profiles of other joined addresses have kept, the one played last first.</summary>
    public void MeetGuestsElsewhere(IEnumerable<(string Address, IReadOnlyDictionary<string, string> Kept)> profiles)
    {
        var guests =
            from profile in profiles
            where profile.Kept.ContainsKey(Constant.deviceId) && !profile.Kept.ContainsKey(Constant.guestFrom)
            let looks = Parsed<Looks>(Constant.knownGuest, profile.Kept.GetValueOrDefault(Constant.knownGuest, ""))
            where looks != null
            select new GuestElsewhere(profile.Address, looks, profile.Kept);
        guestsElsewhere = [.. guests.DistinctBy(static guest => guest.Id)];
        if (guestsElsewhere.Count == 0) return;
        App.Log.Info($"Guests of other addresses: {string.Join(", ", guestsElsewhere.Select(static guest => guest.Address))}.");
    }

    /// <summary>Makes him this profile's guest, until the server says whether it knows him. His own profile stays as it is.</summary>
    internal void TakeGuest(GuestElsewhere guest)
    {
        App.Settings.AtOnce(() =>
        {
            // The spare follows each of them at once, so the key comes last.
            App.Settings.Set(Constant.guestFrom, guest.Address);
            foreach (var key in Constant.SpareKeys.Reverse())
                if (guest.Kept.TryGetValue(key, out var value)) App.Settings.Set(key, value);
        });
        Dress(PlayerProfileData);
        SavePlayerProfile();
    }

    /// <summary>Whether the server has made an account for the key of a guest from elsewhere.</summary>
    internal bool IsStrange(GuestLoginToServer login) =>
        GuestFrom != "" && login.status == NetworkConstant.responseFirstTimeSuccessCode;

    /// <summary>This server doesn't know the guest from elsewhere. He isn't offered again.</summary>
    internal void ForgetStrangeGuest()
    {
        var id = KnownGuest is { id.Length: > 0 } guest ? guest.id : GuestFrom;
        App.Settings.Set(Constant.strangeGuests, string.Join(' ', [.. StrangeGuests, id]));
        DropGuestFromElsewhere();
    }

    /// <summary>The key goes first: without it, nothing else of him counts.</summary>
    internal void DropGuestFromElsewhere()
    {
        if (GuestFrom == "") return;
        App.Settings.Delete(Constant.deviceId);
        App.Settings.Delete(Constant.knownGuest);
        App.Settings.Delete(Constant.guestFrom);
        Dress(PlayerProfileData);
        SavePlayerProfile();
    }
}
