using System.Numerics;

namespace Strivane.Game.Tests;

public class MovingSceneTests
{
    const float Upright = 9 / 16f, Square = 4 / 3f, Wide = 16 / 9f;

    /// <summary>The window changes while something flies; at the end all stands as if it had always had that shape.</summary>
    [Theory]
    [InlineData("chest-open", 4.05f)] // a card is on its way out of the chest
    [InlineData("chest-open", 3.75f)] // and the one before on its way into the row
    [InlineData("chest-summary", 0.6f)]
    [InlineData("queen-chest", 1.2f)]
    [InlineData("wheel-won", 0.3f)]
    [InlineData("chest-popup", 0.5f)]
    [InlineData("menu", 0.15f)] // the purse makes room for the settings
    [InlineData("menu-waiting", 0.15f)] // the modes are being scrolled
    [InlineData("banner-buddy-online", 0.4f)]
    public void Ends_where_it_belongs_when_the_window_changes_on_the_way(string name, float moment)
    {
        foreach (var (from, to) in (ReadOnlySpan<(float, float)>)[(Upright, Wide), (Wide, Upright), (Wide, Square)])
        {
            var expected = Play(name, moment, to, to);
            var ended = Play(name, moment, from, to);
            Assert.Equal(expected.Keys, ended.Keys);
            Assert.All(expected, node => Assert.True((node.Value - ended[node.Key]).Length() < 1, $"{from} > {to}: {node.Key}"));
        }
    }

    static Dictionary<string, Vector4> Play(string name, float moment, float from, float to)
    {
        var preview = Gallery.Previews.Single(preview => preview.Name == name);
        using var stage = (preview with { After = moment }).Play(from);
        return stage.App.Do(() =>
        {
            stage.App.Resize(to);
            stage.Wait(preview.After - moment);
            var shown = stage.App.Root.All().Where(static node => node.Visible);
            return shown.DistinctBy(static node => node.Path).ToDictionary(static node => node.Path, static node =>
                new Vector4(node.CanvasMiddle, node.Width * node.CanvasScale, node.Height * node.CanvasScale));
        });
    }
}
