/*
 * Sends requests through a test server and checks what each leaves behind: the answer, the purse,
 * the ledger and the messages heard. Each test gets a server of its own, on which Ann has already
 * joined with 1000 coins. Purchases go to /buy, whose answer carries the number of purchases so
 * far in "bought" and the balance in "coins"; together they tell a repeated answer from a new
 * purchase.
 */
using System.Text;

namespace Strivane.Server.Tests;

public sealed class CallTests : IDisposable
{
    readonly TestServer server = new(Stall.AddTo);
    readonly TestClient ann;

    public CallTests() => ann = server.Join();

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_key_pays_once_and_its_answer_comes_again_with_the_present_balance()
    {
        var first = ann.Post("/buy", new { price = 100 }, key: "k1");
        Assert.Equal(900, (int)first["coins"]);
        ann.Post("/buy", new { price = 50 }, key: "k2");
        server.Restart();

        // After the restart "k1" still brings its old answer, so bought is 1 and not 3. The coins
        // are those of now: 1000 - 100 - 50 = 850. The ledger must show no second -100.
        var again = ann.Post("/buy", new { price = 100 }, key: "k1");
        Assert.Equal((1, 850), ((int)again["bought"], (int)again["coins"]));
        Assert.Equal([1000, -100, -50], server.Server.Do(() => server.Server.Players.Ledger(ann.Id)).Select(line => line.Coins));

        // Keys are each player's own, and a refusal isn't remembered.
        var bo = server.Join("Bo");
        Assert.Equal("insufficient_coins", bo.Post("/buy", new { price = 1001 }, key: "k1").Message);
        Assert.Equal(993, (int)bo.Post("/buy", new { price = 7 }, key: "k1")["coins"]);
    }

    [Fact]
    public void Answers_are_kept_for_each_player_until_he_has_too_many_and_then_his_oldest_go()
    {
        const int Most = KeptAnswers.Portion * KeptAnswers.Portions;
        var bo = server.Join("Bo");
        bo.Post("/buy", new { price = 1 }, key: "k0");
        // Key k{n} belongs to Ann's purchase n + 1, which is how the answers below are recognised.
        // At 1 coin each, Most + 1 purchases have to fit into her 1000 coins.
        for (var call = 0; call < Most; call++) ann.Post("/buy", new { price = 1 }, key: $"k{call}");

        Assert.Equal(1, (int)bo.Post("/buy", new { price = 1 }, key: "k0")["bought"]);
        Assert.Equal(Most, (int)ann.Post("/buy", new { price = 1 }, key: $"k{Most - 1}")["bought"]);
        // The last answer of the first portion may be gone, but k{Portion} must still be kept.
        // Asking for k0 comes last because it is a new purchase, number Most + 1, and its answer
        // could push out others.
        Assert.Equal(KeptAnswers.Portion + 1, (int)ann.Post("/buy", new { price = 1 }, key: $"k{KeptAnswers.Portion}")["bought"]);
        Assert.Equal(Most + 1, (int)ann.Post("/buy", new { price = 1 }, key: "k0")["bought"]);
    }

    [Theory]
    [InlineData("refuse", 400)]
    [InlineData("throw", 500)]
    public void Nothing_has_happened_of_a_handler_that_throws(string then, int status)
    {
        server.Forgiving = true;
        ann.Connect();
        // This purchase succeeds and leaves 999 coins and the one "sold" and "thanks". The failing
        // one after it must take back only its own 100 coins, messages and count, so the next
        // success is number 2.
        server.Take(ann.Form("/buy", new { price = 1 }), _ => { });

        var answer = ann.Post("/buy", new { price = 100, then });
        server.Wait(2);

        Assert.Equal(status, answer.Status);
        Assert.DoesNotContain("secret", answer.Text);
        Assert.Equal(999, ann.Player.Coins);
        Assert.Equal(["connect", "sold", "thanks"], ann.Heard);
        Assert.Equal(2, (int)ann.Post("/buy", new { price = 1 })["bought"]);
    }

    [Fact]
    public void What_the_disk_refuses_is_neither_told_nor_kept()
    {
        server.Forgiving = true;
        ann.Connect();
        // With query_only SQLite refuses every write, so the purchase can't be stored and must
        // leave neither coins taken nor a message sent.
        server.Server.Store.Database.Run("PRAGMA query_only = 1");
        Assert.Equal(503, ann.Post("/buy", new { price = 100 }, key: "k").Status);
        Assert.Equal(1000, ann.Player.Coins);
        Assert.DoesNotContain("sold", ann.Heard);

        server.Server.Store.Database.Run("PRAGMA query_only = 0");
        // The same key pays now, 1000 - 100 = 900, which shows that the 503 wasn't kept as its
        // answer.
        Assert.Equal(900, (int)ann.Post("/buy", new { price = 100 }, key: "k")["coins"]);
    }

    [Theory]
    [InlineData("application/x-www-form-urlencoded", "s_access_token=TOKEN&price=5&note=a+b%26%C3%A4")]
    [InlineData("application/json; charset=utf-8", """{"s_access_token":"TOKEN","price":5,"note":"a b&ä"}""")]
    [InlineData("multipart/form-data; boundary=\"B\"", "--B|s_access_token|TOKEN\r\n--B|price|5\r\n--B|note|a b&ä\r\n--B--\r\n")]
    public void Fields_come_in_any_of_three_bodies(string type, string body)
    {
        // Turns each |name| into the header of a multipart part. The other two bodies contain no
        // such mark and stay as they are.
        body = System.Text.RegularExpressions.Regex.Replace(body, @"\|(\w+)\|", "\r\nContent-Disposition: form-data; name=\"$1\"\r\n\r\n");
        var answer = ann.Send(new("POST", "/api/v5/buy")
        {
            Headers = new Dictionary<string, string> { ["content-type"] = type, ["origin"] = Request.OwnOrigin },
            Body = Encoding.UTF8.GetBytes(body.Replace("TOKEN", ann.Token)),
        });
        // The note holds a space, an & and an ä because the bodies write them differently: the
        // form has a+b%26%C3%A4, the others plain UTF-8.
        Assert.Equal((995, "a b&ä"), ((int)answer["coins"], (string?)answer["note"]));
    }

    [Fact]
    public void Only_the_player_himself_is_let_in()
    {
        // The first three refusals each change one thing in this request, so its status can only
        // come from that change.
        var honest = ann.Form("/buy", new { price = 1 });
        var foreign = new Dictionary<string, string>(honest.Headers) { ["Origin"] = "https://example.org" };
        Assert.Equal(403, ann.Send(honest with { Headers = foreign }).Status);
        Assert.Equal(413, ann.Send(honest with { Body = new byte[Request.Largest + 1] }).Status);
        Assert.Equal(404, ann.Send(honest with { Method = "GET" }).Status);
        var many = Enumerable.Range(0, Fields.Most).ToDictionary(static number => $"field {number}");
        Assert.Equal(400, ann.Post("/buy", many).Status);
        // The hash of a token must not pass as the token itself.
        Assert.Equal(401, server.Client(Tokens.Hash(ann.Token)).Post("/buy", new { price = 1 }).Status);
        Assert.Equal(400, server.Join("Bo").Post("/buy", new { price = 1, userId = ann.Id }).Status);
        Assert.Equal(1000, ann.Player.Coins);
        // The rest of the path is one value: its slash stays, %20 becomes a space and the query is
        // cut off.
        Assert.Equal("a/b c", server.Client().Get("~/signs/a/b%20c?x=1").Text);
    }

    [Fact]
    public void A_full_purse_takes_no_more_and_stays_equal_to_its_ledger()
    {
        ann.Change(player => player.Pay("prize", long.MaxValue, 5));
        // The coins stop at int.MaxValue instead of overflowing, while the cash is added as usual,
        // 10 + 5. A fee of long.MinValue, which has no positive counterpart, is refused.
        Assert.Equal((int.MaxValue, 15), (ann.Player.Coins, ann.Player.Cash));
        Assert.Throws<Refused>(() => ann.Change(player => player.Pay("fee", long.MinValue)));
    }
}
