/*
 * Checks which goals each thing a player does moves on, by playing it against a real test server.
 * The table of deeds pairs a name with the expected goal numbers and an action on the test
 * instance; the theory runs one entry per fresh instance and compares the goals that have
 * progress. The constructor gives Ann all goals at zero beforehand, so any stray progress shows. A
 * second test proves that the deeds together cover the whole goal table, and a third checks how
 * repeated deeds are counted.
 */
using Strivane.Carrom;

namespace Strivane.Server.Tests;

/// <summary>Every goal of the table is moved on by its real deed, as a game would send it, and by no other.</summary>
public sealed class DeedTests : IDisposable
{
    /// <summary>
    /// Ann's guest login and the later Google sign-in must name the same device, which is why she
    /// logs in by hand instead of through Join.
    /// </summary>
    const string Device = "ann's device";

    readonly TestServer server = new();
    readonly TestClient ann, bo;

    public DeedTests()
    {
        var login = server.Client().Post("/guest_login", new { s_did = Device, s_name = "Ann" });
        ann = server.Client((string)login["s_access_token"]!, (string)login["_id"]!).Connect();
        bo = server.Join("Bo").Connect();
        // Goals are held in table order, so goal-42 sits at index 41. The indexes in the deeds and
        // tests below rely on this.
        ann.Change(player => player.Goals = [.. GoalRules.Table.Goals.Select(goal => new HeldGoal(goal.Id))]);
    }

    /// <summary>Each deed, with the numbers of the goals that it moves.</summary>
    static readonly Dictionary<string, (int[] Moves, Action<DeedTests> Do)> deeds = new()
    {
        ["a won match of free style"] = ([1, 2, 3, 4, 8, 11, 12, 13, 14, 17, 19, 20, 21, 23, 24, 25, 26, 39, 40], static it =>
            it.Match().Decide(winner: 0)),
        ["a won first match, told twice"] = ([1, 2, 3, 4, 7, 11, 12, 13, 14, 18], static it => it.EndFirstMatch(1, 1)),
        ["a lost first match, later told as won"] = ([1, 2, 3, 4, 7], static it => it.EndFirstMatch(0, 1)),
        ["a lost match"] = ([1, 2, 3, 4, 8], static it => it.Match().Decide(winner: 1)),
        ["a match of black and white that the other leaves"] = ([1, 2, 3, 4, 7, 11, 12, 13, 14, 18, 39, 40], static it => it.Outlast()),
        ["a match that the other leaves before a shot"] = ([], static it => it.bo.Emit("exitGame", new { _id = it.Match().Id })),
        ["a won match of teams"] = ([1, 2, 5, 6, 10, 11, 12, 13, 15, 16, 19, 20, 21, 22, 23, 24, 25, 39, 40], static it =>
            it.Teams().Decide(winner: 0)),
        ["black and white that the other team leaves"] = ([1, 2, 5, 6, 9, 11, 12, 13, 15, 16, 39, 40], static it => it.OutlastTeam()),
        ["a lost match in a friend's room"] = ([1, 2, 3, 4, 8, 44], static it => it.LoseInRoom()),
        ["a chat line among four"] = ([42], static it => it.SayToTeams()),
        ["a gift"] = ([43], static it => it.ann.Emit("inGameGift", new { game_id = it.Match().Id, id = 1, receiverId = it.bo.Id })),
        ["a buddy request"] = ([45], static it => it.ann.Post("/buddy/sendRequest", new { buddyId = it.bo.Id })),
        ["giving up"] = ([], static it => it.ann.Emit("exitGame", new { _id = it.Match().Id })),
        ["a bronze chest"] = ([27, 28, 31, 32], static it => it.OpenChest(0)),
        ["a silver chest"] = ([29, 30, 31, 32], static it => it.OpenChest(1)),
        ["a bought chest"] = ([31, 32], static it => it.BuyChest()),
        ["an upgrade"] = ([33], static it => it.Upgrade()),
        ["another striker"] = ([34], static it => it.Equip(ItemKind.Striker, 1)),
        ["the same striker"] = ([], static it => it.Equip(ItemKind.Striker, 0)),
        ["other pucks"] = ([35], static it => it.Equip(ItemKind.Puck, 1)),
        ["another frame"] = ([36], static it => it.Equip(ItemKind.Frame, 1)),
        ["a power-up"] = ([37, 38], static it => it.ann.Post("/use_powerups", new { category = 0 })),
        ["a goal's video"] = ([41], static it => it.ann.PostJson("/api/v1/goal/watch/ads", new { goalIndex = 40 })),
        ["a video for a goal that asks for none"] = ([], static it => it.ann.PostJson("/api/v1/goal/watch/ads", new { goalIndex = 0 })),
        ["a ladder's video"] = ([], static it => it.ann.Post("/claim_video_ad_reward", new { currentIndex = 0 })),
        ["a chat line"] = ([42], static it => it.Say(it.Match())),
        ["signing in"] = ([46], static it =>
            it.ann.Post("/google_login", new { s_did = Device, s_google_id = "g1", google_access_token = "word" })),
        ["a trick shot"] = ([47, 48], static it => it.Rate(stars: 2)),
        ["the sandbox"] = ([49], static it => it.ann.Post("/send_box/pucks_pocket", new { pucks = """{"white":2,"black":0,"queen":1}""" })),
    };

    /// <summary>
    /// Only the names are handed to the runner; the test looks up the action and the numbers by
    /// name.
    /// </summary>
    public static TheoryData<string> Deeds => [.. deeds.Keys];

    static string KindWord => Configured.Read<string[]>("preset_chat.inGameValues")[0];

    public void Dispose() => server.Dispose();

    [Theory]
    [MemberData(nameof(Deeds))]
    public void A_deed_moves_its_goals_and_no_others(string deed)
    {
        deeds[deed].Do(this);
        var moved = ann.Player.Goals!.Where(goal => goal.Achieved > 0);
        // Order counts as well as content: the numbers of a deed must be listed ascending, as the
        // goals are held.
        Assert.Equal(deeds[deed].Moves.Select(number => $"goal-{number}"), moved.Select(goal => goal.Id));
        // The words "first match" in a deed's name switch this check on. Both such deeds report
        // the match twice, and the second report must add nothing, even when it turns a loss into
        // a win.
        if (deed.Contains("first match")) Assert.All(moved, static goal => Assert.Equal(1, goal.Achieved));
    }

    [Fact]
    public void Every_goal_has_its_deed()
    {
        // A goal added to the table fails here until some deed lists its number.
        var moved = deeds.Values.SelectMany(deed => deed.Moves).Distinct().Order();
        Assert.Equal(GoalRules.Table.Goals.Select(goal => goal.Id), moved.Select(number => $"goal-{number}"));
    }

    [Fact]
    public void A_match_counts_one_kind_word_and_a_trick_shot_only_its_new_stars()
    {
        var match = Match();
        Say(match);
        server.Wait(5);
        Say(match);
        // Only an improvement on the level's best adds stars: 2 gives 2, 1 gives none, 3 gives 1
        // and the second 3 none, so 3 in all and not 9.
        foreach (var stars in (int[])[2, 1, 3, 3]) Rate(stars);
        Assert.Equal((1, 3), (ann.Player.Goals![41].Achieved, ann.Player.Goals[47].Achieved));
    }

    /// <summary>
    /// Ann searches first and so has seat 0, which makes winner 0 her win and winner 1 her loss.
    /// </summary>
    TestMatch Match(string gameType = MatchSettings.FreeStyle) => TestMatch.Between(server, ann, bo, gameType: gameType);

    TestMatch Teams() => TestMatch.Among(server, ann, bo, server.Join("Cy"), server.Join("Di"));

    void EndFirstMatch(params int[] told)
    {
        // The name isWin becomes the field's name on the wire. A repeated report must still be
        // answered with 200, though it moves no goal.
        foreach (var isWin in told) Assert.Equal(200, ann.Post("/ftueMatchComplete", new { isWin }).Status);
    }

    void Outlast()
    {
        var match = Match(MatchSettings.BlackWhite);
        // A shot has to be played before Bo leaves; the deed where he leaves before one moves
        // nothing.
        match.Tap();
        bo.Emit("exitGame", new { _id = match.Id });
    }

    void OutlastTeam()
    {
        TestClient[] four = [ann, bo, server.Join("Cy"), server.Join("Di")];
        // The team lines must stand before the four are seated. Seating is done by hand here
        // because Teams offers no choice of game type.
        var ids = Array.ConvertAll(four, client => client.Connect(on: LineKind.TeamUp).Id);
        var gameId = TestMatch.SeatFour(server, ids, MatchSettings.BlackWhite);
        new TestMatch(server, gameId, four).Tap();
        // Seats alternate between the sides, so Bo and Di are the rivals of Ann and Cy, and both
        // have to go.
        foreach (var rival in (TestClient[])[bo, four[3]]) rival.Emit("exitGame", new { gameId }, LineKind.TeamUp);
    }

    void LoseInRoom()
    {
        var room = ann.Emit("createRoom", new { gameType = MatchSettings.FreeStyle, lobbyId = "1" });
        bo.Emit("joinRoom", new { roomCode = (int)room["roomCode"] });
        // The match begins when Bo joins, so its id can be read only now. His seat is then looked
        // up rather than assumed.
        var id = ann.Player.LastGame.Id;
        new TestMatch(server, id).Decide(winner: server.Server.Store.Glance<OnlineMatch>(id)!.SeatOf(bo.Id));
    }

    void Say(TestMatch match) => ann.Emit("inGameChat", new { game_id = match.Id, msg = KindWord });

    void SayToTeams()
    {
        Teams();
        ann.Tell("inGameChatV2", new { msg = KindWord }, LineKind.TeamUp);
        // Tell asks for no acknowledgement, so hearing the line at Bo's end is what shows that the
        // server has handled it.
        bo.Hear("inGameChatV2");
    }

    void BuyChest()
    {
        ann.Change(player => player.Pay("test", 0, 25));
        ann.Emit("gachaSystem", new { flag = 5, chestId = "0" });
    }

    void Upgrade()
    {
        // A newcomer's striker 0 is refused an upgrade for lack of cards.
        ann.Change(player => player.Grant(ItemKind.Striker, 0, cards: 20));
        ann.Post("/gacha/upgrade_user_striker", new { type = 2, id = 0 });
    }

    /// <summary>
    /// The ratings travel as JSON text inside a form field, and always for level 0, so that
    /// repeated calls compete for the same stars.
    /// </summary>
    void Rate(int stars) => ann.Post("/save_player_trick_shot_rating", new { data = $$"""{"data":[{"level":0,"star":{{stars}}}]}""" });

    void OpenChest(int type)
    {
        // Replaces all her chests, so that the id "c" names this one.
        ann.Change(player => player.Chests = [new("c", type, 0, 1, false, false, server.Now, server.Now)]);
        ann.Emit("gachaSystem", new { flag = 3, chestId = "c" });
    }

    void Equip(ItemKind kind, int id)
    {
        ann.Change(player => player.Grant(kind, id));
        // Without this check, a refused request would look just like the deed of the same striker,
        // which is expected to move nothing.
        Assert.Equal(200, ann.Post("/equip_item/3", new { type = (int)kind, id }).Status);
    }
}
