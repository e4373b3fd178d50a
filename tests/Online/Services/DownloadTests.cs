/*
 * Checks how pictures named by keys are fetched, verified, kept on disk and put in place of the
 * built-in ones. The tests steer the handler through what the server answers and through
 * `abConfig`, which names the wanted pictures. They then read the status of a category, the sprite
 * names in the data manager and the number of requests the world has seen. A picture that can't be
 * had must leave the built-in one showing.
 */
using System.Security.Cryptography;
using System.Text;

namespace Strivane.Game.Tests;

/// <summary>Pictures that come from the server by their keys.</summary>
public class DownloadTests
{
    const string Files = "/content/*", Catalogue = "/content";

    [Fact]
    public void The_last_emojis_come_from_the_server_once_and_a_damaged_copy_comes_again()
    {
        using var world = new World();
        List<(ABStatus Status, float Share)> reports = [];
        // The listener is added while the game starts, or the first report, REQUEST at 0, would be
        // missed.
        var ann = world.SignIn("Annika", app => ABHandler.Instance.ABProgress.Add(app.Root, (status, tag, share) =>
        {
            if (tag == ABTAG.EMOJI) reports.Add((status, share));
        }));
        UntilReady(ann);
        Assert.Equal(((ABStatus.REQUEST, 0f), (ABStatus.FETCH, 1f)), (reports[0], reports[^1]));
        // The built-in emojis have ids 0 to 15; the eight from the server fill 16 to 23, each
        // under its own id.
        Assert.Equal(Enumerable.Range(16, 8).Select(id => $"emoji_{id}"), Data(ann).spriteEmoji.Skip(16));
        Assert.Equal(400, ann.Do(() => Picture.Get(Data(ann).GetPrefabEmoji(23)).Width));
        // A category for which the server has nothing ends as NO_DATA and keeps its eight built-in
        // entries.
        Assert.Equal((ABStatus.NO_DATA, 8), (Category(ann, ABTAG.TRAIL).Status, Data(ann).spriteTrail.Count));

        File.WriteAllText(Path.Combine(ann.App.Folder, "Content", "emoji_20"), "half");
        ann.Restart();
        UntilReady(ann);
        // The sound copy of emoji_19 is used again after the restart, while the spoilt emoji_20 is
        // fetched a second time.
        Assert.Equal((1, 2), (Fetched(world, "emoji_19"), Fetched(world, "emoji_20")));
    }

    [Theory]
    [InlineData("cut off")]
    [InlineData("too large")]
    [InlineData("no picture")]
    [InlineData("a path")]
    [InlineData("unknown")]
    public void A_bad_download_is_dropped_and_tried_three_times_while_the_built_in_picture_shows(string fault)
    {
        using var world = new World(out var ann);
        var key = fault == "a path" ? "../banner" : "banner";
        var body = fault == "too large" ? new string('x', ContentStore.Largest + 1) : "RIFF";
        // For "cut off" the hash belongs to a longer text, so the four bytes that arrive don't
        // match it. In the other cases it fits the body, so that the fault under test alone can
        // cause the refusal.
        var hash = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(fault == "cut off" ? body + " and the rest" : body)));
        var told = new List<ABStatus>();
        world.Switches.Drop("/json/get/SV/*", times: 9);
        ann.Restart(app => ABHandler.Instance.ABProgress.Add(app.Root, (status, _, _) => told.Add(status)));
        ann.Do(() =>
        {
            Data(ann).appJSONData.abConfig = new() { banner_whatsNew = key };
            ABHandler.Instance.DownloadAB();
        });
        // An "unknown" key is asked for without being put into the catalogue.
        if (fault != "unknown")
            world.Switches.Answer(Catalogue, 200, $$"""{"d":[{"key":"{{key}}","size":4,"hash":"{{hash}}"}]}""", times: 9);
        world.Switches.Answer(Files, 200, body, times: 9);
        ann.Wait(3);
        // Asks once more after the failures; the three counted below include whatever this call
        // does.
        ann.Do(Handler(ann).DownloadAB);
        ann.Wait(1);

        var banner = Category(ann, ABTAG.WHATSNEW);
        Assert.Equal((ABStatus.NONE, 3, 3), (banner.Status, banner.RetryCount, told.Count(status => status == ABStatus.FAILED)));
        // A key that is a path or isn't in the catalogue is refused before any file is requested;
        // the others are fetched three times.
        Assert.Equal((fault is "a path" or "unknown" ? 0 : 3, "update"), (Fetched(world, "banner"), Data(ann).spriteWhatNew));
        // The whole app folder is searched, because "../banner" would land outside the folder of
        // the pictures.
        Assert.Empty(Directory.EnumerateFiles(ann.App.Folder, "banner", SearchOption.AllDirectories));
    }

    [Fact]
    public void A_second_attempt_fetches_what_is_missing_and_each_picture_lands_at_its_id()
    {
        using var world = new World();
        world.Switches.Answer("/json/get/SV/*", 500, times: 9);
        // The first file request gets an error page, which makes the second attempt necessary.
        world.Switches.Answer(Files, 502, "<!DOCTYPE html>");
        var ann = world.SignIn("Annika", _ =>
        {
            // Out of order, with 21 twice and with 3, which is built in: only 18 and 21 have to be
            // fetched.
            GameManager.Instance.dataManager.appJSONData.abConfig = new() { emoji = [21, 3, 18, 21] };
            ABHandler.Instance.DownloadAB();
            Assert.Equal("emoji-thumbs-up", GameManager.Instance.dataManager.GetSpriteEmoji(18));
        });
        UntilReady(ann);
        // Three requests for two pictures: the one that failed is repeated, the one that came is
        // not.
        Assert.Equal((1, 3), (Category(ann, ABTAG.EMOJI).RetryCount, Fetched(world, "emoji_18") + Fetched(world, "emoji_21")));
        Assert.Equal(["emoji-thumbs-up", "emoji_18", "emoji_21"], ((int[])[17, 18, 21]).Select(Data(ann).GetSpriteEmoji));

        // A single picture by its key; one that there isn't leaves all as it is.
        foreach (var (key, comes) in new[] { ("emoji_23", true), ("emoji_99", false) })
        {
            var image = new Image();
            // Starts switched off, so finding it on for emoji_99 shows that loading began and
            // never finished.
            var loading = new Node { Active = false };
            ann.Do(() => ann.App.Root.Run(Handler(ann).SetABSpriteWithLoading(key, image, loading)));
            ann.Wait(1);
            Assert.Equal((comes, !comes), (image.Picture != null, loading.Active));
        }
    }

    static void UntilReady(TestGame game) => game.Until(() => Category(game, ABTAG.EMOJI).Status == ABStatus.READY);
    static ContentCategory Category(TestGame game, ABTAG tag) => Handler(game)[tag];
    static ABHandler Handler(TestGame game) => game.App.Get<ABHandler>();
    static DataManager Data(TestGame game) => game.App.Get<GameManager>().dataManager;
    /// <summary>
    /// The slash makes the key match the whole last part of the path and not just its ending.
    /// </summary>
    static int Fetched(World world, string key) => world.Requests.Count(request => request.Path.EndsWith('/' + key));
}
