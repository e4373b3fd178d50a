using SkiaSharp;

namespace Strivane.Game.Tests;

// Bitmaps belong to the whole process: other tests would draw them, or push them off the shelf.
[Collection(nameof(FirstPicturesTests))]
[CollectionDefinition(nameof(FirstPicturesTests), DisableParallelization = true)]
public class FirstPicturesTests
{
    [Fact]
    public void The_next_start_takes_the_pixels_that_the_last_one_showed_and_drops_all_else()
    {
        var folder = Directory.CreateTempSubdirectory();
        var kept = folder.CreateSubdirectory("first-pictures").FullName;
        Shown(373);
        new FirstPictures(folder.FullName).Save();
        var edition = Path.GetFileName(Assert.Single(Directory.GetFiles(kept, "* 373 373 coin"))).Split(' ')[0];

        // Sizes that nobody has drawn yet: white pixels where the file is sound, so that they can be told from a coin.
        string[] sound = [$"{edition} 393 393 coin"];
        string[] unsound =
            ["older 433 433 coin", $"{edition} 473 473 coin", $"{edition} 393 393 nothing", $"{edition} 0 -3 coin", "junk"];
        foreach (var name in sound.Concat(unsound))
            File.WriteAllBytes(Path.Combine(kept, name), [.. Enumerable.Repeat((byte)255, name[0] == 'o' ? 4 * 433 * 433 : 4 * 393 * 393)]);
        var next = new FirstPictures(folder.FullName);
        next.Save();
        Assert.DoesNotContain(Directory.GetFiles(kept), file => sound.Concat(unsound).Contains(Path.GetFileName(file)));
        Assert.Equal([true, false, false], new[] { 393, 433, 473 }.Select(side => Shown(side) == SKColors.White));

        folder.Delete(recursive: true);
        File.WriteAllText(folder.FullName, "");
        next.Save(); // nowhere to write: nothing happens
        File.Delete(folder.FullName);
    }

    /// <summary>The corner of a coin that fills a window of so many pixels.</summary>
    static SKColor Shown(int side)
    {
        using var stage = new TestStage(static app => app.Root.Add(new Image { Picture = "coin" }), 1, 1);
        var png = Path.GetTempFileName();
        stage.Save(png, side);
        using var picture = SKBitmap.Decode(png);
        File.Delete(png);
        return picture.GetPixel(1, 1);
    }
}
