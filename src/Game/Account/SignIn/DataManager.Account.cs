namespace Strivane.Game;

// What this machine keeps for an account stays with it, whoever plays in between.
public partial class DataManager
{
    /// <summary>The present account's records, by their keys, as far as they have been read.</summary>
    readonly Dictionary<string, object> own = [];

    /// <summary>How the guest of this machine looks, also when he comes back after another account. Null while it has none.</summary>
    public Looks? KnownGuest => Stored<Looks>(Constant.knownGuest);

    /// <summary>
    /// Makes this the profile in use, and its account the present one; an empty id means that nobody is signed in. Each account finds
    /// again what it has kept here: all that <see cref="Constant.AccountKeys"/> names, and its <see cref="LocalProfile"/>. What was won
    /// while nobody was signed in goes to whoever signs in next.
    /// </summary>
    public void ChangeAccount(APIPlayerProfileData profile, string id)
    {
        var former = App.Settings.Owner;
        App.Settings.AtOnce(() =>
        {
            var winnings = former == id ? null : Leave(id);
            profile._id = id;
            PlayerProfileData = profile;
            if (winnings != null) TakeOver(winnings);
            SavePlayerProfile();
        });
        if (former != "" && former != id) Logout.ForgetAccount();
    }

    /// <summary>To be called before a provider's name and picture are put on. If the server doesn't agree, the former come back.</summary>
    internal void KeepLooks() => PlayerProfileData.looksBefore ??= Looks.Of(PlayerProfileData);

    /// <summary>Remembers name and picture of a guest who signs in, and forgets him once his account belongs to a provider.</summary>
    internal void KnowGuest(LoginType login)
    {
        if (login == LoginType.GuestLogin) Keep(Constant.knownGuest, Looks.Of(PlayerProfileData));
        else if (KnownGuest?.id == PlayerProfileData._id) App.Settings.Delete(Constant.knownGuest);
    }

    /// <summary>The guest has given up his account for good: the next one begins anew.</summary>
    internal void LeaveGuest()
    {
        App.Settings.Delete(Constant.knownGuest);
        App.Settings.Set(Constant.guestBeginsAnew, 1);
    }

    /// <summary>Gives a profile without an account the name and picture of this machine's guest, or a new name.</summary>
    internal void Dress(APIPlayerProfileData nobody) =>
        (KnownGuest ?? new() { s_name = Constant.GetNewGuestName(), s_profile = "0" }).PutOn(nobody);

    /// <summary>Hands the settings over to the next account. Returns what was won while nobody was signed in.</summary>
    Winnings Leave(string next)
    {
        var settings = App.Settings;
        var queue = OfflineDataHandler.Instance;
        var local = LocalProfile.TakeFrom(PlayerProfileData);
        var winnings = new Winnings(new(), [], [], []);
        if (settings.Owner != "") Keep(Constant.localProfile, local);
        else
        {
            winnings = new(local, tsCompletedLevels.data, mOfflineTrickShotReward.levels, queue.offlineData.list);
            settings.Delete(queue.GetOfflineDataTag());
        }
        settings.Owner = next;
        own.Clear();
        return winnings;
    }

    void TakeOver(Winnings winnings)
    {
        var profile = PlayerProfileData;
        winnings.Profile.AddTo(profile);
        Stored<LocalProfile>(Constant.localProfile)?.AddTo(profile);
        App.Settings.Delete(Constant.localProfile);
        AddStars(winnings.Stars);
        mOfflineTrickShotReward.levels = [.. mOfflineTrickShotReward.levels.Union(winnings.Cleared)];
        SaveTrickShotReward();
        winnings.Claims.ForEach(claim => OfflineDataHandler.Instance.PushOfflineData(claim));
    }

    /// <summary>A record of the present account.</summary>
    T Own<T>(string key) where T : class, new()
    {
        if (!own.TryGetValue(key, out var record)) own[key] = record = Kept<T>(key);
        return (T)record;
    }

    sealed record Winnings(LocalProfile Profile, List<int> Stars, List<int> Cleared, List<OfflineDataElement> Claims);
}
