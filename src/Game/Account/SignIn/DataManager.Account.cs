namespace Strivane.Game;

// What this machine keeps for an account stays with it, whoever plays in between.
public partial class DataManager
{
    /// <summary>The present account's records, by their keys, as far as they have been read.</summary>
    readonly Dictionary<string, object> own = [];

    /// <summary>Null while this machine has no guest.</summary>
    public KnownGuest? KnownGuest => Stored<KnownGuest>(Constant.knownGuest);

    /// <summary>
    /// Makes a profile the live one and its account the present one; without an id it is nobody's. Each account finds again what it
    /// has left: all that <see cref="Constant.AccountKeys"/> names, and what it has played offline. What was won while nobody was
    /// signed in goes to whoever signs in next.
    /// </summary>
    public void ChangeAccount(APIPlayerProfileData profile, string id) => App.Settings.AtOnce(() =>
    {
        if (App.Settings.Owner != id) HandOver(profile, id);
        profile._id = id;
        PlayerProfileData = profile;
        SavePlayerProfile();
    });

    /// <summary>Notes how the guest looks who is signed in. One whose account is a provider's by now is no guest any more.</summary>
    internal void KnowGuest(LoginType login)
    {
        var profile = PlayerProfileData;
        if (login == LoginType.GuestLogin)
        {
            Keep(Constant.knownGuest, new KnownGuest
            {
                id = profile._id,
                s_name = profile.s_name,
                s_profile = profile.s_profile,
                s_country_code = profile.s_country_code,
                countryName = profile.countryName,
            });
        }
        else if (KnownGuest?.id == profile._id) App.Settings.Delete(Constant.knownGuest);
    }

    /// <summary>The guest has given up his account for good: the next one begins anew.</summary>
    internal void LeaveGuest()
    {
        App.Settings.Delete(Constant.knownGuest);
        App.Settings.Set(Constant.guestBeginsAnew, 1);
    }

    /// <summary>Who is nobody yet looks like this machine's guest, or gets a name.</summary>
    internal void Dress(APIPlayerProfileData nobody)
    {
        var guest = KnownGuest ?? new() { s_name = Constant.GetNewGuestName(), s_profile = "0" };
        nobody.s_name = guest.s_name;
        nobody.s_profile = guest.s_profile;
        nobody.s_country_code = guest.s_country_code;
        nobody.countryName = guest.countryName;
    }

    void HandOver(APIPlayerProfileData profile, string id)
    {
        var settings = App.Settings;
        var isFirst = settings.Owner == "";
        var played = OfflinePlay.TakeFrom(PlayerProfileData);
        profile.showRefundPopup = false;
        var stars = tsCompletedLevels.data;
        var cleared = mOfflineTrickShotReward.levels;
        if (!isFirst) Keep(Constant.offlinePlay, played);
        settings.Owner = id;
        own.Clear();
        if (isFirst)
        {
            played.AddTo(profile);
            AddStars(stars);
            mOfflineTrickShotReward.levels = [.. mOfflineTrickShotReward.levels.Union(cleared)];
            SaveTrickShotReward();
        }
        Stored<OfflinePlay>(Constant.offlinePlay)?.AddTo(profile);
        settings.Delete(Constant.offlinePlay);
    }

    /// <summary>A record of the present account.</summary>
    T Own<T>(string key) where T : class, new()
    {
        if (!own.TryGetValue(key, out var record)) own[key] = record = Kept<T>(key);
        return (T)record;
    }
}
