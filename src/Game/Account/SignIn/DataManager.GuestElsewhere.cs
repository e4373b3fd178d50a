namespace Strivane.Game;

// A server whose address has changed still knows its guests, and their keys lie in the profiles of the former address.
public partial class DataManager
{
    /// <summary>The guest is to get a key and an account of his own.</summary>
    const string here = "here";

    List<GuestElsewhere> guestsElsewhere = [];

    /// <summary>Nobody has been let in on this profile yet.</summary>
    public bool IsUnused => GameProperties.StrOnlinePlayerId == "" && (KnownGuest == null || GuestFrom != "");

    /// <summary>Those who can go on here, the likeliest first.</summary>
    internal IEnumerable<GuestElsewhere> OfferedGuests => !IsUnused
        ? []
        : guestsElsewhere.Where(guest => !StrangeGuests.Contains(guest.Id)).OrderByDescending(guest => guest.Address == GuestFrom);

    /// <summary>Somebody may come back here, or this server didn't know him: so nobody becomes a guest before he has chosen.</summary>
    internal bool MustChooseGuest => IsUnused && GuestFrom == "" && (StrangeGuests.Length > 0 || OfferedGuests.Any());

    string GuestFrom => App.Settings.GetString(Constant.guestFrom);
    bool IsGuestFromElsewhere => GuestFrom is not ("" or here);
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

    /// <summary>The player begins anew, and not as the guest of another address.</summary>
    internal void BeginAsNewGuest()
    {
        DropGuestFromElsewhere();
        App.Settings.Set(Constant.guestFrom, here);
    }

    /// <summary>
    /// Whether the server has made an account for the key of a guest from elsewhere. If its answer was lost, a later one names that
    /// account as if it had always been his.
    /// </summary>
    internal bool IsStrange(GuestLoginToServer login)
    {
        if (!IsGuestFromElsewhere) return false;
        return login.status == NetworkConstant.responseFirstTimeSuccessCode
            || (KnownGuest is { id.Length: > 0 } guest && guest.id != login.d._id);
    }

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
        if (!IsGuestFromElsewhere) return;
        App.Settings.Delete(Constant.deviceId);
        App.Settings.Delete(Constant.knownGuest);
        App.Settings.Delete(Constant.guestFrom);
        Dress(PlayerProfileData);
        SavePlayerProfile();
    }
}
