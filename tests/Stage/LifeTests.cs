/*
 * Checks in which order nodes hear of waking, showing, starting, frames, hiding and destruction,
 * and how signals and scenes keep to that life. A Witness writes every such call to a list that
 * its test holds, and the test compares the list with the expected order. Changes made within
 * App.Do are told before it returns, while starts and frames wait for a Step. Some witnesses carry
 * hooks that change the tree in the midst of a change.
 */
namespace Strivane.Stage.Tests;

public class LifeTests
{
    static readonly List<string> none = [];

    /// <summary>
    /// Writes its line before it runs the hook, so what a hook causes is listed after the call that
    /// caused it, and a hook that throws still leaves its line behind.
    /// </summary>
    sealed class Witness(string name, List<string> told) : Node(name)
    {
        public Action? Shown, Woken, Hidden, Destroyed;
        protected override void OnWake() { told.Add($"wake {Name}"); Woken?.Invoke(); }
        protected override void OnShow() { told.Add($"show {Name}"); Shown?.Invoke(); }
        protected override void OnStart() => told.Add($"start {Name}");
        protected override void OnFrame(float time) => told.Add($"frame {Name}");
        /// <summary>
        /// Throws on purpose, as Reach does: one test sends a wheel and draws, then looks for both
        /// messages in the log.
        /// </summary>
        protected override bool OnWheel(float steps, bool isSideways) => throw new InvalidOperationException("stuck");
        protected override SkiaSharp.SKRect Reach => throw new InvalidOperationException("endless");
        protected override void Draw(Painter painter) { }
        protected override void OnHide() { told.Add($"hide {Name}"); Hidden?.Invoke(); }
        protected override void OnDestroy() { told.Add($"destroy {Name}"); Destroyed?.Invoke(); }
    }

    static List<string> Taken(List<string> told)
    {
        var taken = told.ToList();
        told.Clear();
        return taken;
    }

    [Fact]
    public void A_subtree_wakes_whole_then_shows_then_starts_and_plays()
    {
        var told = new List<string>();
        using var stage = new TestStage();
        var a = new Witness("a", told);
        var b = a.Add(new Witness("b", told));
        var sleeping = a.Add(new Witness("c", told) { Active = false });
        Assert.Empty(told);
        stage.App.Do(() => stage.App.Root.Add(a));
        Assert.Equal(["wake a", "wake b", "show a", "show b"], Taken(told));
        stage.Step();
        Assert.Equal(["start a", "start b", "frame a", "frame b"], Taken(told));

        // Hiding goes from the children up, showing from the parent down. b is switched off while
        // a already hides it, so that tells nothing, and b stays hidden when a returns.
        stage.App.Do(() => { sleeping.Active = true; a.Active = false; b.Active = false; a.Active = true; });
        Assert.Equal(["wake c", "show c", "hide b", "hide c", "hide a", "show a", "show c"], Taken(told));
        Assert.Same(b, stage.App.Find("a/b"));

        // After the first Destroy the rest does nothing: no second destruction, no showing, no
        // waking of the late child. Only c and a are hidden first, as b was hidden before.
        stage.App.Do(() => { a.Destroy(); a.Destroy(); a.Active = true; b.Add(new Witness("late", told)); });
        Assert.Equal(["hide c", "hide a", "destroy b", "destroy c", "destroy a"], Taken(told));
        Assert.False(b.Alive);
        stage.Step();
        Assert.Empty(told);
    }

    [Fact]
    public void Only_real_changes_are_told_when_handlers_show_and_hide()
    {
        var told = new List<string>();
        using var stage = new TestStage();
        var a = new Witness("a", told);
        a.Add(new Witness("b", told));
        // Clears itself first, or the next showing would hide a again. b has not been shown yet
        // when a hides, so it hears of neither.
        a.Shown = () => { a.Shown = null; a.Active = false; };
        stage.App.Do(() => stage.App.Root.Add(a));
        Assert.Equal(["wake a", "wake b", "show a", "hide a"], Taken(told));

        // The newborn wakes and shows within Add, before b has its turn, and the walk that then
        // goes on doesn't show it a second time.
        a.Shown = () => { a.Shown = null; a.Add(new Witness("born", told)); };
        stage.App.Do(() => a.Active = true);
        Assert.Equal(["show a", "wake born", "show born", "show b"], Taken(told));
    }

    [Fact]
    public void Nothing_outlives_the_node_it_stands_in()
    {
        var told = new List<string>();
        using var stage = new TestStage();
        var a = new Witness("a", told);
        var b = a.Add(new Witness("b", told));
        // Both hooks work against the destruction: one shows a again while it hides, the other
        // gives it a child while it is being destroyed. Neither leaves a line.
        a.Hidden = () => a.Active = true;
        b.Destroyed = () => a.Add(new Witness("late", told));
        stage.App.Do(() => { stage.App.Root.Add(a); told.Clear(); a.Destroy(); });
        Assert.Equal(["hide b", "hide a", "destroy b", "destroy a"], Taken(told));
        Assert.All(a.All(), node => Assert.False(node.Alive || node.Visible));
    }

    [Fact]
    public void An_exception_ends_only_its_own_call()
    {
        var told = new List<string>();
        // A bare App logs what a handler throws and goes on, whereas a TestStage throws it on, as
        // the end of this test shows.
        var app = new App();
        app.Do(() =>
        {
            app.Root.Add(new Witness("bad", told) { Woken = () => throw new InvalidOperationException("broken") });
            app.Root.Add(new Witness("good", told));
        });
        Assert.Equal(["wake bad", "show bad", "wake good", "show good"], told);
        Assert.Contains(app.Log.Lines, line => line.Contains("bad") && line.Contains("broken"));
        app.Root.Touchable = true;
        app.Root.Children[1].Touchable = true;
        app.Input.Wheel(new(540, 960), 1);
        app.Step(0.01f);
        Assert.Contains(app.Log.Lines, line => line.Contains("good") && line.Contains("stuck"));
        using var renderer = new Renderer(app, 108, 192);
        renderer.Draw();
        Assert.Contains(app.Log.Lines, line => line.Contains("good") && line.Contains("endless"));
        var bad = new Witness("bad", none) { Woken = () => throw new InvalidOperationException() };
        Assert.Throws<InvalidOperationException>(() => new TestStage(app => app.Root.Add(bad)));
        // Even a stage that failed while being built leaves no current app behind.
        Assert.Throws<InvalidOperationException>(() => App.Current);
    }

    [Fact]
    public void Signals_tell_a_snapshot_in_order()
    {
        using var stage = new TestStage();
        var told = new List<string>();
        var first = new Node();
        var second = new Node();
        var signal = new Signal<int>();
        void Second(int value) => told.Add($"second {value}");
        void First(int value)
        {
            told.Add($"first {value}");
            signal.Add(first, Late);
            signal.Remove(Second);
        }
        void Late(int value) => told.Add($"late {value}");
        signal.Add(first, First);
        signal.Add(second, Second);
        signal.Add(second, Second);
        // Second was added twice but is heard once. Removed by First during this raise, it still
        // hears it, while Late, added meanwhile, waits for the next.
        signal.Raise(1);
        Assert.Equal(["first 1", "second 1"], told);
        told.Clear();
        stage.App.Do(second.Destroy);
        signal.Raise(2);
        Assert.Equal(["first 2", "late 2"], told);
    }

    [Fact]
    public void What_a_node_hears_while_it_is_shown_ends_when_it_is_told_that_it_is_hidden()
    {
        using var stage = new TestStage();
        var signal = new Signal<List<string>>();
        var panel = new Witness("panel", []);
        var child = panel.Add(new Witness("child", []));
        // Subscribes anew at each showing, so a subscription that outlived its hiding would put a
        // name in the result twice.
        foreach (var node in (Witness[])[panel, child]) node.Shown = () => signal.AddWhileShown(node, heard => heard.Add(node.Name));
        string Heard(Action change)
        {
            var heard = new List<string>();
            stage.App.Do(change);
            signal.Raise(heard);
            return string.Join(" ", heard);
        }

        Assert.Equal("panel child", Heard(() => stage.App.Root.Add(panel)));
        Assert.Equal("", Heard(() => panel.Active = false));
        // The panel is hidden now, so this must come to nothing; otherwise its words would turn up
        // in the next result.
        signal.AddWhileShown(panel, static heard => heard.Add("nobody is shown"));
        Assert.Equal("panel child", Heard(() => panel.Active = true));
        // Shown again by its child before it was told: for the panel nothing has changed.
        child.Hidden = () => panel.Active = true;
        Assert.Equal("panel child", Heard(() => panel.Active = false));
        child.Hidden = null;
        Assert.Equal("panel child", Heard(() => { panel.Active = false; panel.Active = true; }));
        Assert.Equal("", Heard(panel.Destroy));
    }

    [Fact]
    public void Scenes_change_at_the_end_of_the_frame_and_the_last_asked_for_wins()
    {
        var told = new List<string>();
        using var stage = new TestStage(app =>
        {
            foreach (var name in new[] { "Menu", "Match", "Result" }) app.Scenes.Register(name, () => new Witness(name, told));
            app.Scenes.Load("Menu");
        });
        stage.Step();
        var menu = stage.Find("Menu");
        var joined = stage.App.Do(() => stage.App.Scenes.Load("Match", additive: true));
        stage.Step();
        Assert.Equal((true, "Menu"), (joined.Done, stage.App.Scenes.Active));
        var service = stage.App.Do(() => menu.Add(new Node("service") { Persistent = true }));
        // Preloading stops at 0.9 and waits for Allow, even when frames pass.
        var held = stage.App.Do(() => stage.App.Scenes.Preload("Match"));
        stage.Step(3);
        Assert.Equal("Menu", stage.App.Scenes.Active);
        Assert.Equal(0.9f, held.Progress);
        stage.App.Do(() => stage.App.Scenes.Load("Result"));
        Assert.True(menu.Alive);
        // Allowed only after Result was asked for, which is too late: the preloaded Match is
        // dropped.
        held.Allow();
        stage.Step(2);
        Assert.Equal("Result", stage.App.Scenes.Active);
        Assert.True(held.Dropped);
        Assert.False(menu.Alive);
        Assert.True(service.Visible);
        // Neither the Match that joined Menu nor the preloaded one is left, whereas the persistent
        // service outlived Menu.
        Assert.Null(stage.App.Find("Match"));
    }
}
