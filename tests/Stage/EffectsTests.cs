/*
 * Checks effects that run over time: a rolling number, a trail and a burst of particles. Each test
 * puts one on a stage of its own, sets it off, moves time on with Step or Wait, and looks at it on
 * the way and at the end.
 */
namespace Strivane.Stage.Tests;

public class EffectsTests
{
    [Fact]
    public void A_number_rolls_to_its_value()
    {
        var number = new RollingNumber("n") { Value = 1000 };
        using var stage = new TestStage(app => app.Root.Add(number));
        stage.App.Do(() => number.RollTo(2_000_000_001));
        stage.Wait(0.3f);
        // Value is at its goal at once, and only Text lags behind. In a float, the final 1 would
        // be lost.
        Assert.Equal(2_000_000_001, number.Value);
        Assert.NotEqual("2,000,000,001", number.Text);
        stage.Wait(0.4f);
        Assert.Equal("2,000,000,001", number.Text);
    }

    [Fact]
    public void A_trail_rests_with_its_leader()
    {
        var leader = new Node { Place = Place.At(0, 0, 10, 10) };
        var trail = new Trail("t", leader);
        using var stage = new TestStage(app => { app.Root.Add(leader); app.Root.Add(trail); });
        stage.Step();
        leader.X = 50;
        stage.Step();
        Assert.Equal(2, trail.Points.Count);
        stage.Wait(1);
        using var renderer = new Renderer(stage.App, 108, 192);
        renderer.Draw();
        // The first draw paints everything, so only the second one can show that the trail rests.
        stage.Step();
        Assert.Empty(renderer.Draw());
    }

    [Fact]
    public void Particles_are_born_fly_and_end()
    {
        var sparks = new Particles("s", new ParticleStyle(new Picture(SkiaSharp.SKImage.Create(new(4, 4)))) { Life = (0.5f, 0.5f) });
        using var stage = new TestStage(app => app.Root.Add(sparks));
        stage.App.Do(() => sparks.Burst(3));
        stage.Step();
        stage.Draw(width: 108);
        Assert.False(sparks.Over);
        // Both ends of Life are 0.5, so none of the particles outlasts 0.6.
        stage.Wait(0.6f);
        Assert.True(sparks.Over);
    }
}
