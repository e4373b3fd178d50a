/*
 * Brings players together for a match of four by open search, by pairs and in private rooms, and
 * checks who gets which seat, who may start and who pays. Ask sends joinGameV1 with the mode: 0
 * searches, 1 opens a pair and 2 a room with a code. Gather builds on it: the first friend opens a
 * room and becomes its owner, and the rest come in by Enter. The seats are read with Ids from the
 * pushes playerInfo and joinGameV1, where a free seat in a room has an empty id. Most refusals are
 * told apart by the number in "flag".
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Strivane.Carrom;

namespace Strivane.Server.Tests;

/// <summary>How four come together, by the bare wire: the search, and the rooms.</summary>
public sealed class TeamRoomTests : IDisposable
{
    const LineKind Team = LineKind.TeamUp;

    readonly TestServer server = new();
    readonly TestClient ann, bo, cy, di;

    public TeamRoomTests()
    {
        ann = server.Join();
        bo = server.Join("Bo");
        cy = server.Join("Cy");
        di = server.Join("Di");
    }

    TestClient[] Four => [ann, bo, cy, di];

    public void Dispose() => server.Dispose();

    [Fact]
    public void Those_who_search_see_each_other_come_and_the_house_takes_the_seats_that_stay_free()
    {
        foreach (var client in Four[..3]) Ask(client, mode: 0);
        // di searches in another lobby, so he must not turn up at ann's table; he plays there with
        // the house.
        Ask(di, mode: 0, lobbyId: "2");
        // cy goes before the house fills the table, so his seat is free again and he pays nothing.
        cy.Emit("leaveLobbyServer", on: Team);
        server.Wait(Search.UntilHouse + 0.1);

        var tables = ann.HearAll("joinGameV1");
        var seen = tables.Select(table => $"{table["status"]} {Ids(table).Length}");
        // ann sees the table grow with herself, bo and cy. When the time is up, house players take
        // cy's seat and the last one, and it runs with four.
        Assert.Equal(["WAITING 1", "WAITING 2", "WAITING 3", "RUNNING 4"], seen);
        Assert.Equal([ann.Id, bo.Id], Ids(tables[^1])[..2]);
        Assert.Equal(4, tables[^1]["players"]!.AsArray().DistinctBy(player => (string?)player!["name"]).Count());
        // The first lobby costs 100 and the second 200. cy keeps his 1000.
        Assert.Equal([900, 900, 1000, 800], Four.Select(client => client.Player.Coins));
    }

    [Fact]
    public void A_closed_room_leaves_nothing_that_waits_for_its_end()
    {
        Gather(server, ann);
        ann.Emit("leaveLobbyServer", on: Team);
        // Leaving the room closes it, and the cut comes afterwards. Once the time for which a seat
        // is kept has passed, the desk must have no alarm left for either.
        ann.Disconnect(Team);
        server.Wait(TeamRooms.SeatKept + 1);
        Assert.Null(server.Server.Desk.NextDue);
    }

    [Fact]
    public void Only_the_owner_of_a_full_room_swaps_and_starts_and_the_match_has_its_seats()
    {
        var room = Gather(server, ann, bo, cy);
        // The first guest sits opposite the owner as his mate, so the order of coming, ann, bo,
        // cy, becomes ann, cy, bo and a free seat.
        Assert.Equal([ann.Id, cy.Id, bo.Id, ""], Ids(ann.HearAll("playerInfo")[^1]));
        Assert.Equal(400, ann.Emit("startGame", new { game_id = room }, Team).Status);
        // In a search the house would have filled the seat by now; in a room it stays free for di.
        // Eve then finds it full, which is flag 4.
        server.Wait(2 * Search.UntilHouse);
        di.Emit("joinRoom", new { game_id = room }, Team);
        Assert.Equal(4, Enter(server.Join("Eve"), room));

        // Refused are a swap by a guest and an order that names bo twice and leaves out cy. The
        // third is by the owner, with all four.
        Assert.Equal(400, Swap(bo, room, ann, bo, cy, di));
        Assert.Equal(400, Swap(ann, room, ann, bo, bo, di));
        Assert.Equal(200, Swap(ann, room, ann, bo, cy, di));
        Assert.Equal(1, (int)di.HearAll("playerInfo")[^1]["isSwitch"]!);
        Assert.Equal(400, bo.Emit("startGame", new { game_id = room }, Team).Status);
        Assert.All(Four, client => Assert.Equal(1000, client.Player.Coins));

        // The owner starts twice; the second try is refused, and the fee below is taken once.
        foreach (var status in (int[])[200, 400]) Assert.Equal(status, ann.Emit("startGame", new { game_id = room }, Team).Status);
        var table = di.Hear("joinGameV1");
        // The match keeps the order of the swap, not the one in which they came.
        Assert.Equal(Four.Select(client => client.Id), Ids(table));
        Assert.Equal(("2", ann.Id), ((string?)table["roomMode"], (string?)table["ownerId"]));
        Assert.All(Four, client => Assert.Equal(900, client.Player.Coins));
        Assert.Equal(6, Enter(server.Join("Eve"), room));
    }

    [Theory]
    [InlineData("leaves")]
    [InlineData("closes team-up")]
    [InlineData("is cut off")]
    [InlineData("has spent his coins")]
    [InlineData("searches")]
    public void Nobody_pays_for_a_start_and_the_seat_becomes_free_when_a_guest(string what)
    {
        var room = Gather(server, ann, bo, cy, di);
        if (what == "leaves") cy.Emit("exitRoom", new { game_id = room }, Team);
        if (what == "closes team-up") cy.Emit("leaveLobbyServer", on: Team);
        if (what == "is cut off") cy.Disconnect(Team);
        // Of 1000 coins 50 are left, too few for the fee of 100.
        if (what == "has spent his coins") cy.Change(player => player.Pay("test", -950));
        if (what == "searches") Ask(cy, mode: 0);
        server.Step(2);
        Assert.Equal(400, ann.Emit("startGame", new { game_id = room }, Team).Status);
        // A guest who is cut off keeps his seat for this time, so it is sure to be free only
        // afterwards.
        server.Advance(TimeSpan.FromSeconds(TeamRooms.SeatKept + 1));
        server.Step();
        // cy's seat is empty, and the others keep theirs: nobody moves up.
        Assert.Equal([ann.Id, "", bo.Id, di.Id], Ids(bo.HearAll("playerInfo")[^1]));
        Assert.Equal((1000, 1000), (ann.Player.Coins, bo.Player.Coins));
    }

    /// <summary>
    /// An owner who leaves ends the room at once; one who is cut off does so when his seat is no
    /// longer kept, and one who never starts when the room's life is over.
    /// </summary>
    [Theory]
    [InlineData("leaves", 0)]
    [InlineData("is cut off", TeamRooms.SeatKept)]
    [InlineData("waits in vain", TeamRooms.Life)]
    public void The_room_and_its_code_end_when_the_owner(string what, double seconds)
    {
        var room = Gather(server, ann, bo);
        // The code is read while the room still exists, since it can't be looked up afterwards.
        var code = server.Server.Get<TeamRooms>().Look(room)!.Code;
        if (what == "leaves") ann.Emit("exitRoom", new { game_id = room }, Team);
        if (what == "is cut off") ann.Disconnect(Team);
        // The exit or the cut has to reach the server before the clock jumps, or the time for the
        // seat would begin only after the jump.
        server.Step(2);
        server.Advance(TimeSpan.FromSeconds(seconds));
        bo.Hear("exitRoom", seconds: 1);
        // The room can be found neither by its id nor by its code; flag 3 says so for both.
        Assert.Equal(3, Enter(cy, room));
        Assert.Equal(3, Guess(cy, code));
    }

    [Fact]
    public void Each_cut_keeps_the_seat_for_the_whole_time()
    {
        var room = Gather(server, ann, bo);
        for (var cuts = 0; cuts < 2; cuts++)
        {
            ann.Disconnect(Team);
            // Five seconds before the seat would be lost. The second cut gets the whole time again
            // and not what the first one left.
            server.Wait(TeamRooms.SeatKept - 5);
            Assert.Equal(200, ann.Connect(on: Team).Emit("rejoinRoom", new { game_id = room }, Team).Status);
        }
    }

    [Fact]
    public void A_room_outlives_the_server_and_a_game_that_has_forgotten_it_is_told()
    {
        var room = Gather(server, ann, bo);
        server.Restart();
        server.Step(2);
        // ann asks for the room by its id, as a game that remembers it does. bo doesn't ask, and
        // is told of it on the main line.
        Assert.Equal(200, ann.Emit("rejoinRoom", new { game_id = room }, Team).Status);
        var running = bo.Connect().Hear("runningGame");
        Assert.Equal((room, "ROOMWAITING"), ((string?)running["gameId"], (string?)running["status"]));
    }

    [Fact]
    public void Who_keeps_guessing_codes_has_to_wait_even_with_the_right_one()
    {
        var code = (int)Ask(ann, mode: 2)["roomCode"]!;
        Assert.InRange(code, 10_000_000, 99_999_999);
        // No other room is open, so the numbers just after the code belong to nobody.
        for (var i = 1; i <= RoomCodes.Guesses; i++) Assert.Equal(3, Guess(bo, code + i));
        // bo is refused with 5 although the code is right now, while cy, who hasn't guessed, finds
        // the room.
        Assert.Equal((5, 0), (Guess(bo, code), Guess(cy, code)));
        server.Advance(TimeSpan.FromMinutes(RoomCodes.Minutes));
        Assert.Equal(0, Guess(bo, code));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_pair_stays_a_team_against_another_pair_or_the_house(bool isAlone)
    {
        // The pair is opened by one and entered by the other with its id. A second pair is there
        // only in the case that isn't alone.
        Enter(bo, (string)Ask(ann, mode: 1)["game_id"]!);
        if (!isAlone) Enter(di, (string)Ask(cy, mode: 1)["game_id"]!);
        var seats = Ids(bo.Hear("joinGameV1"));
        // Mates sit at 0 and 2. The seats 1 and 3 belong to cy and di, or to the house when no
        // other pair has come.
        Assert.Equal((ann.Id, bo.Id, !isAlone), (seats[0], seats[2], (seats[1], seats[3]) == (cy.Id, di.Id)));
        server.Wait(2 * Search.UntilHouse);
        // Without a second pair di never asked for a match, so he keeps his 1000.
        Assert.Equal((900, isAlone ? 1000 : 900), (ann.Player.Coins, di.Player.Coins));
    }

    /// <summary>For the walk of bad input: the owner of a full room.</summary>
    internal static JsonObject InRoom(TestServer server, TestClient player)
    {
        TestClient[] four = [player, server.Join("Bo"), server.Join("Cy"), server.Join("Di")];
        var room = Gather(server, four);
        // The friends go off the line, but their seats are kept for a while, so the room still
        // counts as full.
        foreach (var friend in four[1..]) friend.Disconnect(Team);
        return new()
        {
            ["game_id"] = room,
            ["gameType"] = MatchSettings.FreeStyle,
            ["players"] = JsonSerializer.SerializeToNode(four.Select(client => new { userId = client.Id })),
        };
    }

    static Answer Ask(TestClient client, int mode, string lobbyId = "1")
    {
        var asked = new { gameType = MatchSettings.FreeStyle, lobbyId, n_app_version = "4.2.85", roomMode = $"{mode}" };
        return client.Emit("joinGameV1", asked, Team);
    }

    static string Gather(TestServer server, params TestClient[] friends)
    {
        var room = (string)Ask(friends[0], mode: 2)["game_id"]!;
        // Flag 0 means that the friend is in. They enter one after another, because the order of
        // coming decides the seats.
        foreach (var friend in friends[1..]) Assert.Equal(0, Enter(friend, room));
        server.Step();
        return room;
    }

    static int Enter(TestClient client, string room) =>
        (int)JsonNode.Parse(client.Emit("joinRoom", new { game_id = room }, Team).Text)!["flag"]!;

    static int Swap(TestClient client, string room, params TestClient[] order)
    {
        // The list is turned into JSON twice: this event is sent a string that itself contains the
        // JSON.
        var text = JsonSerializer.Serialize(new { game_id = room, players = order.Select(player => new { userId = player.Id }) });
        return client.Emit("switchPlayers", JsonSerializer.Serialize(text), Team).Status;
    }

    static string[] Ids(Answer told) => [.. told["players"]!.AsArray().Select(player => (string)player!["userId"]!)];

    /// <summary>
    /// Asks the service for the code directly instead of by the line, so that no guess joins a
    /// room. A refusal carries its flag in the body; 0 stands for a code that was found.
    /// </summary>
    int Guess(TestClient client, int code)
    {
        try { server.Server.Do(() => server.Server.Get<RoomCodes>().Find(server.Server.Players[client.Id], code)); }
        catch (Refused refusal) { return (int)JsonSerializer.SerializeToNode(refusal.Body)!["flag"]!; }
        return 0;
    }
}
