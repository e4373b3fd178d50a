/*
 * Checks what the store keeps, lists and sweeps, and what happens when the disk refuses to write.
 * Two of the tests open a store in a folder of their own, which Dispose deletes; the other uses
 * the test server's usual store. Time passes by Advance, Wait and Step on the test server, and
 * commits, sweeps and answers happen as it runs.
 */
namespace Strivane.Server.Tests;

public sealed class StoreTests : IDisposable
{
    /// <summary>
    /// The new Guid gives each test its own folder, so that tests which run side by side don't
    /// share files.
    /// </summary>
    readonly string folder = Path.Combine(Path.GetTempPath(), $"strivane-{Guid.NewGuid():N}");
    readonly List<string> log = [];

    public void Dispose()
    {
        // The server is disposed at the end of the test method, before this runs, so its files are
        // closed by now. A test that made no folder leaves nothing to delete.
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void The_file_has_what_an_answer_says_before_it_leaves_and_no_token()
    {
        using var server = new TestServer(Stall.AddTo, new() { Store = Store.Open(folder, log.Add) });
        var ann = server.Join();
        // It stays null if the callback never runs, and the test then fails instead of passing
        // unnoticed.
        int? stored = null;
        server.Take(ann.Form("/buy", new { price = 100, s_access_token = ann.Token }, key: "k"), _ =>
        {
            // What a kill at this moment would leave.
            var remains = Directory.CreateDirectory(Path.Combine(folder, "remains")).FullName;
            foreach (var file in Directory.GetFiles(folder)) File.Copy(file, Path.Combine(remains, Path.GetFileName(file)));
            // The copy is opened as a store of its own while the first is still running, so what
            // it finds had reached the files before the answer left.
            using var second = Store.Open(remains, log.Add);
            stored = second.Find<Player>(ann.Id)?.Coins;
        });
        server.Step();

        Assert.Equal(900, stored);
        // All keys and records in one string: the token's hash must be in it, the token itself
        // neither there nor in the log.
        var everything = (string)server.Server.Store.Database.Run("SELECT group_concat(key || json) FROM records")!;
        Assert.Contains(Tokens.Hash(ann.Token), everything);
        Assert.DoesNotContain(ann.Token, everything + string.Concat(server.Log));
        // The mask takes away the owner's three bits; of the rights of group and others none may
        // be left.
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.None, File.GetUnixFileMode(folder) & ~(UnixFileMode)0b111_000_000);
    }

    [Fact]
    public void Records_are_listed_stored_or_not_and_swept_when_their_end_has_come()
    {
        using var server = new TestServer();
        var store = server.Server.Store;
        string Listed(string from) => server.Server.Do(() => string.Concat(store.All<Note>(from).Select(note => note.Text)));
        // The text is the last character of the id, so Listed shows which records came and in what
        // order: "a/2" gives "2".
        void Put(string id, DateTime? until = null) => server.Server.Do(() => store.Put(id, new Note(id[^1..]), until));

        Put("a/2");
        Put("a/4", server.Now.AddDays(1));
        Put("b/5");
        server.Step();
        // This one comes after the step, and "a/3" and the removal happen within the same action
        // as the listing. All of them must show at once, in the order of the ids: "134".
        Put("a/1");
        server.Server.Do(() =>
        {
            Put("a/3");
            store.Remove<Note>("a/2");
            Assert.Equal("134", Listed("a/"));
        });

        // "a/4" ends after 24 hours: it is still listed after 23 and gone after 25.
        server.Advance(TimeSpan.FromHours(23));
        server.Step();
        Assert.Equal("1345", Listed(""));
        server.Advance(TimeSpan.FromHours(2));
        server.Step();
        Assert.Equal("135", Listed(""));
    }

    [Fact]
    public void What_a_full_disk_refuses_is_said_once_and_tried_again_after_a_pause()
    {
        using var server = new TestServer(parts: new() { Store = Store.Open(folder, log.Add) });
        server.Server.Do(() => server.Server.Store.Put("a", new Note("a"), server.Now.AddMinutes(2)));
        server.Step();
        // The disk fills up only after "a" is stored. Its end comes after two minutes, so its
        // sweep fails, and the commit of "b" fails a minute later.
        server.IsDiskFull = true;
        var isDone = false;
        server.Server.Desk.At(server.Now.AddMinutes(3), () => isDone = server.Server.Store.Put("b", new Note("b")) != null);
        server.Advance(TimeSpan.FromMinutes(4));
        server.Wait(200);
        Assert.True(isDone);
        // In these minutes both have time to fail again and again, yet each is logged once.
        Assert.Single(server.Log, line => line.Contains("commit"));
        Assert.Single(log, line => line.Contains("sweep"));
        // The next due moment lies in the future, so a failed write waits for its next try instead
        // of keeping the server busy. Ahead is taken off because the test clock has been moved on
        // by it.
        Assert.True(server.Server.NextDue > server.Now - server.Switches.Ahead);

        server.IsDiskFull = false;
        // A good minute later the next try has succeeded without any call: "a" is swept and "b" is
        // there.
        server.Wait(61);
        Assert.Equal(["b"], server.Server.Do(() => server.Server.Store.All<Note>().ConvertAll(note => note.Text)));
    }

    sealed record Note(string Text);
}
