namespace Strivane.Game.Tests;

/// <summary>What the game shows to mouse and keyboard on every screen.</summary>
public class UsherTests
{
    static TestStage Open(out PushButton button)
    {
        var shown = new QuietButton("Button", "Shop") { Place = Place.At(0, 0, 300, 120) };
        button = shown;
        return new TestStage(app =>
        {
            app.Root.Add(new Box { Fill = Palette.Panel });
            app.Root.Add(shown);
            app.Root.Add(new Usher());
        });
    }

    [Fact]
    public void What_answers_lights_up_and_a_pointer_at_rest_costs_no_frame()
    {
        using var stage = Open(out var button);
        using var renderer = new Renderer(stage.App, 540, 960);
        bool IsPainted()
        {
            stage.Step();
            return renderer.Draw().Count > 0;
        }

        while (IsPainted()) { }
        stage.App.Input.Point(stage.Middle(button));
        stage.Step();
        Assert.True(IsPainted());
        stage.Wait(2);
        renderer.Draw();
        for (var frame = 0; frame < 60; frame++) Assert.False(IsPainted());

        // A finger takes the light away.
        stage.Tap(button);
        stage.Wait(0.5f);
        renderer.Draw();
        stage.App.Input.Point(null);
        stage.Step();
        Assert.False(IsPainted());
    }
}
