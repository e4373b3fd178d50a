/*
 * Follows a challenge between two players from sending to the start of the match, and checks who
 * may do what at which moment and who pays. The constructor connects three players and makes ann
 * and bo buddies, while cy stays a stranger. Send posts a challenge over HTTP; Answer sends the
 * later steps over the line, where status 2 is the receiver's yes and status 4 the sender's start.
 * Pushes named challengeRecieved tell the players how it stands. The codes of private rooms are
 * tested here, too.
 */
using System.Text.Json.Nodes;
using Strivane.Carrom;

namespace Strivane.Server.Tests;

public sealed class ChallengeTests : IDisposable
{
    readonly TestServer server = new();
    readonly TestClient ann, bo, cy;

    public ChallengeTests()
    {
        ann = server.Join().Connect();
        bo = server.Join("Bo").Connect();
        cy = server.Join("Cy").Connect();
        // Link is given both records and is called inside Change, on ann's side.
        ann.Change(player => server.Server.Get<Buddies>().Link(player, server.Server.Players[bo.Id]));
    }

    public void Dispose() => server.Dispose();

    [Fact]
    public void Each_of_the_two_answers_only_for_himself_and_in_his_turn()
    {
        Assert.Equal((400, 400), (Send(ann, ann).Status, Send(ann, cy).Status));
        var id = (string)Send(ann, bo)["_id"]!;
        // These are steps by the wrong player or too early: ann can't accept her own challenge, bo
        // can't start it, and cy has no part in it. None of them may spoil it, since bo's yes
        // below still has to succeed.
        foreach (var (who, status) in new[] { (ann, 2), (ann, 4), (ann, 6), (bo, 4), (cy, 2), (cy, 6) })
            Assert.Equal(400, Answer(who, id, status).Status);
        cy.Emit("leaveChallenge", new { challengeId = id, gameId = "x" });

        Assert.Equal(200, Answer(bo, id, 2).Status);
        // After the yes it is ann's turn alone; status 4 is refused from bo as well as from cy.
        Assert.Equal((400, 400), (Answer(bo, id, 4).Status, Answer(cy, id, 4).Status));
        // The accepted challenge outlasts the restart. Both come back on their lines before the
        // start, for a friend who is gone can't be played with.
        server.Restart();
        bo.Connect();
        Assert.Equal(200, Answer(ann.Connect(), id, 4).Status);
        Assert.Equal(400, Answer(ann, id, 4).Status);
        // The fee of 100 is taken from both at the start, once, although ann sent it twice.
        Assert.Equal((900, 900), (ann.Player.Coins, bo.Player.Coins));
        Assert.Equal(400, bo.Emit("leaveChallenge", new { challengeId = id, gameId = bo.Player.LastGame.Id }).Status);
    }

    [Fact]
    public void A_friend_has_one_challenge_open_and_it_ends_with_its_time()
    {
        Send(ann, bo);
        // The second challenge to the same friend takes the place of the first, so the list has
        // just the one for lobby "2".
        Send(ann, bo, "2");
        Assert.Equal("2", (string?)Assert.Single(bo.Post("/challenge/list")["challenges"].AsArray())!["lobbyId"]);
        Assert.Equal((1, 0), ((int)bo.Post("/challenge/count")["challengeCount"], (int)ann.Post("/challenge/count")["challengeCount"]));
        server.Wait(Challenges.Life + 1);
        // The pushes in order: 1 for the first challenge, 0 when the second replaces it, 1 for the
        // second, and 7 when its time is over.
        Assert.Equal([1, 0, 1, 7], bo.HearAll("challengeRecieved").Select(push => (int)push["status"]));
        Assert.Empty(bo.Post("/challenge/list")["challenges"].AsArray());
    }

    [Fact]
    public void Who_challenges_without_end_has_to_wait_a_moment()
    {
        // A new challenge replaces the open one, so they don't pile up, and what ends the loop is
        // the limit on how fast one player may send.
        var sent = 0;
        while (Send(ann, bo).Status == 200) sent++;
        Assert.InRange(sent, 20, 25);
        Assert.Contains("wait a moment", Send(ann, bo).Text);
        server.Wait(30);
        Assert.Equal(200, Send(ann, bo).Status);
    }

    [Fact]
    public void However_many_strangers_challenge_a_player_a_buddy_still_gets_through()
    {
        // With this login type bo can be challenged by strangers who have it too. Without it,
        // ann's challenge to the stranger cy is refused in the first test.
        bo.Change(AtFacebook);
        var strangers = 0;
        while (Send(Stranger(), bo).Status == 200) strangers++;
        Assert.Equal(100, strangers);
        Assert.Equal(200, Send(ann, bo).Status);
        var listed = bo.Post("/challenge/list")["challenges"].AsArray();
        // ann's challenge gets through although 100 are waiting. The list still has 100 entries,
        // and the buddy's stands first.
        Assert.Equal((100, ann.Id), (listed.Count, (string?)listed[0]!["senderId"]));

        TestClient Stranger()
        {
            var stranger = server.Join();
            stranger.Change(AtFacebook);
            return stranger;
        }

        static void AtFacebook(Player player) => player.LoginType = LoginType.Facebook;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_pays_when_the_friend_is_gone_or_has_spent_the_fee(bool isGone)
    {
        var id = (string)Send(ann, bo)["_id"]!;
        Answer(bo, id, 2);
        if (isGone) bo.Disconnect();
        else bo.Change(player => player.Pay("test", -950));
        server.Step(2);
        Assert.NotEqual(200, Answer(ann, id, 4).Status);
        // Status 3 is heard by ann when bo is gone, and by bo when he is the one without the
        // coins.
        Assert.Equal(3, (int)(isGone ? ann : bo).HearAll("challengeRecieved")[^1]["status"]);
        Assert.Equal((1000, false), (ann.Player.Coins, ann.Player.LastGame.IsRunning));
    }

    [Fact]
    public void Who_guesses_codes_must_wait_even_with_the_right_one()
    {
        var roomCode = (int)ann.Emit("createRoom", new { gameType = MatchSettings.FreeStyle, lobbyId = "1" })["roomCode"];
        // cy isn't in the room, so his exit must not close it; he joins it at the end of the test.
        cy.Emit("exitRoom", new { roomCode });
        Assert.Equal(400, ann.Emit("joinRoom", new { roomCode }).Status);
        // The guesses are 0, 1, 2 and so on, up to the number allowed. They count against bo
        // alone: he is then refused even the right code, while cy gets in with it.
        for (var guess = 0; guess < RoomCodes.Guesses; guess++) bo.Emit("joinRoom", new { roomCode = guess });
        Assert.Contains("Too many", bo.Emit("joinRoom", new { roomCode }).Text);
        Assert.Equal(200, cy.Emit("joinRoom", new { roomCode }).Status);
        Assert.Equal((900, 1000, 900), (ann.Player.Coins, bo.Player.Coins, cy.Player.Coins));
    }

    /// <summary>For the walk with bad input: a buddy's challenge waits for him.</summary>
    internal static JsonObject Challenged(TestServer server, TestClient player)
    {
        var buddy = server.Join("Bo").Connect();
        buddy.Change(one => server.Server.Get<Buddies>().Link(one, server.Server.Players[player.Id]));
        var id = (string?)Send(buddy, player)["_id"];
        // The fields fit more than one call: challengeId and status accept the waiting challenge,
        // and the rest would send one back to the buddy.
        return new()
        {
            ["challengeId"] = id,
            ["status"] = 2,
            ["receiverId"] = buddy.Id,
            ["gameType"] = MatchSettings.FreeStyle,
            ["lobbyId"] = "1",
        };
    }

    static Answer Send(TestClient sender, TestClient receiver, string lobbyId = "1") =>
        sender.Post("/challenge/send", new { gameType = MatchSettings.FreeStyle, lobbyId, receiverId = receiver.Id, isVipLobby = 0 });

    static Answer Answer(TestClient player, string challengeId, int status) => player.Emit("acceptChallenge", new { challengeId, status });
}
