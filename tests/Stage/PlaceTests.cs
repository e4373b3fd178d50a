/*
 * Checks where nodes stand: how a Place becomes a position and a size, how positions pass through
 * rotated and scaled parents, and when arranging runs. The numbers count on a canvas of 1080 by
 * 1920 units with its origin at the bottom left and y going up. Two nodes with an OnArrange of
 * their own probe the layout itself.
 */
using System.Numerics;

namespace Strivane.Stage.Tests;

public class PlaceTests
{
    /// <summary>
    /// A place, then the expected canvas position, width and height. Box counts from the top left
    /// corner and yields its centre: 40 + 300 / 2 = 190 and 1920 - 200 - 100 / 2 = 1670. Around(0,
    /// 1) moves the point that counts to the top left corner, 40 and 1720, and keeps the size.
    /// </summary>
    public static TheoryData<Place, float, float, float, float> Places => new()
    {
        { Place.At(10, 20, 100, 50), 540 + 10, 960 + 20, 100, 50 },
        { Place.Bottom(0, 120, 420, 132), 540, 120, 420, 132 },
        { Place.TopRight(-50, -40, 100, 80), 1030, 1880, 100, 80 },
        { Place.Box(40, 200, 300, 100), 190, 1920 - 250, 300, 100 },
        { Place.Fill(10, 20, 30, 40), 530, 970, 1040, 1860 },
        { Place.TopWide(-50, 100, 40), 540, 1870, 1000, 100 },
        { Place.Box(40, 200, 300, 100).Around(0, 1), 40, 1720, 300, 100 },
    };

    [Theory, MemberData(nameof(Places))]
    public void A_node_stands_where_its_place_says(Place place, float x, float y, float width, float height)
    {
        using var stage = new TestStage();
        var node = stage.App.Do(() => stage.App.Root.Add(new Node { Place = place }));
        Assert.Equal((new Vector2(x, y), width, height), (stage.App.Do(() => node.CanvasPosition), node.Width, node.Height));
    }

    [Fact]
    public void Positions_hold_through_turns_scales_and_new_parents()
    {
        using var stage = new TestStage();
        stage.App.Do(() =>
        {
            var turned = stage.App.Root.Add(new Node { Place = Place.At(0, 0, 200, 200), Rotation = 90, Scale = 2 });
            var child = turned.Add(new Node { Place = Place.At(50, 0, 10, 10) });
            // Scaled by 2 the offset (50, 0) becomes (100, 0), and the turn by 90 degrees makes it
            // (0, 100) from the middle at (540, 960).
            Near(new(540, 1060), child.CanvasPosition);
            Near(new(5, 7), child.ToLocal(child.ToCanvas(new(5, 7))));
            child.MoveTo(stage.App.Root, keepPosition: true);
            Near(new(540, 1060), child.CanvasPosition);
            child.MoveTo(turned, keepPosition: true);
            Near(new(50, 0), new(child.X, child.Y));
        });

        static void Near(Vector2 expected, Vector2 actual) => Assert.True(Vector2.Distance(expected, actual) < 0.01f, $"{actual}");
    }

    [Fact]
    public void The_bounds_of_a_tilted_node_hold_all_its_corners()
    {
        using var stage = new TestStage();
        var tilted = stage.App.Do(() => stage.App.Root.Add(new Node { Place = Place.At(0, 0, 100, 100), Rotation = 45 }));
        Assert.Equal(141.4f, stage.App.Do(() => tilted.Bounds.Width), 0.1f);
    }

    sealed class Restless : Node
    {
        protected override void OnArrange()
        {
            // Changes its own size at each arranging, so the layout would not come to rest by
            // itself.
            Width++;
            Height++;
        }
    }

    [Fact]
    public void A_layout_that_never_settles_ends_all_the_same()
    {
        using var stage = new TestStage(app => app.Root.Add(new Restless { Place = Place.At(0, 0, 10, 10) }));
        stage.Step();
        Assert.True(stage.App.Root.Children[0].Width > 10);
    }

    sealed class Asker : Node
    {
        public App? Found { get; private set; }

        /// <summary>
        /// App.Current throws when no app is current, so this shows whether arranging has its app
        /// even when a size is read outside Do.
        /// </summary>
        protected override void OnArrange() => Found = App.Current;
    }

    [Fact]
    public void What_is_arranged_after_a_resize_finds_its_app_whoever_asks_for_a_size_first()
    {
        Asker asker = null!;
        using var stage = new TestStage(app => asker = app.Root.Add(new Asker()));
        stage.App.Resize(2);
        Assert.Equal((stage.App.Width, stage.App), (asker.Width, asker.Found));
    }
}
