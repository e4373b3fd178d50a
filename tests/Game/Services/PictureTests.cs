/*
 * Checks how pictures are downloaded, stored and put into an Image. Start builds a stage whose Web
 * answers from memory: it notes each address in asked and returns whatever body holds at that
 * moment. The tests ask Downloader or ProfilePictureLoader for a picture, step some frames so that
 * it can arrive, then compare the image's Picture and the addresses that were asked for.
 */
using SkiaSharp;

namespace Strivane.Game.Tests;

public class PictureTests
{
    /// <summary>
    /// The count and order of these addresses tell a download from a picture that was already at
    /// hand.
    /// </summary>
    readonly List<string> asked = [];
    /// <summary>
    /// A test may exchange it between two requests. The test framework makes a new object for each
    /// test, so it begins as a sound PNG.
    /// </summary>
    byte[] body = Png();

    static byte[] Png()
    {
        using var bitmap = new SKBitmap(4, 4);
        return bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    TestStage Start() => new(GameServices.Start, parts: new AppParts
    {
        Web = new Web((request, answer) =>
        {
            asked.Add(request.Address);
            answer(new(200, body));
        }),
    });

    /// <summary>
    /// The name becomes part of a path in the download folder, so it is judged after decoding:
    /// %2E%2E is "..", %2F a slash and %5C a backslash, and all of these give null. A query and a
    /// fragment are cut off, and an address without a host has no name.
    /// </summary>
    [Theory]
    [InlineData("https://a.example/icons/news-1.png?size=3#x", "news-1.png")]
    [InlineData("https://a.example/icons/", null)]
    [InlineData("https://a.example", null)]
    [InlineData("https://a.example/a/%2E%2E", null)]
    [InlineData("https://a.example/..%2F..%2Fsettings.db", null)]
    [InlineData("https://a.example/..%5Csettings.db", null)]
    [InlineData("news.png", null)]
    public void Only_plain_file_names_are_kept(string url, string? name) => Assert.Equal(name, Downloader.GetFileName(url));

    [Fact]
    public void An_icon_is_fetched_once_and_a_damaged_file_counts_as_absent()
    {
        using var stage = Start();
        Image Show()
        {
            var image = new Image();
            stage.App.Do(() => Downloader.DownloadIcon("https://a.example/icon.png", image));
            stage.Step(5);
            return image;
        }

        body = [1, 2, 3];
        Assert.Null(Show().Picture);
        body = Png();
        Assert.NotNull(Show().Picture);
        Assert.NotNull(Show().Picture);
        // The three bytes that are no picture cost one request and weren't kept, so the sound
        // picture cost a second. The third Show was served without the Web.
        Assert.Equal(2, asked.Count);

        var path = stage.App.Do(() => Constant.INBOX_PATH + "icon.png");
        // The stored file is spoiled behind the downloader's back. The next Show has to notice
        // that and ask a third time, not show nothing.
        File.WriteAllText(path, "damaged");
        Assert.NotNull(Show().Picture);
        Assert.Equal(3, asked.Count);
    }

    [Fact]
    public void The_oldest_downloads_make_room_for_new_ones()
    {
        using var stage = Start();
        var folder = stage.App.Do(() => Constant.INBOX_PATH);
        // Nine files of 8 MiB make 72 MiB; the test expects the newest eight, 64 MiB, to stay.
        var large = new byte[8 << 20];
        for (var i = 0; i < 9; i++)
        {
            stage.App.Do(() => Downloader.SaveImage($"{folder}{i}.png", large));
            // File 0 is dated ten hours back and file 8 two hours, so the order of age doesn't
            // hang on how fast they were written.
            File.SetLastWriteTimeUtc($"{folder}{i}.png", DateTime.UtcNow.AddHours(i - 10));
        }
        Assert.Equal(Enumerable.Range(1, 8).Select(i => $"{i}.png"), Directory.GetFiles(folder).Select(Path.GetFileName).Order());
        Directory.Delete(folder, true);
    }

    [Fact]
    public void Players_pictures_come_from_where_their_login_has_them()
    {
        using var stage = Start();
        var image = new Image();
        Picture? Show(string id, LoginType login, bool fresh = false)
        {
            stage.App.Do(() => ProfilePictureLoader.SetupProfilePicture(id, image, 64, login, fresh));
            stage.Step(3);
            return image.Picture;
        }

        var first = Show("0", LoginType.None);
        // A negative, an empty and an unreadable id all fall back to avatar 0, whatever the login,
        // and none of them may cause a request.
        Assert.Same(first, Show("-3", LoginType.Facebook));
        Assert.Same(first, Show("", LoginType.Google));
        Assert.NotSame(first, Show("3", LoginType.None));
        Assert.Same(first, Show("someone", LoginType.Apple));
        Assert.Empty(asked);

        var photo = Show("https://b.example/me", LoginType.Google);
        Assert.Same(photo, Show("https://b.example/me", LoginType.Google));
        Assert.NotSame(photo, Show("https://b.example/me", LoginType.Google, fresh: true));
        Show("https://b.example/you", LoginType.Facebook);
        // Google's address is used as it stands, while Facebook's gets "/picture" added. The first
        // address appears twice because only the call with fresh asked for it again.
        Assert.Equal(["https://b.example/me", "https://b.example/me", "https://b.example/you/picture"], asked);
    }

    [Fact]
    public void An_avatar_that_comes_by_download_appears_where_it_was_wanted()
    {
        using var stage = Start();
        stage.App.Do(() =>
        {
            var image = new Image();
            var data = GameManager.Instance.dataManager;
            // The id is one past the last avatar, so avatar 0 fills the gap. SetSprite then adds
            // the missing one, and raising ABDownloaded makes the image take it.
            ProfilePictureLoader.SetupProfilePicture($"{data.spriteAvatar.Count}", image, 64, LoginType.GuestLogin);
            Assert.Same((Picture)data.GetSpriteAvatar(0), image.Picture);
            data.SetSprite("coin", EquipmentItemType.AVATAR);
            ABHandler.Instance.ABDownloaded.Raise(ABTAG.AVATAR);
            Assert.Same((Picture)"coin", image.Picture);
        });
    }

    [Fact]
    public void A_late_picture_doesnt_replace_the_one_wanted_since()
    {
        using var stage = Start();
        var image = new Image();
        stage.App.Do(() =>
        {
            // Both wishes fall into one App.Do, so the second is made before any frame can bring
            // the first picture.
            ProfilePictureLoader.SetupProfilePicture("https://b.example/me", image, 64, LoginType.Google);
            ProfilePictureLoader.SetupProfilePicture("2", image, 64, LoginType.None);
        });
        var avatar = image.Picture;
        stage.Step(3);
        // The download did take place; without this check the test would also pass if nothing had
        // ever arrived late.
        Assert.Single(asked);
        Assert.Same(avatar, image.Picture);
    }
}
