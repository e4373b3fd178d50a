using System.Text.Json;

namespace Strivane.Server.Tests;

public sealed class AccountTests : IDisposable
{
    readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    TestClient LogIn(string path, object fields)
    {
        var answer = server.Client().Post(path, fields);
        Assert.InRange(answer.Status, 200, 201);
        return server.Client(answer.Response!.Headers["authorization"], (string)answer["_id"]!);
    }

    TestClient Guest(string device = "desk", string name = "Mira") => LogIn("/guest_login", new { s_did = device, s_name = name });

    TestClient Google(string device = "desk", string id = "mira") =>
        LogIn("/google_login", new { s_did = device, s_google_id = id, google_access_token = "word" });

    static Answer Profile(TestClient client) => client.Post("/get_profile_v1");

    [Fact]
    public void The_lists_of_a_providers_friends_are_cut_alike_and_name_nobody_twice()
    {
        TestClient Facebook(int number) =>
            LogIn("/facebook_login", new { s_did = $"{number}", s_facebook_id = $"f{number}", fb_access_token = "word" });
        var players = Enumerable.Range(0, Providers.MostFriends + 5).Select(Facebook).ToArray();
        var ann = players[0];
        Assert.Equal(Providers.MostFriends, Listed().Length);

        // Whom she has met stands there, however many strangers come.
        var missing = Array.FindIndex(players, 1, player => !Listed().Contains(player.Player.ProviderId));
        ann.Change(player => server.Server.Get<Buddies>().Link(player, server.Server.Players[players[missing].Id]));
        Assert.Equal((Providers.MostFriends, $"f{missing}"), (Listed().Distinct().Count(), Listed()[0]));

        var asked = Enumerable.Range(0, 1000).Select(number => new { fbId = $"f{number / 2}" });
        var told = ann.Emit("fbOnlineStatus", new { userIds = asked })["userIds"].AsArray().Select(friend => (string?)friend!["fbId"]);
        Assert.Equal(Enumerable.Range(0, Providers.MostFriends).Select(number => $"f{number}"), told);

        string?[] Listed() => [.. ann.Post("/provider/friends")["friends"]["data"]!.AsArray().Select(friend => (string?)friend!["id"])];
    }

    [Fact]
    public void Who_keeps_guessing_words_waits_at_both_doors_and_only_a_crowd_makes_the_owner_wait_too_on_a_new_machine()
    {
        Google();
        Google("other", "ravi");
        for (var i = 0; i < SignIn.Guesses; i++) Assert.Equal(400, Try("stranger", $"guess {i}", atCheck: i % 2 == 0));
        Assert.Equal((400, 400), (Try("stranger", "word"), Try("stranger", "word", atCheck: true)));
        Assert.Equal((200, 200), (Try("home", "word"), Try("stranger", "word", "ravi")));

        for (var i = SignIn.Guesses; i < SignIn.AllGuesses; i++) Try($"machine {i}", "guess");
        Assert.Equal((400, 400), (Try("new", "word"), Try("new", "word", atCheck: true)));

        // He has been on both, and the neighbour who guesses has the same address.
        Assert.Equal((200, 200), (Try("home", "word", atCheck: true), Try("desk", "word", from: "stranger")));
        for (var i = 0; i < SignIn.Guesses; i++) Try("desk", "guess");
        Assert.Equal((400, 200), (Try("desk", "word"), Try("home", "word")));
        server.Advance(TimeSpan.FromSeconds(SignIn.Seconds));
        Assert.Equal((200, 200), (Try("new", "word"), Try("stranger", "word")));

        int Try(string machine, string token, string id = "mira", bool atCheck = false, string? from = null)
        {
            var client = server.Client();
            var request = atCheck ? client.Form("/provider/check", new { provider = (int)LoginType.Google, id, token, s_did = machine })
                : client.Form("/google_login", new { s_did = machine, s_google_id = id, google_access_token = token });
            return client.Send(request with { Sender = from ?? machine }).Status;
        }
    }

    [Fact]
    public void An_id_that_goes_into_the_lists_of_others_is_short_and_older_ones_do_no_harm()
    {
        TestClient Facebook(string id) =>
            LogIn("/facebook_login", new { s_did = id, s_facebook_id = id, fb_access_token = "word" });
        var longest = new string('x', 64);
        var (mira, ravi) = (Facebook("mira"), Facebook(longest));
        foreach (var id in (string[])[longest + "x", "two words", "\"", ""])
        {
            var fields = new { s_did = "desk", s_facebook_id = id, fb_access_token = "word" };
            Assert.Equal(400, server.Client().Post("/facebook_login", fields).Status);
            var asked = new { provider = (int)LoginType.Facebook, id, token = "word" };
            Assert.Equal(400, server.Client().Post("/provider/check", asked).Status);
        }
        Assert.Equal(longest, (string?)Assert.Single(mira.Post("/provider/friends")["friends"]["data"]!.AsArray())!["id"]);

        var stored = Records.Read<Player>(JsonSerializer.SerializeToElement(new { ProviderId = new string('x', 4090) }));
        ravi.Change(player => player.ProviderId = stored.ProviderId);
        Assert.Empty(mira.Post("/provider/friends")["friends"]["data"]!.AsArray());
    }

    [Theory]
    [InlineData("  Mira   Devi ", "Mira Devi")]
    [InlineData("Mi\0ra\n\u202Eveda\u200B", "Mira veda")]
    [InlineData("<color=red>Mira</color><b>", "Mira")]
    [InlineData("<col<b>or=red>Mira", "color=redMira")]
    [InlineData("_Computer Won", "Computer Won")]
    [InlineData("Big FuCk Ravi", "Big *** Ravi")]
    [InlineData("Big fu\u200Dc<b>k Ravi", "Big *** Ravi")]
    [InlineData("Maharani Gayatri Devi of Jaipur", "Maharani Gayatri Devi of")]
    [InlineData("मीरा देवी", "मीरा देवी")]
    [InlineData("প্রিয়া", "প্রিয়া")]
    [InlineData("Mia👩‍👩‍👧", "Mia👩‍👩‍👧")]
    [InlineData("Mia", null)]
    [InlineData("fuck", null)]
    [InlineData("      ", null)]
    [InlineData("-.-.-", null)]
    [InlineData("\u3164\u3164\u3164\u3164", null)]
    [InlineData("<b>Mia</b>", null)]
    public void A_name_is_cleaned_or_refused_and_keeps_nobody_out(string given, string? shown)
    {
        var known = Guest("one", "Before");
        Assert.Equal(shown == null ? 400 : 200, known.Post("/update_profile", new { s_name = given }).Status);
        Assert.Equal(shown ?? "Before", known.Player.Name);

        var fresh = Guest("other", given).Player.Name;
        if (shown == null) Assert.Matches(@"^Guest\d+$", fresh);
        else Assert.Equal(shown, fresh);
    }

    [Fact]
    public void A_refused_name_takes_neither_picture_nor_country_along()
    {
        var mira = Guest();
        Assert.Equal(400, mira.Post("/update_profile", new { s_name = "_Tom", s_profile = "5", s_country_code = 3 }).Status);
        Assert.Equal(("Mira", 5, 3), (mira.Player.Name, mira.Player.Avatar, mira.Player.Country));
    }

    [Theory]
    [InlineData("12", 12)]
    [InlineData("13", 3)]
    [InlineData("-1", 3)]
    [InlineData("https://elsewhere.example/me.png", 3)]
    public void A_picture_is_an_avatar_that_the_player_has(string given, int shown)
    {
        var mira = Guest();
        mira.Post("/update_profile", new { s_name = "Mira", s_profile = "3" });
        mira.Post("/update_profile", new { s_name = "Mira", s_profile = given });
        Assert.Equal($"{shown}", (string?)Profile(mira)["s_profile"]);
    }

    [Fact]
    public void The_bonus_for_signing_in_is_paid_once_and_the_guest_who_left_is_not_there_twice()
    {
        var guest = Guest();
        Assert.Equal(guest.Id, Guest().Id);
        // The answer is lost, and he is still a guest to his game.
        Assert.Equal((guest.Id, guest.Id), (Google().Id, Guest().Id));
        Assert.Equal((LoginType.GuestLogin, "Mira"), (guest.Player.LoginType, guest.Player.Name));
        var signedIn = Google();
        Assert.Equal((guest.Id, 200), (signedIn.Id, Profile(signedIn).Status));
        Assert.Equal(1500, guest.Player.Coins);

        var next = Guest();
        Assert.NotEqual(guest.Id, next.Id);
        Assert.Equal(guest.Id, Google().Id);
        Assert.Equal((next.Id, 1000, 1500), (Guest().Id, next.Player.Coins, guest.Player.Coins));
    }

    [Fact]
    public void A_deleted_account_can_be_taken_back_for_a_month_and_is_then_gone_with_its_ledger()
    {
        var mira = Google();
        mira.Post("/user/account_delete");
        Assert.Equal(401, Profile(mira).Status);

        server.Advance(TimeSpan.FromDays(29));
        mira = Google();
        Assert.Equal(-1, (int)Profile(mira)["eStatus"]);
        mira.Post("/user/account_revoke");
        server.Advance(TimeSpan.FromDays(2));
        Assert.Equal(0, (int)Profile(mira)["eStatus"]);

        // The machine's clock is a year ahead.
        var year = TimeSpan.FromDays(365);
        server.Advance(year);
        mira.Post("/user/account_delete");
        server.Advance(-year);
        server.Restart();
        server.Advance(TimeSpan.FromDays(31));
        Assert.Null(server.Server.Do(() => server.Server.Players.Find(mira.Id)));
        Assert.Empty(server.Server.Do(() => server.Server.Store.All<LedgerLine>()));
        Assert.NotEqual(mira.Id, Google().Id);
    }

    [Fact]
    public void A_ban_holds_at_every_door_until_its_end_and_no_acknowledgement_lifts_a_block()
    {
        var mira = Guest();
        var end = new DateTimeOffset(server.Now.AddDays(2)).ToUnixTimeSeconds();
        mira.Change(player =>
        {
            player.EStatus = 5;
            player.EStatusType = "3";
            player.Ban = new() { type = "1", nameEndTime = end, paramentType = "2" };
        });
        mira.Post("/report/clearWarning", new { eStatus = 3 });
        mira.Post("/report/clearWarning", new { eStatus = 8 });
        Assert.Equal(400, mira.Post("/patch/update_name_v2", new { s_name = "Other" }).Status);
        LogIn("/guest_login", new { s_did = "desk", s_name = "Other", s_profile = "4" });
        var profile = Profile(mira);
        Assert.Equal(("Mira", "0"), ((string?)profile["s_name"], (string?)profile["s_profile"]));
        Assert.Equal((0, ""), ((int)profile["eStatus"], (string?)profile["eStatusType"]));

        server.Advance(TimeSpan.FromDays(3));
        Assert.Equal(8, (int)Profile(mira)["eStatus"]);
        mira.Post("/report/clearWarning", new { eStatus = 8 });
        Assert.Equal(0, (int)Profile(mira)["eStatus"]);
        Assert.Equal(200, mira.Post("/update_profile", new { s_name = "Other" }).Status);

        mira.Change(player => player.EStatus = 1);
        mira.Post("/report/clearWarning", new { eStatus = 3 });
        mira.Post("/user/account_revoke");
        Assert.Equal(1, (int)Profile(mira)["eStatus"]);
    }

    [Fact]
    public void Offline_play_is_believed_up_to_a_limit_for_each_day_by_whichever_way_it_comes()
    {
        var mira = Guest();
        var answer = mira.Post("/offline_sync", new { coins = 700, COMFSW = 400, COMBWL = 400 });
        Assert.Equal((1700, 500), ((int)answer["coins"], (int)answer["COMFSW"] + (int)answer["COMBWL"]));
        LogIn("/guest_login", new { s_did = "desk", coins = 900_000, flag = 1 });
        Assert.Equal(2000, (int)mira.Post("/offline_sync", new { coins = 1 })["coins"]);
        var claims = Enumerable.Range(0, 6).Select(_ => mira.Post("/computer_mode/reward_claim", new { bLevel = 1 }).Status);
        Assert.Equal([200, 200, 200, 200, 200, 400], claims);

        server.Advance(TimeSpan.FromDays(1));
        Assert.Equal(2101, (int)mira.Post("/offline_sync", new { coins = 1 })["coins"]);
        Assert.Equal(0, (int)mira.Post("/offline_sync", new { coins = -5000 })["coins"]);
    }
}
