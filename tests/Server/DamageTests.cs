/*
 * Spoils the server's SQLite file in chosen places and checks who can still play afterwards. A
 * typical test fills the file with SignUp, which closes its server, then changes bytes on the disk
 * and opens the file again through Open, which gathers the store's messages in log. The helpers at
 * the end find pages and index entries by SQLite's file format. Other tests use a TestServer
 * without this folder and spoil single records by SQL before a restart.
 */
using System.Buffers.Binary;
using System.Net;
using System.Text;
using System.Text.RegularExpressions;

namespace Strivane.Server.Tests;

/// <summary>What a bad disk does to the server's file, and how little of that its players notice.</summary>
public sealed class DamageTests : IDisposable
{
    /// <summary>
    /// Enough players that the table and its index each branch into leaves, which LeafOf relies on.
    /// </summary>
    const int Players = 60;

    /// <summary>
    /// Each fault changes the bytes in place and keeps the length, since the test compares the file
    /// page by page. Page 2 is taken as the root of the table and page 3 as that of its index. In a
    /// leaf the header has 8 bytes, so byte 9 belongs to the place of the first cell. At 5 in
    /// "Player/" stands the r, which becomes an s.
    /// </summary>
    static readonly Dictionary<string, Action<byte[]>> faults = new()
    {
        ["the first letter"] = static file => file[0] ^= 1,
        ["the size of its pages"] = static file => file[16] ^= 4,
        ["the name of its table"] = static file => Flip(file, "records"),
        ["the table's root"] = static file => file[Page(2) + 4] ^= 255,
        ["the kind of a leaf"] = static file => file[LeafOf(file, 2)] ^= 255,
        ["a place in a leaf"] = static file => file[LeafOf(file, 2) + 9] ^= 255,
        ["the index's root"] = static file => file[Page(3)] ^= 2,
        ["a key of the index"] = static file => file[LeafOf(file, 3) + RawPages.Size - 20] ^= 1,
        ["the kind of a player in the index"] = static file => FlipInIndex(file, SomePlayer(file), at: 5),
        ["all from the middle on"] = static file => file.AsSpan(file.Length / 2).Clear(),
    };

    /// <summary>
    /// A new name for each test, so that tests running side by side don't share a file.
    /// </summary>
    readonly string folder = Path.Combine(Path.GetTempPath(), $"strivane-{Guid.NewGuid():N}");
    readonly List<string> log = [];

    /// <summary>
    /// The theory gets only the names, and the test looks the fault up by its name.
    /// </summary>
    public static TheoryData<string> Faults => [.. faults.Keys];

    string FilePath => Path.Combine(folder, "server.db");

    public void Dispose()
    {
        // Tests that never open a store here leave no folder to delete.
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [MemberData(nameof(Faults))]
    public void Damage_costs_only_those_whose_own_page_it_hit_and_tells_nobody_that_he_is_unknown(string fault)
    {
        var tokens = SignUp();
        var whole = File.ReadAllBytes(FilePath);
        var damaged = (byte[])whole.Clone();
        faults[fault](damaged);
        // A fault that changed nothing would let the test pass without testing anything.
        Assert.NotEqual(whole, damaged);
        File.WriteAllBytes(FilePath, damaged);
        // Numbers of the pages that differ. A root holds no player, so with only page 3 hit, for
        // example, all 60 must be served.
        var hit = Enumerable.Range(1, whole.Length / RawPages.Size)
            .Where(page => !whole.AsSpan(Page(page), RawPages.Size).SequenceEqual(damaged.AsSpan(Page(page), RawPages.Size)))
            .ToHashSet();

        using var server = Open();
        server.Forgiving = true;
        foreach (var (device, (id, token, page)) in tokens)
        {
            var client = server.Client(token, id);
            if (hit.Contains(page))
            {
                // Whoever stood on a hit page may get an error, but not 401, which would tell him
                // that his token is unknown.
                Assert.NotEqual(401, client.Post("/get_economy").Status);
                continue;
            }
            Assert.Equal(200, client.Post("/get_economy").Status);
            // Signing in by the device must lead to the same player and not make a second one.
            Assert.Equal(id, (string?)client.Post("/guest_login", new { s_did = device })["_id"]);
        }
        Assert.Contains("damaged", Assert.Single(log));
        // The spoilt file is kept byte for byte beside the one in use.
        Assert.Equal(damaged, File.ReadAllBytes(FilePath + ".damaged-1"));
    }

    [Fact]
    public void A_page_lost_in_the_file_and_any_in_its_copy_cost_only_those_who_stood_on_both()
    {
        var players = SignUp().Values;
        var whole = File.ReadAllBytes(FilePath);
        var lost = players.First().Page;
        // The copy loses in turn the header page, both roots, the same page as the file and the
        // page after it.
        foreach (var page in (int[])[1, 2, 3, lost, lost + 1])
        {
            // Clears what the round before left, so that each round has only the file and the copy
            // written here.
            foreach (var file in Directory.GetFiles(folder)) File.Delete(file);
            File.WriteAllBytes(FilePath, Without(lost));
            File.WriteAllBytes(FilePath + ".day-before", Without(page));
            using var server = Open();
            server.Forgiving = true;
            // Leaves out only the players on the lost page, and only when the copy lacks the same
            // page. In the other rounds the copy must supply them. The page stands in both tuples
            // so that a failure names it.
            foreach (var (id, token, own) in players.Where(player => player.Page != lost || lost != page))
                Assert.Equal((page, 200), (page, server.Client(token, id).Post("/get_economy").Status));
        }

        byte[] Without(int page)
        {
            byte[] rest = [.. whole];
            rest.AsSpan(Page(page), RawPages.Size).Clear();
            return rest;
        }
    }

    [Fact]
    public void A_check_that_fails_is_said_once_and_keeps_nobody_out()
    {
        SignUp(Swell);
        Kill(static _ => { });
        var copy = FilePath + ".day-before.new";
        // Windows deletes no open file. There the copy can't even begin.
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(copy);
        using var server = Open();
        var patience = DateTime.UtcNow + Real.Patience;
        while (log.Count == 0 && DateTime.UtcNow < patience)
        {
            server.Step();
            // Deleting the unfinished copy at each step keeps it from ever being completed.
            if (!OperatingSystem.IsWindows()) File.Delete(copy);
        }
        // Thirty more steps give a repeated message time to appear, and Single below would then
        // fail.
        server.Wait(30);
        Assert.Contains("can't be copied", Assert.Single(log));
        Assert.Equal(201, server.Client().Post("/guest_login", new { s_did = "another" }).Status);
    }

    [Fact]
    public void A_file_that_is_gone_beside_its_log_may_go_again()
    {
        var (id, token, _) = SignUp().Values.First();
        var copy = File.ReadAllBytes(FilePath);
        // Three rounds in one folder, so that what one recovery leaves behind can't hinder the
        // next.
        for (var time = 0; time < 3; time++)
        {
            File.Delete(FilePath);
            File.WriteAllBytes(FilePath + "-wal", new byte[5000]);
            File.WriteAllBytes(FilePath + ".day-before", copy);
            using var server = Open();
            Assert.Equal(200, server.Client(token, id).Post("/get_economy").Status);
        }
    }

    [Fact]
    public void Of_a_file_without_content_the_copy_goes_on_and_without_one_its_owner_decides()
    {
        var (device, (id, token, _)) = SignUp().First();
        var copy = File.ReadAllBytes(FilePath);
        // An empty file and one that is no database at all: both must give way to the copy. The
        // copy is deleted after each round, so none is left for what follows.
        foreach (var rest in (string[])["", new('x', 5000)])
        {
            File.WriteAllText(FilePath, rest);
            File.WriteAllBytes(FilePath + ".day-before", copy);
            using (var server = Open()) Assert.Equal(200, server.Client(token, id).Post("/get_economy").Status);
            File.Delete(FilePath + ".day-before");
        }

        File.WriteAllText(FilePath, new('x', 5000));
        // The second try must fail like the first. Had the first left an empty new file, the
        // second would open it as if there had never been any players.
        foreach (var _ in (int[])[1, 2])
        {
            var fault = Assert.Throws<LostException>(() => Store.Open(folder, log.Add));
            Assert.Equal(FilePath, fault.Path);
            Assert.Contains("Put a copy back", fault.Message);
            Assert.Contains("begin anew", fault.Message);
        }
        // Four openings met no usable file, but only two files are set aside. Both begin with x,
        // so the empty one wasn't kept.
        Assert.Equal(["x", "x"], Directory.GetFiles(folder, "*damaged*").Select(file => File.ReadAllText(file)[..1]));

        using var anew = Open(mayBeginAnew: true);
        // Beginning anew has dropped the old players: the token is unknown, and the device gets a
        // new player with 201.
        Assert.Equal(401, anew.Client(token, id).Post("/get_economy").Status);
        Assert.Equal(201, anew.Client().Post("/guest_login", new { s_did = device }).Status);
    }

    [Fact]
    public void Whoever_is_lost_while_the_server_runs_is_left_to_its_owner_at_the_next_start()
    {
        var id = SignUp().Values.First().Id;
        using (var store = Store.Open(folder, log.Add))
        {
            // The store still has the file open, so writing beside it needs FileShare.ReadWrite.
            using (var file = File.Open(FilePath, FileMode.Open, FileAccess.Write, FileShare.ReadWrite))
            {
                // Clears everything from page 5 on, while the header and both roots stay readable.
                file.Position = Page(5);
                file.Write(new byte[file.Length - file.Position]);
            }
            store.Mend("a test");
            Assert.Contains("can't be mended", Assert.Single(log));
            // What was read before is still there.
            Assert.NotNull(store.Find<Player>(id));
        }
        Assert.Throws<LostException>(() => Store.Open(folder, log.Add));
    }

    [Fact]
    public void Where_there_is_no_place_for_a_new_file_nothing_of_it_stays_and_the_old_one_goes_on()
    {
        var id = SignUp().Values.First().Id;
        // A folder under this name stands in the way of the file, so mending fails partway.
        Directory.CreateDirectory(FilePath + ".mended");
        using var store = Store.Open(folder, log.Add);
        store.Mend("a test");
        Assert.Contains("can't be mended", Assert.Single(log));
        Assert.False(File.Exists(FilePath + ".new"));
        Assert.NotNull(store.Find<Player>(id));
    }

    [Fact]
    public void What_is_stored_stands_in_the_file_itself_after_a_minute_so_its_log_needs_little_room()
    {
        using var store = Store.Open(folder, log.Add);
        var now = DateTime.UtcNow;
        // The first Tend sets the start from which the minute is counted.
        store.Tend(now);
        var before = new FileInfo(FilePath).Length;
        store.Put("ann", new Player { Name = new('x', 100_000) });
        store.Keep();
        store.Commit();
        store.Tend(now.AddMinutes(1));
        // FileInfo sees the main file only, not the log. It must grow by at least the 100,000
        // letters of the name, and by less than twice that.
        Assert.InRange(new FileInfo(FilePath).Length, before + 100_000, before + 200_000);
    }

    [Fact]
    public void After_a_kill_a_large_file_is_checked_beside_the_players_and_its_copy_kept()
    {
        var (device, (id, token, _)) = SignUp(Swell).First();
        // "Token/" has 6 letters, so 20 lies within the hash: the row is still in the table, but
        // the index no longer leads to it.
        Kill(file => FlipInIndex(file, $"Token/{Tokens.Hash(token)}", at: 20));

        using var server = Open();
        var ann = server.Client(token, id);
        // Until the check is done, a missing entry may be damage. So an unknown token and an
        // unknown device get 503 instead of 401 or a second player. Only a device that says it is
        // new is signed up at once.
        Assert.Equal(503, ann.Post("/get_economy").Status);
        Assert.Equal(503, server.Client().Post("/guest_login", new { s_did = "another" }).Status);
        Assert.Equal(201, server.Client().Post("/guest_login", new { s_did = "a new one", isNewDevice = 1 }).Status);
        // Proves that the answers above came before the check had anything to report.
        Assert.Empty(log);
        var patience = DateTime.UtcNow + Real.Patience;
        while (log.Count == 0 && DateTime.UtcNow < patience) server.Step();
        Assert.Equal(200, ann.Post("/get_economy").Status);

        server.Advance(TimeSpan.FromMinutes(1));
        while (!File.Exists(FilePath + ".day-before") && DateTime.UtcNow < patience) server.Step();
        using var copy = Database.Connect(FilePath + ".day-before");
        Assert.Null(Database.Check(copy));
        using var count = Database.Command(copy, $"SELECT count(*) FROM records WHERE {Database.OfKind("Door")}", 0);
        // The 60 devices and "a new one" make 61 doors. "another" got 503 and must have left none.
        Assert.Equal(Players + 1L, count.ExecuteScalar());
    }

    [Fact]
    public async Task After_a_kill_whoever_isnt_found_waits_at_the_doors_for_the_check()
    {
        SignUp(Swell);
        Kill(static _ => { });
        // Port 0 lets the system choose a free port, and the address is then read from the host.
        await using var host = (await Host.Start(new(folder) { Port = 0 }))!;
        using var web = new HttpClient(new SocketsHttpHandler { UseProxy = false }) { BaseAddress = host.Address };
        using var login = new FormUrlEncodedContent([new("s_did", "another")]);
        // Over HTTP the caller sees no 503: his request is held until the check can tell that he
        // is new, and then brings 201.
        Assert.Equal(HttpStatusCode.Created, (await web.PostAsync("/api/v5/guest_login", login)).StatusCode);
    }

    [Fact]
    public void Nobody_gets_another_players_record_from_a_damaged_index()
    {
        var players = SignUp(Swell).Values;
        var (id, token, _) = players.First();
        // The number of the row follows the key.
        Kill(file => FlipInIndex(file, $"Player/{id}", at: $"Player/{id}".Length));

        using var server = Open();
        Assert.Equal(id, (string?)server.Client(token, id).Post("/get_profile_v1")["_id"]);
        Assert.Contains("another record", Assert.Single(log));
        Assert.All(players, player => Assert.Equal(200, server.Client(player.Token, player.Id).Post("/get_economy").Status));
    }

    [Fact]
    public void A_match_that_cant_be_read_is_passed_over_and_its_players_play_another()
    {
        using var server = new TestServer();
        var clients = ((string[])["Ann", "Bo", "Cy", "Di"]).Select(name => server.Join(name)).ToArray();
        var spoilt = TestMatch.Between(server, clients[0], clients[1]);
        var other = TestMatch.Between(server, clients[2], clients[3]);
        server.Step();
        // The year becomes 2?31, which can't be read as a date, in one match only. The step before
        // it has written both matches.
        server.Server.Store.Database.Run(
            $"UPDATE records SET json = replace(json, '\"BegunAt\":\"2031', '\"BegunAt\":\"2?31') WHERE key = 'OnlineMatch/{spoilt.Id}'");

        server.Restart();
        Assert.Single(server.Log, line => line.Contains(spoilt.Id) && line.Contains("passed over"));
        foreach (var client in clients) client.Connect();
        // Ann and Bo have their 100 back from the match that was passed over. Cy and Di are still
        // in theirs and have paid.
        Assert.Equal([1000, 1000, 900, 900], clients.Select(client => client.Player.Coins));
        TestMatch.Between(server, clients[0], clients[1]).PlayTurn();
        Assert.Equal(other.Id, (string?)clients[2].Hear("lastGameId")["lastGameId"]);
    }

    [Fact]
    public void A_player_who_cant_be_read_isnt_taken_for_nobody()
    {
        using var server = new TestServer();
        server.Forgiving = true;
        var ann = server.Join();
        server.Step();
        server.Server.Store.Database.Run($"UPDATE records SET json = '' WHERE key = 'Player/{ann.Id}'");
        server.Restart();
        // 500 and not 401: the token is known and only the record behind it can't be read. The
        // socket likewise must not send auto_logout.
        Assert.Equal(500, ann.Post("/get_economy").Status);
        ann.Connect();
        Assert.DoesNotContain("auto_logout", ann.Hear("error").Text);
        server.Server.Store.Database.Run($"DELETE FROM records WHERE key = 'Player/{ann.Id}'");
    }

    [Fact]
    public void A_damaged_way_to_a_guest_is_made_again()
    {
        using var server = new TestServer();
        var guest = server.Client().Post("/guest_login", new { s_did = "his key" });
        // Spoils the way from a device to its player. The token must work without it, and signing
        // in with the same key must find the same player again.
        server.Server.Store.Database.Run("UPDATE records SET json = '' WHERE key LIKE 'Door/%'");
        server.Restart();
        Assert.Equal(200, server.Client((string)guest["s_access_token"]!).Post("/get_economy").Status);
        Assert.Equal((string?)guest["_id"], (string?)server.Client().Post("/guest_login", new { s_did = "his key" })["_id"]);
    }

    [Fact]
    public void Who_cant_be_read_costs_his_friends_neither_their_list_nor_their_fee()
    {
        using var server = new TestServer();
        var ann = server.Join();
        var bo = server.Join("Bo");
        server.Server.Do(() => server.Server.Get<Buddies>().Link(ann.Player, bo.Player));
        TestMatch.Between(server, ann, bo);
        server.Step();
        // Read before it is spoilt, so that the whole record can be written back at the end.
        var whole = server.Server.Store.Database.Read($"Player/{bo.Id}");
        server.Server.Store.Database.Run($"UPDATE records SET json = '' WHERE key = 'Player/{bo.Id}'");

        server.Restart();
        Assert.Empty(ann.Post("/buddy/list")["buddies"].AsArray());
        server.Advance(TimeSpan.FromMinutes(11));
        // The match can't go on without Bo, and after 11 minutes Ann has her fee of 100 back.
        Assert.Equal(1000, ann.Player.Coins);
        server.Server.Store.Database.Write([($"Player/{bo.Id}", whole.Json, null)]);
    }

    /// <summary>
    /// SQLite counts its pages from 1, so page 1 begins at 0 and page 3 after two page sizes.
    /// </summary>
    static int Page(int number) => (number - 1) * RawPages.Size;

    /// <summary>Where the first leaf of a tree begins.</summary>
    static int LeafOf(byte[] file, int root)
    {
        // A branch has a header of 12 bytes, followed by the places of its cells, and each cell
        // begins with the number of the page below it. This goes down one level only, so the root
        // must be a branch directly above leaves, and not page 1, which begins with the file's own
        // header.
        var cell = BinaryPrimitives.ReadUInt16BigEndian(file.AsSpan(Page(root) + 12));
        return Page(BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(Page(root) + cell)));
    }

    /// <summary>
    /// Changes the first letter of the first place where the word stands. A word that isn't in the
    /// file makes the index -1 and throws.
    /// </summary>
    static void Flip(byte[] file, string word) => file[file.AsSpan().IndexOf(Encoding.ASCII.GetBytes(word))] ^= 1;

    static string SomePlayer(byte[] file) => Regex.Match(Encoding.Latin1.GetString(file), "Player/[0-9a-f]{24}").Value;

    /// <summary>In the index only, where a record is looked up. Its pages may still hold former copies of the key.</summary>
    static void FlipInIndex(byte[] file, string key, int at)
    {
        const int leaf = 10, branch = 2;
        // Latin-1 makes one letter of each byte, so a position in the text is the same position in
        // the file.
        var text = Encoding.Latin1.GetString(file);
        foreach (Match found in Regex.Matches(text, key))
            if (file[found.Index / RawPages.Size * RawPages.Size] is leaf or branch) file[found.Index + at] ^= 1;
    }

    /// <summary>Makes the file so large that a start doesn't read all of it.</summary>
    static void Swell(TestServer server) => server.Server.Do(() =>
    {
        for (var note = 0; note < 8; note++) server.Server.Store.Put($"{note}", new Note(new('x', 1_000_000)));
    });

    /// <summary>Damages the file, and leaves beside it what a kill leaves after all has been written: a log without content.</summary>
    void Kill(Action<byte[]> fault)
    {
        var file = File.ReadAllBytes(FilePath);
        fault(file);
        File.WriteAllBytes(FilePath, file);
        File.WriteAllBytes(FilePath + "-wal", []);
    }

    /// <summary>
    /// The store is opened before the server is made, so a LostException comes out of here with no
    /// server to close.
    /// </summary>
    TestServer Open(bool mayBeginAnew = false) => new(parts: new() { Store = Store.Open(folder, log.Add, mayBeginAnew) });

    /// <summary>Fills the file. Each player by his device, with his id, his token and the page on which he stands.</summary>
    Dictionary<string, (string Id, string Token, int Page)> SignUp(Action<TestServer>? more = null)
    {
        var answers = new Dictionary<string, Answer>();
        using (var server = Open())
        {
            for (var number = 0; number < Players; number++)
            {
                var device = $"device {number}";
                // The answers arrive through the callback, so they are read only after the steps
                // below.
                server.Take(server.Client().Form("/guest_login", new { s_did = device }),
                    response => answers[device] = new(response!.Text, response));
            }
            // Runs before the last steps, so that what it adds is written as well.
            more?.Invoke(server);
            server.Step(2);
        }
        // Reads the pages from the file itself, and only after the server is closed, when
        // everything is in it.
        using var file = new DamagedFile(FilePath);
        var pages = file.Rows().ToDictionary(row => row.Key, row => row.Page);
        return answers.ToDictionary(answer => answer.Key, answer => (
            (string)answer.Value["_id"]!, (string)answer.Value["s_access_token"]!, pages[$"Player/{(string)answer.Value["_id"]!}"]));
    }

    sealed record Note(string Text);
}
