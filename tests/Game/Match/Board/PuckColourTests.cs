/*
 * Checks that each puck design looks light, and its black counterpart dark and not bluish, when
 * seen small. Each picture is drawn on a square stage, saved 40 pixels wide and averaged over the
 * puck's disc.
 */
using SkiaSharp;

namespace Strivane.Game.Tests;

public class PuckColourTests
{
    /// <summary>Any design may meet any other, and the banner calls them white and black: seen from afar, so they must be.</summary>
    [Fact]
    public void Every_design_is_white_and_black_at_a_glance()
    {
        using var stage = new TestStage(GameServices.Start, width: 1080, height: 1080);
        var image = stage.App.Do(() => stage.App.Root.Add(new Image { Layer = 1000 }));
        var designs = stage.App.Do(() => GameManager.Instance.dataManager.texturePuck.ToArray());
        var file = Path.Combine(Directory.CreateDirectory(stage.App.Folder).FullName, "puck.png");
        Assert.NotEmpty(designs);
        Assert.All(designs, white =>
        {
            Assert.InRange(Glance(white).Light, 175, 255);
            var black = Glance(BoardLook.BlackOf(white));
            Assert.InRange(black.Light, 0, 105);
            Assert.InRange(black.Blue, -255, 22);
        });
        Directory.Delete(stage.App.Folder, recursive: true);

        (double Light, double Blue) Glance(string picture)
        {
            stage.App.Do(() => image.Picture = picture);
            stage.Save(file, width: 40);
            using var bitmap = SKBitmap.Decode(file);
            // The index counts row by row, so at % 40 is the column and at / 40 the row. The
            // middle is 19.5, and the radius of 18 leaves out the rim, where the background would
            // mix in.
            var disc = bitmap.Pixels.Where((_, at) => double.Hypot(at % 40 - 19.5, at / 40 - 19.5) < 18).ToArray();
            var light = disc.Average(dot => 0.3 * dot.Red + 0.59 * dot.Green + 0.11 * dot.Blue);
            var blue = disc.Average(dot => dot.Blue - (dot.Red + dot.Green) / 2.0);
            return (light, blue);
        }
    }
}
