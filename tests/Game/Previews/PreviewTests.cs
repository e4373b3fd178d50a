/*
 * Lays out the gallery's previews in windows of several shapes and checks that they hold, that a
 * resized page ends up like one opened in the new shape, and that the gallery writes the pictures
 * asked for. Names feeds the two theories, which look up their preview with Single, so names in
 * the gallery must be unique. Both gather their faults over all shapes and assert at the end, so
 * one run reports them together. The helpers at the end decide which nodes are compared and what
 * counts as inside.
 */
using System.Numerics;

namespace Strivane.Game.Tests;

public class PreviewTests
{
    /// <summary>
    /// Width divided by height, from a narrow column to a very wide window.
    /// </summary>
    static readonly float[] Shapes = [0.43f, 0.5625f, 0.75f, 4 / 3f, 16 / 9f, 21 / 9f];

    public static TheoryData<string> Names => [.. Gallery.Previews.Select(preview => preview.Name)];

    /// <summary>
    /// Draws the preview at several window shapes: nothing throws, texts fit their boxes, controls stand inside the window,
    /// and the keyboard gets to each of them.
    /// </summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void Holds_in_every_window(string name)
    {
        var preview = Gallery.Previews.Single(preview => preview.Name == name);
        var faults = new List<string>();
        foreach (var shape in Shapes)
        {
            using var stage = preview.Play(shape);
            stage.Draw();
            // A page should have at most one main button. Those that spend are not counted, and
            // kit-widgets may show several.
            var main = stage.Controls.OfType<Button>().Where(static button => button is { IsMain: true, Spends: false });
            if (main.Count() > 1 && name != "kit-widgets") faults.Add($"{shape}: {main.Count()} buttons are the main one");
            faults.AddRange(stage.Unreached.Select(control => $"{shape}: no arrow leads to {control.Path}"));
            stage.App.Do(() =>
            {
                foreach (var node in stage.App.Root.All().Where(node => node.Visible))
                {
                    if (node is Label { Text.Length: > 0 } label && !label.Block.Fits)
                        faults.Add($"{shape}: \"{label.Text}\" doesn't fit {label.Path} ({label.Width:0} x {label.Height:0})");
                    // The conditions after the pattern apply to all three kinds of control. What
                    // lies in a scroll view may reach beyond the window, since it can be scrolled
                    // into sight.
                    if (node is Button or Slider or TextField && !InScroll(node) && !Inside(node, stage.App))
                        faults.Add($"{shape}: {node.Path} reaches out of the window");
                }
            });
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>What rests on a page that was resized stands as on one that was opened in that shape.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void A_page_follows_its_window(string name)
    {
        var preview = Gallery.Previews.Single(preview => preview.Name == name);
        var faults = new List<string>();
        foreach (var (from, to) in new[] { (0.5625f, 16 / 9f), (21 / 9f, 4 / 3f), (16 / 9f, 0.5625f) })
        {
            using var opened = preview.Play(to);
            var before = Resting(opened);
            // A preview without controls or texts on a page has nothing to compare, so the whole
            // test ends here.
            if (before.Count == 0) return;
            // A second reading one step later reveals what is still moving; only nodes that stand
            // at exactly the same place in both are compared below.
            opened.Step();
            var after = Resting(opened);

            using var resized = preview.Play(from);
            resized.App.Do(() => resized.App.Resize(to));
            resized.Step(2); // a banner makes its room a frame later
            var stands = Resting(resized);
            // Up to 2 units of difference are allowed. A path that is missing after the resize is
            // passed over, not reported.
            foreach (var (path, at) in before)
                if (after.GetValueOrDefault(path) == at && stands.TryGetValue(path, out var found) && Vector2.Distance(found, at) > 2)
                    faults.Add($"{from:0.##} to {to:0.##}: {path} stands at {found:0} instead of {at:0}");
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    [Fact]
    public void The_gallery_draws_what_it_is_asked_for()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        // An unknown name is returned and nothing is drawn, not even the valid one listed before
        // it; null means that all were drawn.
        Assert.Equal("nothing", Gallery.Draw(folder, ["kit-quit", "nothing"]));
        Assert.Empty(Directory.GetFiles(folder));
        Assert.Null(Gallery.Draw(folder, ["kit-quit"], new(683, 384)));
        Assert.Equal(["kit-quit.png"], Directory.GetFiles(folder).Select(Path.GetFileName));
        Assert.Equal(new(683, 384), SkiaSharp.SKBitmap.DecodeBounds(Path.Combine(folder, "kit-quit.png")).Size);
        Directory.Delete(folder, recursive: true);
    }

    // Where the controls and texts of all pages stand, but those of lists that were scrolled. Of several with one path, it is the last.
    static Dictionary<string, Vector2> Resting(TestStage stage) => stage.App.Do(() =>
    {
        var places = new Dictionary<string, Vector2>();
        foreach (var node in stage.App.Root.AllActive().OfType<Page>().SelectMany(static page => page.AllActive()))
            if (node is Button or Label && node.Visible && !WasScrolled(node)) places[node.Path] = node.CanvasMiddle;
        return places;
    });

    /// <summary>
    /// The search starts at the parent, so a scroll view isn't taken for its own content. A
    /// PagedView never counts as scrolled, whatever its offset, so its pages are still compared.
    /// </summary>
    static bool WasScrolled(Node node) => node.Parent?.FindUp<ScrollView>() is { Offset: > 0 } and not PagedView;

    static bool InScroll(Node node) => node.Parent?.FindUp<ScrollView>() != null;

    static bool Inside(Node node, App app)
    {
        const float rounding = 1;
        var size = new Vector2(node.Width, node.Height);
        Vector2[] corners = [Vector2.Zero, size, size with { X = 0 }, size with { Y = 0 }];
        // Corners are measured from the pivot: a node of 100 x 40 with its pivot in the middle
        // runs from -50 to 50 and from -20 to 20. All four must lie in the window, give or take
        // one unit.
        return corners.Select(corner => node.ToCanvas(corner - node.Place.Pivot * size))
            .All(at => at.X >= -rounding && at.Y >= -rounding && at.X <= app.Width + rounding && at.Y <= app.Height + rounding);
    }
}
