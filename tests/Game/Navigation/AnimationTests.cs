/*
 * Runs the movement helpers on a test stage and looks at the nodes shortly before and after the
 * moment a movement should end. Stage time advances only through Wait, so positions, scales and
 * callback counts can be checked at chosen times. Some tests use bare nodes, while those that need
 * GameUtility or the scenes start the game services first. Callbacks are counted, which shows both
 * a missing call and a doubled one.
 */
using System.Numerics;

namespace Strivane.Game.Tests;

public class AnimationTests
{
    [Fact]
    public void A_piece_flies_over_the_canvas_and_is_gone()
    {
        using var stage = new TestStage();
        stage.App.Do(() =>
        {
            var arrived = 0;
            // The parent is scaled to half, so canvas and local coordinates differ, and a flight
            // that mixed them up would start in the wrong place. The piece is inactive at first
            // and is expected to fly all the same.
            var piece = stage.App.Root.Add(new Node { Scale = 0.5f }).Add(new Node { Place = Place.At(0, 0, 10, 10), Active = false });
            // A missing piece must neither throw nor report an arrival; the count of 0 below
            // covers this call too.
            AnimationManager.MoveObjectFromSourceToDest(null, default, default, () => arrived++);
            AnimationManager.MoveObjectFromSourceToDest(piece, new(100, 0), new(100, 1920), () => arrived++); // a whole height: 1 s
            Assert.Equal(new(100, 0), Vector2.Round(piece.CanvasPosition));
            stage.Wait(0.95f);
            Assert.Equal((true, 0), (piece.Alive, arrived));
            stage.Wait(0.1f);
            Assert.Equal((false, 1), (piece.Alive, arrived));
        });
    }

    [Fact]
    public void Of_rolls_in_a_hurry_the_last_value_stands_in_its_old_place()
    {
        using var stage = new TestStage();
        stage.App.Do(() =>
        {
            var rolled = 0;
            var text = stage.App.Root.Add(new Label("Coins", "1") { Place = Place.At(3, 40, 100, 50) });
            foreach (var value in (string[])["2", "3", "4"])
            {
                // Each roll starts 0.5 s after the one before, while that one is still under way.
                // The last starts at 1 s and is checked at 2.1 s.
                AnimationManager.AnimateTextAndUpdate(text, value, () => rolled++, 1, isReverse: value == "3");
                stage.Wait(0.5f);
            }
            stage.Wait(0.6f);
            // All three callbacks have come, although two rolls were overtaken. The label is back
            // at its height of 40, and the single child of the root shows that no helper node was
            // left behind.
            Assert.Equal(("4", 40f, 3, 1), (text.Text, text.Y, rolled, stage.App.Root.Children.Count));
        });
    }

    [Fact]
    public void Helpers_turn_and_end_their_node_and_a_pulse_without_a_time_does_not_hang()
    {
        using var stage = new TestStage();
        var wheel = new Node();
        var coin = new Node();
        var spark = new Node();
        stage.App.Do(() =>
        {
            stage.App.Root.Add(wheel).Add(new Rotator());
            stage.App.Root.Add(coin).Add(new Rotate());
            stage.App.Root.Add(spark).Add(new DestroyObj(1));
            // A duration of zero could lead to a division by zero or an endless loop; the waits
            // below must still return.
            spark.Add(new ScaleAnimation(1, 2, 0));
        });
        stage.Wait(0.9f);
        // After 0.9 s, -162 degrees means half a turn per second backwards. The tolerance of 7
        // degrees allows for about 0.04 s of frame timing.
        Assert.Equal(-162, wheel.Rotation, 7f);
        Assert.Equal(0, coin.ScaleX, 0.07f);
        Assert.True(spark.Alive);
        stage.Wait(0.2f);
        Assert.False(spark.Alive);
    }

    [Fact]
    public void Pulses_and_flip_books_begin_anew_when_they_are_shown_again()
    {
        using var stage = new TestStage();
        stage.App.Do(() =>
        {
            var book = stage.App.Root.Add(new SpriteAnimation("Book", 0.2f, "coin", "cash"));
            book.Add(new ScaleAnimation(1, 2, 0.5f));
            stage.Wait(0.25f);
            Assert.Equal((Picture)"cash", book.Picture);
            // Growing from 1 to 2 takes 0.5 s, so at 0.25 s the scale is about 1.5, and the book
            // has passed its first change of picture at 0.2 s.
            Assert.InRange(book.Scale, 1.4f, 1.6f);
            book.Active = false;
            // Showing the node again must reset both effects at once, without a step in between.
            book.Active = true;
            Assert.Equal(((Picture)"coin", 1f), (book.Picture, book.Scale));
            stage.Wait(0.52f);
            // At 0.52 s the pulse has just passed its peak of 2, and at 1.02 s it is nearly back
            // at 1.
            Assert.InRange(book.Scale, 1.9f, 2);
            stage.Wait(0.5f);
            Assert.InRange(book.Scale, 1, 1.1f);
        });
    }

    [Fact]
    public void A_panel_pops_beyond_its_place_and_back_and_finds_the_middle_of_another()
    {
        using var stage = new TestStage(GameServices.Start);
        stage.App.Do(() =>
        {
            var root = stage.App.Root;
            var done = 0;
            var shade = root.Add(new Node("Shade") { Alpha = 0, Scale = 0.5f });
            var panel = shade.Add(new Node("Frame")).Add(new Node("Panel") { Place = Place.At(0, 3000, 200, 200).Around(0, 1) });
            Assert.False(GameUtility.IsVisibleFromCamera(panel) || panel.IsUIVisible(new(0, 0, 1080, 1920)));
            GameUtility.Instance.PopInAnimation(panel, new(0, 100), 1, shade, isTopDown: true, _ => done++);
            stage.Wait(0.8f);
            // The panel comes from 3000 and aims at 100. At 0.8 s it stands at -50, which is 150
            // beyond its goal, and by 1.05 s it has returned.
            Assert.Equal(-50, panel.Y, 1f);
            stage.Wait(0.25f);
            Assert.Equal((100f, 0.6f, 1), (panel.Y, shade.Alpha, done));
            Assert.True(GameUtility.IsVisibleFromCamera(panel) && panel.IsUIVisible(new(0, 0, 1080, 1920)));

            var goal = root.Add(new Node { Place = Place.BottomLeft(300, 400, 80, 80) });
            // The goal hangs on the root and the panel on a nested node, so the position has to be
            // converted into the panel's own frame before it can be assigned to X and Y.
            var there = GameUtility.SwitchToRectTransform(goal, panel);
            panel.X = there.X;
            panel.Y = there.Y;
            Assert.Equal(new(300, 400), Vector2.Round(panel.CanvasMiddle));
            // The path leaves out the named ancestor. If no ancestor has that name, it goes on up
            // to Shade.
            Assert.Equal(("Frame/Panel", "Shade/Frame/Panel"), (panel.GetPathUpto("Shade"), panel.GetPathUpto("nobody")));
        });
    }

    [Fact]
    public void A_scene_is_reached_by_way_of_the_empty_one()
    {
        using var stage = new TestStage(GameServices.Start);
        List<string> seen = [];
        // The listener is added before the transition starts, as the empty scene would otherwise
        // be missed.
        stage.App.Scenes.Changed.Add(stage.App.Root, seen.Add);
        stage.App.Do(() => GameUtility.Instance.TransitionSceneNext("IntroScene"));
        stage.Wait(0.3f);
        Assert.Equal(["TransitionScene", "IntroScene"], seen);
    }
}
