/*
 * Exercises Settings, a key-value store kept in a SQLite file, against files that are missing,
 * cut, overwritten, locked away or written by a killed process. Most tests share one shape: a
 * first Settings writes and is disposed, the files in the temporary folder are tampered with, and
 * a second Settings on the same folder stands for the next run. The shared log is part of the
 * result, since a loss must be told in one line and a repair in none. xUnit makes a new instance
 * for each test case, so folder and log start empty, and Dispose removes the folder afterwards.
 */
using System.Text;

namespace Strivane.Stage.Tests;

public sealed class SettingsTests : IDisposable
{
    /// <summary>
    /// The semicolon, equals sign and trailing space are deliberate parts of the name: a path
    /// pasted unquoted into a connection string would be split there.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("strivane; mode=memory ").FullName;
    readonly Log log = new();

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// AuthToken is sealed on disk; AuthToken and guest are also the two that outlive the loss of
    /// settings.db. A test that needs the values written to rest on disk has to dispose one
    /// instance before it opens the next.
    /// </summary>
    Settings Open() => new(folder, ["AuthToken"], log, ["AuthToken", "guest"]);

    [Fact]
    public void Values_read_as_each_other_whichever_way_they_were_written()
    {
        using var settings = new Settings(log);
        settings.Set("whole", 7);
        settings.Set("part", 0.1f);
        settings.Set("text", "-12.75");
        // This is 2^53 + 1, which a double can't hold: a detour through floating point would give
        // back a number ending in 992.
        settings.Set("long", 9_007_199_254_740_993);
        settings.Set("words", "seven");

        Assert.Equal(("7", 7f), (settings.GetString("whole"), settings.GetFloat("whole")));
        // A fraction is cut towards zero and counts as readable, so 0.1 gives 0 and not the
        // fallback 5; likewise -12.75 below gives -12, where rounding down would give -13.
        Assert.Equal(("0.1", 0.1f, 0), (settings.GetString("part"), settings.GetFloat("part"), settings.GetInt("part", 5)));
        Assert.Equal((-12, -12.75f), (settings.GetInt("text"), settings.GetFloat("text")));
        Assert.Equal(9_007_199_254_740_993, settings.GetLong("long"));
        Assert.Empty(log.Lines);

        // A value that exists but can't be read as asked yields the fallback and a log line: the
        // long is beyond the range of an int, and "seven" is no number. That makes the two lines
        // counted next.
        Assert.Equal((3, 4), (settings.GetInt("long", 3), settings.GetInt("words", 4)));
        Assert.Equal(2, log.Lines.Count);
        Assert.Equal((8, "none", false), (settings.GetInt("absent", 8), settings.GetString("absent", "none"), settings.Has("absent")));
    }

    [Fact]
    public void What_was_set_and_deleted_is_still_so_in_the_next_run()
    {
        using (var settings = Open())
        {
            settings.Set("old", 1);
            settings.DeleteAll();
            // Quotes and SQL in a value must stay plain data, and the last character takes a
            // surrogate pair.
            settings.Set("name", "Zoë \"; DROP TABLE settings; -- 🎯");
            settings.Set("empty", "");
            settings.Set("gone", 1);
            settings.Delete("gone");
        }
        using (var settings = Open())
        {
            Assert.Equal("Zoë \"; DROP TABLE settings; -- 🎯", settings.GetString("name"));
            Assert.True(settings.Has("empty"));
            Assert.False(settings.Has("old") || settings.Has("gone"));
        }
        Assert.Empty(log.Lines);
    }

    /// <summary>
    /// Only the names in OwnKeys belong to an owner; sound isn't among them and is shared. Setting
    /// Owner moves nobody's values to the new owner, except where he already has one.
    /// </summary>
    [Fact]
    public void Owners_take_turns_and_the_next_one_gets_what_was_nobodys_unless_he_has_his_own()
    {
        var own = new HashSet<string> { "stars", "level" };
        using (var settings = Open())
        {
            settings.OwnKeys = own;
            settings.Set("stars", 1);
            settings.Set("sound", 1);
            settings.Owner = "ann";
            settings.Set("level", 4);
            settings.Owner = "bo";
            // Ann took over stars = 1 when she became the owner. It was moved and not copied, so
            // nothing is left for Bo.
            Assert.False(settings.Has("stars") || settings.Has("level"));
            settings.Set("level", 7);
            settings.Owner = "";
            settings.Set("stars", 2);
            settings.Set("level", 5);
            // Bo has no stars and receives the 2, but his own level 7 wins over nobody's 5.
            settings.Owner = "bo";
        }
        using (var settings = Open())
        {
            settings.OwnKeys = own;
            // Owner isn't set in this run, so Bo must have been remembered from the last one.
            // OwnKeys is given anew.
            Assert.Equal((2, 7, 1), (settings.GetInt("stars"), settings.GetInt("level"), settings.GetInt("sound")));
            settings.Owner = "ann";
            Assert.Equal((1, 4), (settings.GetInt("stars"), settings.GetInt("level")));
        }
    }

    [Fact]
    public void What_is_done_at_once_reaches_the_file_as_a_whole()
    {
        using var settings = Open();
        settings.Set("old", 1);
        settings.AtOnce(() =>
        {
            settings.Set("new", 1);
            settings.Delete("old");
            using var meanwhile = Open();
            // A second connection, opened while the action is still running, sees the state before
            // it: old is there and new isn't. Both changes show up together once AtOnce has
            // returned.
            Assert.Equal((1, false), (meanwhile.GetInt("old"), meanwhile.Has("new")));
        });
        using var later = Open();
        Assert.Equal((false, 1), (later.Has("old"), later.GetInt("new")));
        Assert.Empty(log.Lines);
    }

    [Fact]
    public void Secrets_are_sealed_at_rest_with_the_key_of_this_installation()
    {
        using (var settings = Open())
        {
            settings.Set("AuthToken", "open sesame");
            settings.Set("plain", "hello there");
        }
        // Latin-1 turns each byte into one character, so text can be searched for within binary
        // files. Finding the plain value first proves that the search works, which gives the
        // missing secret its meaning.
        var stored = string.Concat(Directory.GetFiles(folder).Select(file => Encoding.Latin1.GetString(File.ReadAllBytes(file))));
        Assert.Contains("hello there", stored);
        Assert.DoesNotContain("open sesame", stored);
        var key = Path.Combine(folder, "key");
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(key));

        using (var settings = Open())
            Assert.Equal("open sesame", settings.GetString("AuthToken"));
        Assert.Empty(log.Lines);

        // With the key overwritten and its spare gone, the secret can't be opened any more. It
        // then counts as absent, the plain value stays readable, and the loss is logged once.
        File.WriteAllBytes(key, new byte[32]);
        File.Delete(key + ".spare");
        using (var settings = Open())
            Assert.Equal((false, "hello there"), (settings.Has("AuthToken"), settings.GetString("plain")));
        Assert.Single(log.Lines);
    }

    /// <summary>
    /// The number says what happens to the named file: null deletes it, zero or more replaces it by
    /// that many zero bytes, and -1 puts a directory in its place.
    /// </summary>
    [Theory]
    [InlineData("key", null)]
    [InlineData("key", 0)]
    [InlineData("key", 31)]
    [InlineData("key", 32)]
    [InlineData("key.spare", null)]
    [InlineData("key.spare", 32)]
    [InlineData("key.spare", 64)]
    [InlineData("key.spare", -1)] // the folder doesn't take it
    public void One_damaged_key_costs_no_secret_and_is_made_whole(string name, int? zeros)
    {
        var path = Path.Combine(folder, name);
        var key = Path.Combine(folder, "key");
        using (var settings = Open()) settings.Set("AuthToken", "open sesame");
        var whole = File.ReadAllBytes(key);
        // The second round repeats the damage after the first Open has had its chance to repair,
        // so the other copy must have stayed whole as well.
        for (var time = 0; time < 2; time++)
        {
            // Comparing null with a number is false both ways, so null only reaches the deletion.
            // With -1 the directory is still there in the second round, and File.Delete must not
            // be tried on it.
            if (zeros >= 0) File.WriteAllBytes(path, new byte[zeros.Value]);
            else if (!Directory.Exists(path)) File.Delete(path);
            if (zeros < 0) Directory.CreateDirectory(path);
            using var settings = Open();
            Assert.Equal("open sesame", settings.GetString("AuthToken"));
            Assert.Equal(whole, File.ReadAllBytes(key)); // as an older version knows it
        }
        Assert.Empty(log.Lines);
    }

    [Fact]
    public void Settings_that_are_copied_over_others_bring_their_key_along()
    {
        using (var settings = Open()) settings.Set("AuthToken", "open sesame");
        // Since the spare is left out, the copied files later meet a key.spare that belongs to the
        // second installation. The key that came along must win over it.
        var old = Directory.GetFiles(folder).Where(static file => !file.EndsWith("key.spare")) // an older version made none
            .ToDictionary(static file => file, File.ReadAllBytes);
        foreach (var file in Directory.GetFiles(folder)) File.Delete(file);
        using (var settings = Open()) settings.Set("AuthToken", "another one");
        foreach (var (file, bytes) in old) File.WriteAllBytes(file, bytes);

        using (var settings = Open()) Assert.Equal("open sesame", settings.GetString("AuthToken"));
        // Each loss comes after an Open that could bring the copies into line: first the database
        // has to be recovered, then the key, now from a spare that fits.
        foreach (var name in (string[])["settings.db", "key"])
        {
            File.Delete(Path.Combine(folder, name));
            using var settings = Open();
            Assert.Equal("open sesame", settings.GetString("AuthToken"));
        }
        Assert.Empty(log.Lines);
    }

    [Theory]
    [InlineData("")]
    [InlineData("settings.spare")] // an older version made none
    [InlineData("settings.db")]
    [InlineData("key")]
    public void Another_folder_is_looked_into_while_its_game_runs_and_nothing_changes_there(string lost)
    {
        using var settings = Open();
        settings.Set("guest", "Annika");
        settings.Set("AuthToken", "open sesame");
        // Windows doesn't let go of a file that is open, so there the case runs without the loss.
        if (lost != "" && !OperatingSystem.IsWindows()) File.Delete(Path.Combine(folder, lost));
        // Name, length and time of writing of each file are compared before and after, so Look may
        // neither repair nor create anything, even when a file is lost.
        var before = Files();

        var kept = Settings.Look(folder, ["AuthToken", "guest"]);

        Assert.Equal(("open sesame", "Annika"), (kept["AuthToken"], kept["guest"]));
        Assert.Equal(before, Files());
        settings.Set("guest", "Bodhi");
        Assert.Equal("Bodhi", Settings.Look(folder, ["AuthToken", "guest"])["guest"]);
        Assert.Empty(Settings.Look(Path.Combine(folder, "nowhere"), ["AuthToken"]));

        List<string> Files() => [.. new DirectoryInfo(folder).GetFiles().OrderBy(static file => file.Name)
            .Select(static file => $"{file.Name} {file.Length} {file.LastWriteTimeUtc.Ticks}")];
    }

    [Fact]
    public void Damaged_or_forbidden_files_cost_the_settings_but_not_the_game()
    {
        var file = Path.Combine(folder, "settings.db");
        File.WriteAllText(file, new string('x', 5000));
        using (var settings = Open())
            settings.Set("a", 1);
        using (var settings = Open())
            Assert.Equal(1, settings.GetInt("a"));
        Assert.Single(log.Lines);

        // The path leads through a file, so no folder can be made there. Values are then held in
        // memory, and the log gets its second line.
        using var nowhere = new Settings(Path.Combine(file, "no folder"), [], log);
        nowhere.Set("a", 2);
        Assert.Equal((2, 2), (nowhere.GetInt("a"), log.Lines.Count));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_bad_page_or_a_cut_file_costs_no_value_also_if_it_was_written_last(bool wasKilled)
    {
        var file = Path.Combine(folder, "settings.db");
        // Value i has i * i characters, from 1 up to 3600, together 73,810. They spread over many
        // pages, so each spoilt page can hit something different.
        var values = Enumerable.Range(1, 60).ToDictionary(i => $"value{i}", i => new string((char)('a' + i % 26), i * i));
        values["AuthToken"] = "open sesame";
        using (var settings = Open()) settings.Set("early", 1);
        byte[] whole, log;
        using (var settings = Open())
        {
            foreach (var (key, value) in values) settings.Set(key, value);
            // Disposing here brings everything into the main file before it is read; the using
            // disposes a second time, which must do no harm. A killed run is imitated by copying
            // the file and its write-ahead log while both are still open.
            if (!wasKilled) settings.Dispose();
            whole = ReadShared(file);
            log = wasKilled ? ReadShared(file + "-wal") : [];
        }

        // Byte 18 of a SQLite header is the file format's write version. The second damaged file
        // loses its last 4000 bytes, which leaves 96 of the final page.
        const int page = 4096, formatToWrite = 18;
        List<byte[]> files = [Without(formatToWrite, 1), whole[..^(page - 96)]];
        for (var from = 0; from < whole.Length; from += page) files.Add(Without(from, page));
        if (wasKilled) files.Add([]); // its log has all
        for (var at = 0; at < files.Count; at++)
        {
            File.WriteAllBytes(file, files[at]);
            File.WriteAllBytes(file + "-wal", log);
            using (var settings = Open())
            {
                Assert.All(values, value => Assert.Equal(value.Value, settings.GetString(value.Key)));
                // Recovery must also leave a store that takes new values. The fallback -1 below
                // tells a lost value from the 0 of the first round.
                settings.Set("late", at);
            }
            using (var settings = Open()) Assert.Equal((at, "open sesame"), (settings.GetInt("late", -1), settings.GetString("AuthToken")));
        }

        byte[] Without(int from, int length)
        {
            var spoilt = whole.ToArray();
            spoilt.AsSpan(from, length).Clear();
            return spoilt;
        }

        static byte[] ReadShared(string path)
        {
            // The writer may still have the file open, so the reader has to allow others to write.
            using var stream = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            var bytes = new byte[stream.Length];
            stream.ReadExactly(bytes);
            return bytes;
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4096)]
    public void Who_the_player_is_outlives_all_other_settings(int left)
    {
        var file = Path.Combine(folder, "settings.db");
        using (var settings = Open())
        {
            settings.Set("AuthToken", "open sesame");
            settings.Set("guest", "Annika");
            settings.Set("level", 30);
        }
        // Either nothing is left of the database or just its first page.
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..left]);
        using (var settings = Open())
        {
            Assert.Equal(("open sesame", "Annika"), (settings.GetString("AuthToken"), settings.GetString("guest")));
            Assert.False(settings.Has("level"));
        }

        // What he gives up is gone there, too.
        using (var settings = Open()) settings.DeleteAll();
        // Without the database, only the copy kept beside it could bring the two values back, so
        // DeleteAll must have emptied that as well.
        File.Delete(file);
        using (var settings = Open()) Assert.False(settings.Has("AuthToken") || settings.Has("guest"));
    }

    [Fact]
    public void What_a_folder_holds_is_known_even_if_it_takes_nothing_more()
    {
        using (var settings = Open()) settings.Set("AuthToken", "open sesame");
        File.Delete(Path.Combine(folder, "key")); // its spare is enough
        // A directory in the place of SQLite's shared-memory file keeps the database from being
        // opened in the usual way. What is already stored must be read all the same, while new
        // values last only as long as the instance.
        var obstacle = Directory.CreateDirectory(Path.Combine(folder, "settings.db-shm")); // where SQLite must write

        using (var settings = Open())
        {
            settings.Set("level", 30);
            Assert.Equal(("open sesame", 30), (settings.GetString("AuthToken"), settings.GetInt("level")));
        }
        Assert.Contains("Nothing is saved", Assert.Single(log.Lines));
        obstacle.Delete();
        using (var settings = Open()) Assert.Equal(("open sesame", false), (settings.GetString("AuthToken"), settings.Has("level")));
    }

    [Fact]
    public void Every_write_that_returned_survives_a_kill()
    {
        using var writer = Program.Start("settings", folder);
        var written = 0;
        while (written < 500) written = int.Parse(writer.StandardOutput.ReadLine()!.TrimEnd('.'));
        // Lines still in the pipe count too, as their writes had returned. The last may be cut:
        // "51" could be the start of "512.", so a line without its full stop is dropped.
        writer.Kill();
        while (writer.StandardOutput.ReadLine() is { } line && line.EndsWith('.')) written = int.Parse(line.TrimEnd('.'));

        using var settings = Open();
        Assert.All(Enumerable.Range(1, written), i => Assert.Equal(i, settings.GetInt($"value{i}")));
        Assert.Empty(log.Lines);
    }

    /// <summary>Tells each value whose write has returned; the full stop shows that the line is whole.</summary>
    internal static void WriteForEver(string folder)
    {
        using var settings = new Settings(folder, [], new Log());
        for (var i = 1; ; i++)
        {
            // The number is told only after Set has returned; the other way round, the test would
            // expect a value that was never written.
            settings.Set($"value{i}", i);
            Console.WriteLine($"{i}.");
        }
    }
}
