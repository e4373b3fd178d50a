/*
 * Checks what the renderer leaves in its pixels and which parts it paints again. A test builds
 * nodes under the root, calls the helper Draw, which steps the stage and then paints, and reads
 * single points with At or the whole picture with Pixels. Nodes are placed in stage units, ten to
 * a pixel on the surface of 108 by 192, whereas the rectangles that Draw returns are in pixels.
 * Bitmaps may still settle after the first frame, so some tests go on drawing until no rectangle
 * comes back. The small nodes nested here paint outside their box, count their draws or mix
 * pictures, to bring about cases that plain boxes can't.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Strivane.Stage.Tests;

/// <summary>
/// xUnit makes a new instance for each test and each row of a theory, so a test may resize the
/// stage or leave nodes on it without touching the next one.
/// </summary>
public sealed class RendererTests : IDisposable
{
    readonly TestStage stage = new(width: 108, height: 192);
    readonly Renderer renderer;

    public RendererTests() => renderer = new(stage.App, 108, 192);

    public void Dispose()
    {
        // The renderer goes first, because it was built on the App that belongs to the stage.
        renderer.Dispose();
        stage.Dispose();
    }

    [Fact]
    public void Only_what_changed_is_painted_and_the_rest_stays()
    {
        var back = stage.App.Root.Add(new Box { Fill = SKColors.Blue });
        var box = stage.App.Root.Add(new Box { Fill = SKColors.Red, Place = Place.Box(100, 100, 200, 200) });
        var other = stage.App.Root.Add(new Box { Fill = SKColors.Green, Place = Place.Box(700, 1500, 100, 100) });
        Draw();
        Assert.Equal((SKColors.Red, SKColors.Blue, SKColors.Green), (At(200, 200), At(500, 500), At(750, 1550)));
        // Setting the value that is already there is no change, so the frame after it has nothing
        // to paint.
        box.Fill = SKColors.Red;
        Assert.Empty(Draw());

        box.X += 300;
        var parts = Draw();
        Assert.Equal((SKColors.Blue, SKColors.Red), (At(200, 200), At(500, 200)));
        // The green box lies at (750, 1550) in stage units, which is pixel (75, 155). It has
        // nothing to do with the move, so no painted part may touch it.
        Assert.DoesNotContain(parts, part => part.Contains(75, 155));

        box.Active = false;
        Draw();
        Assert.Equal(SKColors.Blue, At(500, 200));

        // The colour changes and the box goes within one frame, so yellow isn't painted now. It
        // has to turn up at the end, when nothing covers the box any more.
        other.Fill = SKColors.Yellow;
        other.Active = false;
        Draw();
        other.Active = true;
        // Index is the place among the siblings: with 2, the blue one comes last of the three and
        // covers the others.
        back.Index = 2;
        Draw();
        Assert.Equal(SKColors.Blue, At(750, 1550));

        back.Destroy();
        Draw();
        Assert.Equal((SKColors.Black, SKColors.Yellow), (At(500, 500), At(750, 1550)));
    }

    [Fact]
    public void Children_follow_their_parent_and_its_clip()
    {
        var parent = stage.App.Root.Add(new Node { Place = Place.Box(100, 100, 400, 400), Clips = true });
        parent.Add(new Box { Fill = SKColors.Red, Place = Place.Box(200, 200, 400, 400) });
        Draw();
        // The child begins at 100 + 200 = 300 and would reach to 700, but the parent ends at 500.
        // So 450 is red, and 550 is cut off.
        Assert.Equal((SKColors.Red, SKColors.Black), (At(450, 450), At(550, 550)));

        parent.Clips = false;
        parent.Alpha = 0.5f;
        Draw();
        // Half of 255 over black is 127.5, and the range leaves room for rounding. The point lies
        // outside the parent, so it also shows that the clip is gone.
        Assert.InRange(At(550, 550).Red, 126, 129);

        parent.Alpha = 1;
        parent.Scale = 0.5f;
        Draw();
        Assert.Equal((SKColors.Red, SKColors.Black), (At(390, 390), At(450, 250)));
    }

    [Fact]
    public void What_reaches_elsewhere_leaves_nothing_behind()
    {
        var pointer = stage.App.Root.Add(new Far { Place = Place.Box(0, 0, 10, 10) });
        Draw();
        Assert.Equal(SKColors.Red, At(150, 50));
        // At is a plain field, so writing it announces nothing. The empty node added next is the
        // only change made to the tree, and still the old place must be cleared and the new one
        // painted.
        pointer.At = 800;       // it follows something else, which changes by itself
        stage.App.Root.Add(new Node());
        Draw();
        Assert.Equal((SKColors.Black, SKColors.Red), (At(150, 50), At(850, 50)));
    }

    [Fact]
    public void A_list_fades_at_its_end_as_soon_as_more_follows()
    {
        var list = stage.App.Root.Add(new ScrollView { Place = Place.Box(100, 100, 400, 400), Fades = true });
        list.Content.Add(new Box { Fill = SKColors.Red, Place = Place.At(0, 0, 400, 400) });
        Draw();
        // One box of 400 just fills the list, so nothing follows and the end stays solid.
        Assert.Equal(SKColors.Red, At(300, 490));
        list.Content.Add(new Box { Fill = SKColors.Red, Place = Place.At(0, 0, 400, 400) });
        Draw();
        // The second box makes the content twice as high as the list. The point is 10 units above
        // the lower edge at 500, deep in the fade but not quite at its end.
        Assert.InRange(At(300, 490).Red, 1, 100);
    }

    [Fact]
    public void A_row_that_fades_in_a_list_that_fades_keeps_both()
    {
        var list = stage.App.Root.Add(new ScrollView { Place = Place.Box(100, 100, 400, 400), Fades = true });
        // Two rows of 250 are more than the 400 of the list, and 800 is more than the 400 of a
        // row. So the list fades at its lower end and both rows at their right.
        for (var i = 0; i < 2; i++)
            list.Content.Add(new ScrollView(sideways: true) { Place = Place.At(0, 0, 400, 250), Fades = true })
                .Content.Add(new Box { Fill = SKColors.Red, Place = Place.At(0, 0, 800, 250) });
        Draw();
        Assert.Equal((SKColors.Red, SKColors.Red), (At(200, 200), At(200, 370)));
        // The first two points are at the right end of each row, the third at the lower end of the
        // list. If one fade replaced the other, one of these would be solid red or black.
        Assert.All([At(490, 200), At(490, 370), At(200, 490)], faded => Assert.InRange(faded.Red, 1, 100));
    }

    [Fact]
    public void Many_changes_leave_the_same_picture_as_a_fresh_one()
    {
        // The fixed seed gives the same sequence in each run, so a failure can be repeated.
        var random = new Random(5);
        var fill = Fill.Down(SKColors.Orange, SKColors.Purple);
        var shadow = new Shadow(3, 12, 14, SKColors.White);
        var boxes = new Box[40];
        for (var i = 0; i < boxes.Length; i++)
            boxes[i] = stage.App.Root.Add(new Box { Fill = fill, Radius = 20, Shadow = shadow, Place = Somewhere() });
        for (var round = 0; round < 60; round++)
        {
            var box = boxes[random.Next(boxes.Length)];
            switch (round % 6)
            {
                case 0: box.Place = Somewhere(); break;
                case 1: box.Index = random.Next(boxes.Length); break;
                case 2: box.Active = !box.Active; break;
                case 3: box.Rotation = random.Next(360); break;
                case 4: box.Alpha = random.NextSingle(); break;
                // Only the first box ever takes others in, and it goes to the root itself. So no
                // box can end up inside itself.
                case 5: box.MoveTo(boxes[0] == box ? stage.App.Root : boxes[0]); break;
            }
            var parts = Draw();
            // Parts that overlap would paint the same pixels twice, which shows wherever something
            // is translucent.
            Assert.DoesNotContain(parts, part => parts.Any(other => other != part && other.IntersectsWith(part)));
        }
        Draw();
        using var fresh = new Renderer(stage.App, 108, 192);
        // The new renderer has no earlier picture to build on. It gets a few frames so that its
        // bitmaps come to rest before the two are compared.
        for (var i = 0; i < 3; i++) fresh.Draw();
        // Compares byte by byte, so each colour channel may differ by 2 at most.
        Assert.InRange(Pixels(fresh).Zip(Pixels(renderer), static (one, other) => Math.Abs(one - other)).Max(), 0, 2);

        // The left edge goes up to 999 and the width up to 439, so boxes may stick out of the
        // stage, and those moved into the first box are placed relative to it.
        Place Somewhere() => Place.Box(random.Next(1000), random.Next(1800), 40 + random.Next(400), 40 + random.Next(400));
    }

    [Fact]
    public void A_picture_is_drawn_sharp_at_rest_whatever_its_size()
    {
        using var photo = new SKBitmap(64, 64);
        photo.Erase(SKColors.Lime);
        var picture = Picture.Read(photo.Encode(SKEncodedImageFormat.Png, 100).ToArray());
        var image = stage.App.Root.Add(new Image { Picture = picture, Place = Place.Box(100, 100, 300, 300) });
        Draw();
        Assert.Equal((SKColors.Lime, SKColors.Black), (At(110, 110), At(410, 410)));

        image.Scale = 2;
        // After a change of size the picture may be drawn again in later frames. An empty result
        // means that it has come to rest.
        while (Draw().Count > 0) { }
        // Scaling goes out from the middle: 300 units around 250 become 600, from -50 to 550. So
        // 500 is inside and 560 outside.
        Assert.Equal((SKColors.Lime, SKColors.Black), (At(500, 500), At(560, 560)));

        image.Tint = SKColors.Red.WithAlpha(128);
        image.Amount = 0.5f;
        Draw();
        // Both points are within the enlarged image but above its middle at 250, in the half that
        // an Amount of 0.5 leaves out.
        Assert.Equal((SKColors.Black, SKColors.Black), (At(110, 110), At(400, 110)));
        // Bytes that are no picture give null and don't throw.
        Assert.Null(Picture.Read([1, 2, 3]));
    }

    [Theory]
    [InlineData(SKEncodedImageFormat.Png)]
    [InlineData(SKEncodedImageFormat.Jpeg)]
    [InlineData(SKEncodedImageFormat.Webp)]
    public void A_file_with_more_pixels_than_can_be_shown_is_shown_in_fewer_and_one_that_breaks_off_not_at_all(SKEncodedImageFormat format)
    {
        using var photo = new SKBitmap(4000, 2000);
        photo.Erase(SKColors.Lime);
        var file = photo.Encode(format, 100).ToArray();
        var picture = Picture.Read(file)!;
        // The 4000 pixels of width have to be reduced, but not below what is still useful, and the
        // sides must keep their ratio of 2 to 1.
        Assert.InRange(picture.Width, 1000, 2048);
        Assert.Equal(2, picture.Width / picture.Height, 0.01);
        stage.App.Root.Add(new Image { Picture = picture, Place = Place.Box(100, 100, 400, 200) });
        Draw();
        // A range and not an exact colour, because JPEG and WebP may shift it a little. The point
        // is just inside the lower right corner at (500, 300), so the reduced picture must still
        // fill its whole place.
        Assert.InRange(At(490, 290).Green, 250, 255);
        Assert.Equal(SKColors.Black, At(510, 290));
        // Half a file still has a valid beginning, so reading the header alone isn't enough to
        // accept it.
        Assert.Null(Picture.Read(file[..(file.Length / 2)]));
    }

    [Fact]
    public void A_picture_that_nobody_has_any_more_isnt_kept_for_its_bitmaps()
    {
        var picture = ShowOnce();
        // This frame lets the renderer take in that the image has no picture any more, before the
        // collector looks for what still holds it.
        Draw();
        GC.Collect();
        Assert.False(picture.IsAlive);

        // A function of its own, so that no local variable of the test keeps the picture alive.
        // Only the weak reference gets out.
        WeakReference ShowOnce()
        {
            using var surface = SKSurface.Create(new SKImageInfo(8, 8));
            surface.Canvas.Clear(SKColors.Red);
            var image = stage.App.Root.Add(new Image { Picture = new Picture(surface.Snapshot()), Place = Place.Box(100, 100, 200, 200) });
            Draw();
            Assert.Equal(SKColors.Red, At(200, 200));
            var shown = new WeakReference(image.Picture);
            image.Picture = null;
            return shown;
        }
    }

    [Fact]
    public void A_window_forgets_the_bitmaps_that_it_showed_longest_ago_but_never_what_it_shows()
    {
        renderer.Resize(540, 960);
        using var surface = SKSurface.Create(new SKImageInfo(9, 16));
        // Nothing is painted on the surface, so the pictures are transparent and none hides those
        // below. Having no place of their own, they all fill the stage and are all shown at once.
        var images = Enumerable.Range(0, 24).Select(_ => stage.App.Root.Add(new Image { Picture = new(surface.Snapshot()) })).ToArray();
        Draw();
        renderer.Tidy();
        Assert.All(images, static image => Assert.Single(image.Picture!.KeptSizes)); // more than there is room for

        // From here on the 24 pictures are no longer shown and may be dropped, while each round
        // shows one new picture and tidies up. The first must have lost its bitmap by the end, and
        // the one on show must have kept its own.
        foreach (var image in images) image.Active = false;
        var next = stage.App.Root.Add(new Image());
        for (var i = 0; i < 12; i++)
        {
            next.Picture = new(surface.Snapshot());
            Draw();
            renderer.Tidy();
        }
        Assert.Empty(images[0].Picture!.KeptSizes);
        Assert.Single(next.Picture!.KeptSizes);
    }

    [Fact]
    public void What_moves_into_an_enlarged_place_is_drawn_once_in_the_size_in_which_it_will_rest()
    {
        using var surface = SKSurface.Create(new SKImageInfo(8, 8));
        var closeup = stage.App.Root.Add(new Node("Closeup") { Zoom = 1.2f });
        var image = closeup.Add(new Image { Scale = 0.8f, Place = Place.At(0, 0, 500, 500) });
        Draw();
        image.Picture = new(surface.Snapshot());
        foreach (var scale in new[] { 0.9f, 1, 1 })
        {
            image.Scale = scale;
            Draw();
        }
        // At rest the image measures 500 × 1.2 = 600 units, which is 60 pixels. On the way, at a
        // scale of 0.9, it would be 54, and no bitmap of that size may be left.
        Assert.Equal(new(60, 60), Assert.Single(image.Picture.KeptSizes));
    }

    [Fact]
    public void Nothing_is_drawn_outside_of_a_nodes_reach()
    {
        var sprawling = stage.App.Root.Add(new Sprawling { Place = Place.Box(300, 300, 200, 200) });
        Draw();
        // The node spans 300 to 500, but paints up to 700. The point at 600 would be red if the
        // painting weren't cut at the node's reach.
        Assert.Equal((SKColors.Red, SKColors.Black), (At(400, 400), At(600, 400)));
        sprawling.X += 400;
        Draw();
        Assert.Equal((SKColors.Black, SKColors.Red), (At(400, 400), At(800, 400)));
    }

    /// <summary>
    /// The width and height are those of the window in pixels. In the last row, a picture of 9 to
    /// 16 that covers a width of 2600 has to be about 4622 high.
    /// </summary>
    [Theory]
    [InlineData(1367, 769, Fit.Mirrored)]
    [InlineData(3840, 2160, Fit.Mirrored)]
    [InlineData(333, 801, Fit.Mirrored)]
    [InlineData(2600, 400, Fit.Cover)] // higher than any bitmap
    public void A_background_fills_every_window_without_a_seam(int width, int height, Fit fit)
    {
        using var photo = new SKBitmap(9, 16);
        // Red rises by 10 from column to column, from 100 to 180, and is the same in all rows. A
        // gap would show as 0, and a copy set beside it unmirrored as a jump from 180 to 100.
        for (var i = 0; i < 9 * 16; i++) photo.SetPixel(i % 9, i / 9, new((byte)(100 + 10 * (i % 9)), 0, 0));
        // The stage takes the proportions and the renderer the pixels. Both have to be set, or the
        // two wouldn't match.
        stage.App.Resize(width / (float)height);
        renderer.Resize(width, height);
        stage.App.Root.Add(new Image { Picture = new(SKImage.FromBitmap(photo)), Fit = fit });
        Draw();
        var pixels = Pixels(renderer);
        foreach (var y in new[] { 1, height - 2 })
        {
            // A pixel is stored as blue, green, red and alpha, so red is at offset 2.
            var reds = Enumerable.Range(0, width).Select(x => (int)pixels[y * renderer.RowBytes + 4 * x + 2]).ToArray();
            Assert.InRange(reds.Min(), 100, 180);
            // At least one step of 1 proves that the gradient is there at all, and none above 2
            // that it has no seam.
            Assert.InRange(reds.Zip(reds[1..], (a, b) => Math.Abs(a - b)).Max(), 1, 2);
        }
    }

    [Fact]
    public void What_a_background_hides_isnt_drawn()
    {
        var hidden = stage.App.Root.Add(new Counted());
        var background = stage.App.Root.Add(Background(SKColors.Blue));
        Draw();
        var drawn = hidden.Drawn; // in the first frame, for the picture wasn't known yet
        // Asking for a redraw of what is fully covered must neither call its Draw nor, once the
        // background has settled, paint any part.
        hidden.Redraw();
        Draw();
        hidden.Redraw();
        Assert.Empty(Draw());
        Assert.Equal(drawn, hidden.Drawn);

        background.Alpha = 0.5f;
        Draw();
        // As soon as the background lets something through, the node below is drawn again, and
        // just once for the frame.
        Assert.Equal(drawn + 1, hidden.Drawn);
        background.Alpha = 1;
        Draw();
        // What was skipped while hidden must now appear, though the node itself hasn't changed.
        background.Destroy();
        Draw();
        Assert.Equal(SKColors.Red, At(500, 500));
    }

    /// <summary>Blue lies over red: whatever lets red through, the two make up each pixel.</summary>
    [Fact]
    public void Through_every_gap_in_a_background_one_sees_what_lies_below()
    {
        Dictionary<string, Func<Image, Node>> gaps = new()
        {
            ["none"] = static background => background,
            ["it fades"] = static background => With(background, static node => node.Alpha = 0.5f),
            ["its parent fades"] = static background => Inside(new() { Alpha = 0.5f }, background),
            ["it slides"] = static background => With(background, static node => node.X = 303),
            ["it stands between two pixels"] = static background => With(background, static node => node.Y = 4),
            ["it shrinks"] = static background => With(background, static node => node.Scale = 0.9f),
            ["it turns"] = static background => With(background, static node => node.Rotation = 30),
            ["its corners are round"] = static background => With(background, static node => node.Radius = 200),
            ["it is uncovered"] = static background => With(background, static node => node.Amount = 0.5f),
            ["it is tinted"] = static background => With(background, static node => node.Tint = SKColors.White.WithAlpha(99)),
            ["it is cut off"] = static background => Inside(new() { Clips = true, Place = Place.Box(55, 300, 600, 600) }, background),
            ["it fades at the edges"] = static background => Inside(new Fading { Clips = true }, background),
            ["its picture has a hole"] = static background =>
                With(background, static node => node.Picture = Plain(SKColors.Blue, hole: true)),
        };
        // Stays below for the whole test, while the backgrounds are added above it and destroyed
        // one by one.
        stage.App.Root.Add(new Box { Fill = SKColors.Red });
        foreach (var (width, height) in new[] { (108, 192), (333, 201) })
        {
            stage.App.Resize(width / (float)height);
            renderer.Resize(width, height);
            foreach (var (gap, make) in gaps)
            {
                var shown = stage.App.Root.Add(make(Background(SKColors.Blue)));
                // Several frames, because the first one doesn't know yet whether the picture is
                // opaque and the later ones may leave out what it hides.
                for (var frame = 0; frame < 4; frame++)
                {
                    // Has everything painted again, so that a gap can't be covered up by pixels
                    // left from the frame before.
                    renderer.Redraw();
                    Draw();
                    var pixels = Pixels(renderer);
                    // Adds blue at offset 0 and red at offset 2. At half alpha that is about 127 +
                    // 128, and a pixel that neither colour has fully reached falls below 250.
                    var least = Enumerable.Range(0, pixels.Length / 4).Min(pixel => pixels[4 * pixel] + pixels[4 * pixel + 2]);
                    Assert.True(least > 250, $"Something is missing in frame {frame} when {gap}");
                }
                shown.Destroy();
            }
        }

        // Changes the background itself and returns it, whereas Inside returns the parent, as that
        // is the node to add to the root.
        static Node With(Image background, Action<Image> change)
        {
            change(background);
            return background;
        }

        static Node Inside(Node parent, Node background)
        {
            parent.Add(background);
            return parent;
        }
    }

    [Fact]
    public void A_glow_looks_on_its_way_as_it_does_at_rest()
    {
        renderer.Resize(1080, 1920);
        stage.App.Root.Add(new Box { Fill = Fill.Glow((0, SKColors.Orange), (0.4f, SKColors.Purple), (1, SKColors.Empty)) });
        Draw();
        // Pixels returns a copy, so the first frame is still there for comparison after the later
        // draws.
        var first = Pixels(renderer);
        while (Draw().Count > 0) { }
        Assert.Contains(first, static value => value > 200);
        Assert.InRange(first.Zip(Pixels(renderer), static (one, other) => Math.Abs(one - other)).Max(), 0, 3);
    }

    [Fact]
    public void A_ring_has_nothing_in_its_middle()
    {
        stage.App.Root.Add(new Image { Picture = Plain(SKColors.Lime), Radius = 250, Hole = 100, Place = Place.Box(100, 100, 500, 500) });
        Draw();
        // The image spans 100 to 600, so a radius of 250 makes it a circle around (350, 350). The
        // points are 0, 170 and about 325 units from its middle: in the hole, on the ring and
        // outside.
        Assert.Equal((SKColors.Black, SKColors.Lime, SKColors.Black), (At(350, 350), At(350, 180), At(120, 120)));
        // These two are 80 and 120 units from the middle, on either side of the hole's radius of
        // 100.
        Assert.Equal((SKColors.Black, SKColors.Lime), (At(350, 270), At(350, 230)));
    }

    [Fact]
    public void A_picture_gives_way_to_itself_turned()
    {
        using var surface = SKSurface.Create(new SKImageInfo(40, 40));
        surface.Canvas.Clear(SKColors.Blue);
        surface.Canvas.DrawRect(0, 0, 40, 20, new() { Color = SKColors.Red });
        var turning = stage.App.Root.Add(new Turning(new(surface.Snapshot())) { Place = Place.Box(100, 100, 400, 400) });
        Draw();
        Assert.Equal((SKColors.Red, SKColors.Red, SKColors.Blue), (At(200, 200), At(400, 200), At(400, 400)));
        turning.Share = 1;
        Draw();
        // The picture's red upper half has become the right one, so a full Share shows it turned
        // clockwise by a quarter.
        Assert.Equal((SKColors.Blue, SKColors.Red, SKColors.Red), (At(200, 200), At(400, 200), At(400, 400)));
        turning.Share = 0.5f;
        // Half mixed, the upper right is red in both pictures, the lower left blue in both, and
        // the other corners are half of each. The rotation by -90 then takes each corner clockwise
        // to the next: red to the lower right, blue to the upper left and a mixed one to the upper
        // right.
        turning.Rotation = -90;
        Draw();
        Assert.Equal((SKColors.Red, SKColors.Blue), (At(400, 400), At(200, 200)));
        Assert.InRange(At(400, 200).Blue, 126, 129);
    }

    static Image Background(SKColor color) => new() { Picture = Plain(color), Fit = Fit.Mirrored };

    static Picture Plain(SKColor color, bool hole = false)
    {
        using var surface = SKSurface.Create(new SKImageInfo(9, 16));
        surface.Canvas.Clear(color);
        // SKRect takes left, top, right and bottom, so the hole is two pixels wide and two high.
        // The clip is what keeps the second Clear from emptying the whole picture.
        if (hole) surface.Canvas.ClipRect(new(4, 4, 6, 6));
        if (hole) surface.Canvas.Clear();
        return new(surface.Snapshot());
    }

    /// <summary>By one quarter.</summary>
    sealed class Turning(Picture picture) : Node
    {
        /// <summary>
        /// Handed over by reference, so that the painter can leave a bitmap here and find it again
        /// at the next draw.
        /// </summary>
        SKBitmap? mixture;

        /// <summary>
        /// Goes through Change, so that a new share alone is enough to have the node painted again.
        /// </summary>
        public float Share { get; set => Change(ref field, value); }

        protected override void Draw(Painter painter) => painter.Mixed(picture, new(0, 0, Width, Height), 1, Share, ref mixture);
    }

    sealed class Counted : Node
    {
        public int Drawn { get; private set; }

        protected override void Draw(Painter painter)
        {
            Drawn++;
            painter.Box(new(0, 0, Width, Height), 0, SKColors.Red);
        }
    }

    sealed class Fading : Node
    {
        protected override EdgeFade Fade => new(300, 300, 300, 300);
    }

    sealed class Sprawling : Node
    {
        /// <summary>
        /// Right and bottom are 400, not the width and height, so this sticks out by 200 on all
        /// sides of a node that is 200 by 200.
        /// </summary>
        protected override void Draw(Painter painter) => painter.Box(new(-200, -200, 400, 400), 0, SKColors.Red);
    }

    /// <summary>
    /// Time has to move on before painting, so that the frame shows what the test has just changed.
    /// An empty list means that nothing had to be painted.
    /// </summary>
    IReadOnlyList<SKRectI> Draw()
    {
        stage.Step();
        return renderer.Draw();
    }

    /// <summary>
    /// Turns stage units into a pixel by dividing by 10, so it only fits the surface of 108 by 192
    /// and not one that was resized. The four bytes, read as a little-endian number, are just what
    /// SKColor takes.
    /// </summary>
    SKColor At(int x, int y) => new(BitConverter.ToUInt32(Pixels(renderer), y / 10 * renderer.RowBytes + x / 10 * 4));

    static byte[] Pixels(Renderer renderer)
    {
        // Rows are counted by RowBytes, so callers must use it too when they look for a line.
        var pixels = new byte[renderer.RowBytes * renderer.Height];
        Marshal.Copy(renderer.Pixels, pixels, 0, pixels.Length);
        return pixels;
    }

    sealed class Far : Node
    {
        public float At = 100;

        /// <summary>
        /// Follows At and lies outside the node's own 10 by 10 box. The renderer has to ask for it
        /// anew to notice that it moved.
        /// </summary>
        protected override SKRect Reach => SKRect.Create(At, 0, 100, 100);
        protected override void Draw(Painter painter) => painter.Box(Reach, 0, SKColors.Red);
    }
}
