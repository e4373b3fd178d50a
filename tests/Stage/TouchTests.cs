/*
 * Checks which node hears of a touch, and when it loses it. A button lies inside a list, both note
 * their calls in one shared list, and each part clears that list before the next touch. Input is
 * queued by Press and Release and handed out by Step.
 */
using System.Numerics;

namespace Strivane.Stage.Tests;

public class TouchTests
{
    sealed class Pad(string name, List<string> told) : Node(name)
    {
        public bool Greedy;
        protected override void OnPress(Touch touch) => told.Add($"{Name} press");
        protected override void OnDrag(Touch touch) => told.Add($"{Name} drag");
        protected override void OnRelease(Touch touch) => told.Add($"{Name} release");
        protected override void OnCancel(Touch touch) => told.Add($"{Name} cancel");
        /// <summary>
        /// The touch must be more than 20 away from its start, so a resting finger stays with the
        /// button.
        /// </summary>
        protected override bool Takes(Touch touch) => Greedy && Vector2.Distance(touch.Start, touch.Position) > 20;
    }

    [Fact]
    public void The_topmost_node_gets_the_touch_until_a_list_above_it_takes_it()
    {
        var told = new List<string>();
        var list = new Pad("list", told) { Place = Place.At(0, 0, 400, 400), Touchable = true, Greedy = true };
        var button = list.Add(new Pad("button", told) { Place = Place.At(0, 0, 100, 100), Touchable = true });
        using var stage = new TestStage(app => app.Root.Add(list));
        stage.App.Input.Press(0, new(540, 960));
        // Both are queued before the first step, yet each takes a step of its own, so a tap
        // shorter than a frame isn't lost. The touch still counts during the step of its release.
        stage.App.Input.Release(0, new(540, 960));
        stage.Step();
        Assert.Equal(["button press"], told);
        Assert.Equal(1, stage.App.Input.Count);
        stage.Step();
        Assert.Equal(["button press", "button release"], told);
        stage.Step();
        Assert.Equal(0, stage.App.Input.Count);

        told.Clear();
        // The drag ends 40 from its start. Once the list takes the touch, the button gets a cancel
        // instead of a release, and the list a press of its own.
        stage.Drag(new(540, 960), new(540, 1000), 2);
        Assert.Equal(["button press", "button drag", "button cancel", "list press", "list drag", "list release"], told);

        told.Clear();
        stage.App.Input.Press(0, new(540, 960));
        stage.Step();
        // A resize cancels the touch, and the release that follows reaches nobody.
        stage.App.Resize(0.5625f);
        stage.App.Input.Release(0, new(540, 960));
        stage.Step();
        Assert.Equal(["button press", "button cancel"], told);

        told.Clear();
        stage.App.Input.Press(0, new(540, 960));
        stage.Step();
        stage.App.Do(() => button.Active = false);
        stage.Step();
        Assert.Equal(["button press", "button cancel"], told);
    }
}
