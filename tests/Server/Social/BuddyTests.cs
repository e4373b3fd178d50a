/*
 * Plays test clients against a test server and checks buddies, reports, invitations and short
 * links by the answers they get and the pushes they hear. The constructor gives each test a new
 * server with three connected players, and Dispose ends it. Requests about buddies go through Ask,
 * Answer and Listed, which post as one client and hand back the answer or the ids in it. Login and
 * Enter make players by a login path instead, because an invitation code is a field of that
 * request. What no answer shows, such as a stored Circle, is read or changed inside Server.Do.
 */
using System.Net;

namespace Strivane.Server.Tests;

public sealed class BuddyTests : IDisposable
{
    readonly TestServer server = new();
    readonly TestClient ann, bo, cy;

    public BuddyTests()
    {
        ann = server.Join().Connect();
        bo = server.Join("Bo").Connect();
        cy = server.Join("Cy").Connect();
    }

    public void Dispose() => server.Dispose();

    [Fact]
    public void Only_who_was_asked_answers_and_only_once()
    {
        Assert.Equal(400, Ask(ann, ann).Status);
        // The id is kept because an answer has to name the request it is for.
        var request = (string)Ask(ann, bo)["_id"]!;
        Assert.Equal(ann.Id, (string?)bo.Hear("addBuddy")["senderId"]);
        // While the first request is open, a second one is refused with flag "2" in either
        // direction, so two who ask each other never have two requests between them.
        Assert.Equal(("2", "2"), (Flag(Ask(ann, bo)), Flag(Ask(bo, ann))));
        // Neither the one who asked nor a third player can accept.
        Assert.Equal((400, 400), (Answer(ann, request, 2).Status, Answer(cy, request, 2).Status));
        // The body names bo as userId, yet cy is refused: a field can't make him answer for
        // another.
        Assert.Equal(400, cy.Post("/buddy/acceptOrDecline", new { userId = bo.Id, requestId = request, status = 2 }).Status);

        // The open request has to outlast the restart. The tuple runs from left to right, so the
        // first answer accepts and the second finds nothing left to accept.
        server.Restart();
        Assert.Equal((200, 400), (Answer(bo, request, 2).Status, Answer(bo, request, 2).Status));
        Assert.Equal("5", Flag(Ask(bo, ann)));
        // cy is a buddy of neither, so his removal must leave both lists as they are.
        cy.Post("/buddy/remove", new { buddyId = ann.Id });
        Assert.Equal((bo.Id, ann.Id), (Assert.Single(Listed(ann)), Assert.Single(Listed(bo))));

        // bo connects first, so that his line is open when ann's arrival is told to her buddies.
        bo.Connect();
        ann.Connect();
        Assert.Equal(ann.Id, (string?)bo.Hear("sendNotificationToOnlineBuddies")["senderId"]);
        // One side removes and both lists lose the entry; the push names the remover, not the
        // removed.
        ann.Post("/buddy/remove", new { buddyId = bo.Id });
        Assert.Equal(ann.Id, (string?)bo.Hear("removeBuddy")["_id"]);
        Assert.Empty(Listed(bo));
    }

    [Fact]
    public void A_full_list_takes_nobody_from_either_side_and_the_request_waits()
    {
        // Both requests are made while ann's list is still empty: one that she receives and one
        // that she sends. The full list then meets her once as the one who accepts and once as the
        // one who is accepted.
        var mine = (string)Ask(bo, ann)["_id"]!;
        var his = (string)Ask(ann, cy)["_id"]!;
        // Writing buddy0 to buddy99 straight into the record fills the list to its limit of 100
        // without a hundred accounts.
        server.Server.Do(() => server.Server.Store.Get<Circle>(ann.Id).Buddies = [.. Enumerable.Range(0, 100).Select(i => $"buddy{i}")]);
        var refusal = Ask(ann, server.Join("Di"));
        Assert.Equal(("1", 100, 100), (Flag(refusal), (int)refusal["currentBuddy"], (int)refusal["maxBuddy"]));
        Assert.Equal(("1", "1"), (Flag(Answer(ann, mine, 2)), Flag(Answer(cy, his, 2))));
        // Declining succeeds after the refused yes, which shows that the request was still
        // waiting.
        Assert.Equal(200, Answer(ann, mine, 3).Status);
        Assert.Empty(Listed(bo));
    }

    [Fact]
    public void Strangers_who_ask_without_end_are_stopped_and_push_out_nobody_whom_he_has_met()
    {
        // The match makes bo someone ann has met; cy and those who join later stay strangers to
        // her.
        TestMatch.Between(server, ann, bo);
        Ask(bo, ann);
        Ask(cy, ann);
        // The limit comes from the rules table, so the test follows a change there. With bo, cy
        // and as many strangers as the limit, two more ask than fit. cy goes as the oldest
        // stranger, while bo stays although he asked even earlier.
        var most = Tables.Read<int>("rules", "buddies.requests");
        for (var number = 0; number < most; number++) Ask(server.Join(), ann);
        var waiting = ann.Post("/buddy/pending")["list"].AsArray().Select(request => (string?)request!["userId"]).ToArray();
        Assert.Equal((most, true, false), (waiting.Length, waiting.Contains(bo.Id), waiting.Contains(cy.Id)));

        // cy has already asked ann, so 29 of these 40 pass, 30 in all, and the rest get flag "6".
        // ToArray sends them once; a lazy query would send them again at the next enumeration.
        var answers = Enumerable.Range(0, 40).Select(_ => Ask(cy, server.Join())).ToArray();
        Assert.Equal((29, "6"), (answers.Count(answer => answer.Status == 200), Flag(answers[^1])));
        server.Advance(TimeSpan.FromHours(1));
        Assert.Equal(200, Ask(cy, server.Join()).Status);
    }

    [Fact]
    public void An_opponent_is_recent_until_he_is_asked_and_a_deleted_account_is_in_no_list()
    {
        // Leaving the match ends it, and each then finds the other among the recent opponents.
        ann.Emit("exitGame", new { _id = TestMatch.Between(server, ann, bo).Id });
        Assert.Equal([ann.Id], Listed(bo, "gameBuddiesList"));
        Assert.Equal([bo.Id], Listed(ann, "gameBuddiesList"));
        // The request goes over the line here; its id is answered by the HTTP path just the same.
        var request = (string)ann.Emit("addBuddy", new { buddyId = bo.Id })["_id"]!;
        Assert.Empty(Listed(ann, "gameBuddiesList"));
        Answer(bo, request, 2);
        bo.Post("/user/account_delete");
        Assert.Empty(Listed(ann));
        // The list shown is empty as soon as the account is deleted, but the stored record is
        // looked at only after 31 days, when the id must be gone from there too.
        server.Advance(TimeSpan.FromDays(31));
        Assert.Empty(server.Server.Do(() => server.Server.Store.Get<Circle>(ann.Id).Buddies));
    }

    [Fact]
    public void A_player_has_one_voice_against_another_and_none_against_himself()
    {
        (TestClient Culprit, string Reason)[] reports = [(ann, "Chat"), (bo, "Luck"), (bo, "Chat"), (bo, "Chat, ProfileName")];
        // Refused are a report of oneself and the reason "Luck". The two that pass are by the same
        // player about the same one, so they have to end as a single report with both reasons.
        Assert.Equal([400, 400, 200, 200], reports.Select(report =>
            ann.Post("/report/player", new { culpritId = report.Culprit.Id, sReason = report.Reason }).Status));
        Assert.Equal(["Chat", "ProfileName"], Assert.Single(server.Server.Do(() => server.Server.Get<Reports>().About(bo.Id))).Reasons);
    }

    [Fact]
    public void Only_a_newcomer_on_a_new_device_is_paid_for_and_once()
    {
        var inviter = Login("home", "");
        // The first ten characters of the inviter's id, in capitals, are enough as a code; the
        // test of the limit below uses a whole id.
        var code = inviter.Id[..10].ToUpperInvariant();
        var friend = Login("away", code);
        // The login alone earns nothing; the reward appears once the newcomer has finished a
        // match.
        Assert.Empty(inviter.Player.ReferralRewards);

        // The same devices again: as they are, and with new accounts at a provider.
        TestClient[] all = [Login("away", code), Login("home", code), Login("elsewhere", "%")];
        // Every client finishes two matches, so a reward paid per match would show as well.
        foreach (var client in all.Concat(all)) client.Post("/ftueMatchComplete", new { isWin = 0 });
        foreach (var (device, account) in new[] { ("home", "1"), ("home", "2"), ("away", "3"), ("away", "4") })
            Enter("/google_login", new { s_did = device, s_google_id = account, google_access_token = "word", refferalCode = code })
                .Post("/ftueMatchComplete", new { isWin = 0 });
        Assert.Equal(friend.Id, Assert.Single(inviter.Player.ReferralRewards).To._id);

        // Account "1" was first used on the inviter's device, and this login leads to his own
        // record: the claim below raises the coins of inviter.
        var again = Enter("/google_login", new { s_did = "home", s_google_id = "1", google_access_token = "word" });
        var claim = new { referralId = friend.Id };
        // The coins are read before the claims. cy can't claim another's reward, the inviter gets
        // 500 once, and his second claim is refused.
        var before = inviter.Player.Coins;
        Assert.Equal([400, 200, 400], new[] { cy, again, again }.Select(client => client.Post("/referral/claim", claim).Status));
        Assert.Equal(before + 500, inviter.Player.Coins);
    }

    [Fact]
    public void Nobody_fills_anothers_record_with_rewards_for_invitations()
    {
        var most = Tables.Read<int>("rules", "referral.mostWaiting");
        // The loop includes the limit itself, so one more newcomer than allowed plays a match, and
        // the last one must add nothing.
        for (var device = 0; device <= most; device++) Login($"device {device}", cy.Id).Post("/ftueMatchComplete", new { isWin = 0 });
        Assert.Equal(most, cy.Player.ReferralRewards.Count);
    }

    [Fact]
    public void A_player_has_so_many_links_and_then_only_his_own_oldest_goes()
    {
        // bo's link is the oldest of all. ann then makes one more than a player may have, and she
        // loses her own first link while his still works.
        var bos = Shorten(bo);
        string[] anns = [.. Enumerable.Range(0, Referrals.MostLinks + 1).Select(_ => Shorten(ann))];
        Assert.Equal([400, 200, 200, 200], new[] { anns[0], anns[1], anns[^1], bos }.Select(link => ann.Get("~" + link).Status));

        static string Shorten(TestClient client)
        {
            var answer = client.Post("/link/shorten", new { link = client.Player.Name });
            // Only the path is returned, because the clients' Get takes a path and not a whole
            // address.
            return new Uri((string)answer["link"]!).AbsolutePath;
        }
    }

    /// <summary>
    /// An IPv6 address needs brackets, or its last colon couldn't be told from the one before the
    /// port. Without a network address the link falls back to the loopback address.
    /// </summary>
    [Theory]
    [InlineData("192.168.1.20", "192.168.1.20:3000")]
    [InlineData("fd00::2", "[fd00::2]:3000")]
    [InlineData(null, "127.0.0.1:3000")]
    public void A_link_made_on_the_servers_own_machine_names_its_address_in_the_network(string? address, string named)
    {
        server.NetworkAddress = address == null ? null : IPAddress.Parse(address);
        Assert.StartsWith($"http://{named}/link/", (string?)ann.Post("/link/shorten", new { link = "x" })["link"]);
    }

    [Theory]
    [InlineData("de-AT,de;q=0.9,en;q=0.8", true, "lang=\"de\"")]
    [InlineData("", false, "lang=\"en\"")]
    public void A_browser_reads_how_to_come_where_a_game_gets_the_link(string languages, bool isValid, string language)
    {
        // A record that can't be read is as good as none.
        server.Server.Store.Database.Write([("ShortLink/gone", "{"u8.ToArray(), null)]);
        // The good case opens a link made just now, the bad one the record written above, whose
        // JSON breaks off after the first brace.
        var path = isValid ? new Uri((string)ann.Post("/link/shorten", new { link = "x" })["link"]!).AbsolutePath : "/link/gone";
        // The "<" at the end makes the expected text stop there: for a link that is no good, the
        // page must name the server and no link after it.
        var way = "--join 192.168.1.20:3000" + (isValid ? $" --link http://192.168.1.20:3000{path}<" : "<");
        // The request is built by hand for its headers. Accept asks for HTML as a browser does,
        // and Host has the address that the page must repeat.
        var page = ann.Send(new("GET", path)
        {
            Headers = new Dictionary<string, string>
            {
                ["Accept"] = "text/html,*/*;q=0.8",
                ["Accept-Language"] = languages,
                ["Host"] = "192.168.1.20:3000",
            },
        }).Text;
        Assert.Contains(language, page);
        Assert.Contains(way, page);
        Assert.DoesNotContain("WAY", page);
        Assert.Equal(isValid ? 200 : 400, ann.Get("~" + path).Status);
    }

    static Answer Ask(TestClient from, TestClient to) => from.Post("/buddy/sendRequest", new { buddyId = to.Id });
    static Answer Answer(TestClient who, string requestId, int status) => who.Post("/buddy/acceptOrDecline", new { requestId, status });
    static string? Flag(Answer refusal) => (string?)refusal.Whole["f"];

    /// <summary>
    /// The parameter is the last part of the path. The recent opponents come in the same "buddies"
    /// array as the buddies, so one reader serves both.
    /// </summary>
    static string[] Listed(TestClient who, string list = "list") =>
        [.. who.Post($"/buddy/{list}")["buddies"].AsArray().Select(buddy => (string)buddy!["_id"]!)];

    TestClient Login(string device, string code) => Enter("/guest_login", new { s_did = device, refferalCode = code });

    /// <summary>
    /// A client without an account logs in, and the token and id from the answer make a second
    /// client that acts as that player from then on.
    /// </summary>
    TestClient Enter(string path, object fields)
    {
        var login = server.Client().Post(path, fields);
        return server.Client((string)login["s_access_token"]!, (string)login["_id"]!);
    }
}
