using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;
using Strivane.Wire;

namespace Strivane.Server;

/// <summary>All that a game knows of its player, and the little of it that the player sets himself.</summary>
sealed partial class Profile(GameServer server) : Feature(server)
{
    const int FreeAvatars = 13;

    /// <summary>Black and white won and lost; free style won, lost and drawn.</summary>
    public static readonly string[] Outcomes = ["BWW", "BWL", "FSW", "FSL", "FSD"];

    /// <summary>The counters of finished matches: one against one, team-up, against the computer.</summary>
    public static readonly string[] Results =
        [.. from mode in (string[])["OMP", "OMP2", "COM"] from outcome in Outcomes select mode + outcome];

    public static string[] AbusiveWords => Tables.Read<string[]>("AbusiveWords", "list");

    static JsonElement Countries => Tables.Read("CountryList", "CountryDetails");

    public override void Open()
    {
        Post("/get_profile_v1", Whole);
        Post("/get_economy", static (_, _) => new { coins = Live.Coins, cash = Live.Cash, chestUnlockKeys = Live.Keys });
        Post("/update_profile", Update);
        Post("/patch/update_name_v2", Update);
        Post("/meta_data", KeepContact);
        Post("/update_fcm", static (player, form) => { player.FcmToken = form.Text("fcmToken"); });
        Post("/get_ip_country", static (player, form) => { player.IpCountry = form.Text("ipCountry", longest: 2); });
    }

    /// <summary>Takes name, avatar and country from a login. What won't do is passed over: it keeps nobody out.</summary>
    public void Introduce(Player player, Form form)
    {
        if (NameFor(player, form.Text("s_name", "")) is { } name) player.Name = name;
        if (player.Name == "") player.Name = $"Guest{Dice.Next(1000, 10001)}";
        TakeLooks(player, form);
    }

    /// <summary>What everybody may see of a player.</summary>
    public static Dictionary<string, object?> Stats(Player player)
    {
        var stats = Results.ToDictionary(result => result, object? (result) => player.Results.GetValueOrDefault(result));
        stats["_id"] = player.Id;
        stats["s_name"] = player.Name;
        stats["s_profile"] = player.Picture;
        stats["loginType"] = (int)player.LoginType;
        stats["level"] = player.Level;
        stats["xp"] = player.Xp;
        stats["xpReq"] = player.XpReq;
        stats["coins"] = player.Coins;
        stats["s_country_code"] = player.Country;
        stats["puck"] = player.Puck;
        stats["frame"] = player.Frame;
        stats["winStreak"] = player.WinStreak;
        stats["strikerData"] = player.EquippedStriker();
        return stats;
    }

    // The game merges this into what it has: a field that is left out would keep another account's value.
    object Whole(Player player, Form form)
    {
        var profile = new Dictionary<string, object?>();
        AddIdentity(profile, player);
        AddBelongings(profile, player);
        AddProgress(profile, player);
        AddRewards(profile, player);
        AddWhatNobodyHasYet(profile);
        Server.Get<Sanctions>().Describe(profile, player);
        Server.Get<Purchases>().Describe(profile, player);
        if (Server.Get<AccountDeletion>().IsPending(player)) profile["eStatus"] = Sanctions.Deleted;
        profile["serverTime"] = Now.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        return profile;
    }

    void AddIdentity(Dictionary<string, object?> profile, Player player)
    {
        profile["_id"] = player.Id;
        profile["SVID"] = player.Id[..10].ToUpperInvariant();
        profile["s_name"] = player.Name;
        profile["s_profile"] = player.Picture;
        profile["s_country_code"] = player.Country;
        profile["countryName"] = CountryName(player);
        profile["ipCountry"] = player.IpCountry;
        profile["phNumber"] = player.PhNumber;
        profile["mailAddr"] = player.MailAddr;
        profile["canChat"] = player.CanChat;
        profile["newUser"] = Now < player.Since.AddDays(Tables.Read<int>("rules", "account.newForDays")) ? 1 : 0;
    }

    static void AddBelongings(Dictionary<string, object?> profile, Player player)
    {
        profile["coins"] = Live.Coins;
        profile["cash"] = Live.Cash;
        profile["chestUnlockKeys"] = Live.Keys;
        profile["puck"] = player.Puck;
        profile["frame"] = player.Frame;
        profile["striker"] = player.Striker;
        profile["trail"] = player.Trail;
        profile["powerUps"] = player.PowerUps;
        profile["noAds"] = player.NoAds;
        profile["tsPowerUp"] = player.HasUsedPowerUp ? 1 : 0;
    }

    void AddRewards(Dictionary<string, object?> profile, Player player)
    {
        profile["spinWheelAgainRewardCount"] = player.GrantedSpins;
        profile["bankrupt"] = Server.Get<Rescue>().StageOf(player);
        profile["computerVideosLeft"] = Server.Get<OfflinePlay>().VideosLeft(player);
        profile["doublesLeft"] = Server.Get<DoubleUp>().Left(player);
        profile["powerUpVideosLeft"] = Server.Get<PowerUpShop>().VideosLeft(player);
        profile["secondChestsLeft"] = Server.Get<Chests>().SecondChestsLeft(player);
        profile["sandbox"] = Server.Get<SandboxStock>().Told(player);
        profile["referralCount"] = player.ReferralRewards.Count;
        UpdateBonus.Describe(profile, player);
    }

    static void AddProgress(Dictionary<string, object?> profile, Player player)
    {
        profile["level"] = player.Level;
        profile["xp"] = player.Xp;
        profile["xpReq"] = player.XpReq;
        foreach (var result in Results) profile[result] = player.Results.GetValueOrDefault(result);

        // The first match's card reads team-up and the streak by names of its own.
        foreach (var outcome in Outcomes) profile["TU" + outcome] = profile["OMP2" + outcome];
        profile["winStreak"] = profile["CWS"] = player.WinStreak;
        profile["lastGame"] = player.LastGame.Told();
        profile["ftue"] = player.Ftue;
        profile["queenCount"] = player.QueenCount;
        profile["tsLevel"] = player.TsLevel;
        profile["tsLevelStars"] = player.TsLevelStars;
        profile["claimTsLevelReward"] = player.ClaimTsLevelReward;
        profile["gBadge"] = Goals.HasBadge(player);
        profile["goalsReached"] = Goals.Reached(player);
    }

    // The feature that first gives one of these takes it from here to a field of the player.
    static void AddWhatNobodyHasYet(Dictionary<string, object?> profile)
    {
        foreach (var count in (string[])["diamonds", "nReportedCount"]) profile[count] = 0;
    }

    object Update(Player player, Form form)
    {
        var wanted = form.Text("s_name");
        var name = wanted == player.Name ? wanted : NameFor(player, wanted);
        TakeLooks(player, form);
        // Thrown, a refusal would undo the looks as well.
        if (name == null) return new Reply { Status = 400, Message = "this name can't be used" };
        player.Name = name;
        return new { s_name = player.Name, s_profile = player.Picture, s_country_code = player.Country, countryName = CountryName(player) };
    }

    string? NameFor(Player player, string wanted) => player.Ban.Bars(Ban.Name, Now) ? null : Names.Clean(wanted, AbusiveWords);

    // A picture is one of our avatars or his account's own: an address would make every opponent's game call a stranger's host.
    void TakeLooks(Player player, Form form)
    {
        player.Country = form.Int("s_country_code", player.Country, 0, Countries.GetArrayLength() - 1);
        if (player.Ban.Bars(Ban.Picture, Now)) return;
        var wanted = form.Text("s_profile", "");
        if (int.TryParse(wanted, out var avatar) && (avatar is >= 0 and < FreeAvatars || player.Owns(ItemKind.Avatar, avatar)))
        {
            player.Avatar = avatar;
            player.ShowsAccountPicture = false;
        }
        else if (wanted == player.ProviderId && AccountId().IsMatch(wanted))
            player.ShowsAccountPicture = true;
    }

    [GeneratedRegex(@"\Aaccount-[0-9a-f]{24}\z")]
    private static partial Regex AccountId();

    static void KeepContact(Player player, Form form)
    {
        player.PhNumber = form.Text("phNumber", "", longest: 32);
        player.MailAddr = form.Text("mailAddr", "", longest: 254);
        player.CanChat = form.Int("canChat", min: 0, max: 2);
    }

    static string CountryName(Player player) =>
        player.Country == 0 ? "" : Countries[player.Country].GetProperty("CountryName").GetString()!;
}
