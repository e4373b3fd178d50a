/*
 * Checks what runs over time on a node: routines, delayed and repeated calls, and tweens. Each
 * test opens a stage with one Host, changes things inside App.Do and advances time by Step or
 * Wait, so the results depend on counted frames and not on a clock. The code under test adds words
 * to a shared list, and the order of that list is what is compared.
 */
namespace Strivane.Stage.Tests;

public class TimeTests
{
    /// <summary>
    /// Opens the protected Run and OnWake of Node to the tests.
    /// </summary>
    sealed class Host : Node
    {
        public Action? Woken;
        protected override void OnWake() => Woken?.Invoke();
        public Routine Begin(IEnumerable<Wait> steps) => Run(steps);
    }

    static (TestStage, Host, List<string>) Open()
    {
        var host = new Host();
        return (new TestStage(app => app.Root.Add(host)), host, []);
    }

    [Fact]
    public void A_routine_moves_once_a_frame_and_one_that_waits_for_another_goes_on_with_it()
    {
        var (stage, host, told) = Open();
        using var _ = stage;
        IEnumerable<Wait> Inner()
        {
            told.Add("inner");
            yield return Wait.Frame;
            told.Add("inner ends");
        }
        IEnumerable<Wait> Outer()
        {
            told.Add("outer");
            yield return host.Begin(Inner());
            told.Add("goes on");
            yield return Wait.Seconds(0.1f);
            told.Add("ends");
        }
        stage.App.Do(() => host.Begin(Outer()));
        // No frame has passed yet: a routine runs up to its first yield as soon as it is begun,
        // and so does the one begun inside it.
        Assert.Equal(["outer", "inner"], told);
        stage.Step();
        Assert.Equal(["outer", "inner", "inner ends", "goes on"], told);
        // Six frames make up 0.1 seconds here, so five are one too few.
        stage.Step(5);
        Assert.Equal(4, told.Count);
        stage.Step();
        Assert.Equal("ends", told[^1]);
    }

    [Fact]
    public void Hiding_ends_routines_for_good_but_not_delayed_calls_and_tweens()
    {
        var (stage, host, told) = Open();
        using var _ = stage;
        IEnumerable<Wait> HidesItself()
        {
            try
            {
                yield return Wait.Frame;
                // Hiding the node doesn't break off the step that is running. It goes on to its
                // next yield, where the iterator is disposed; this runs the finally block but
                // nothing after the yield.
                host.Active = false;
                told.Add("finishes the step");
                yield return Wait.Frame;
                told.Add("never");
            }
            finally { told.Add("finally"); }
        }
        IEnumerable<Wait> Waits(Routine other)
        {
            yield return other;
            told.Add("never");
        }
        stage.App.Do(() =>
        {
            host.Begin(Waits(host.Begin(HidesItself())));
            host.After(0.05f, () => told.Add("call"));
            host.FadeTo(0, 0.05f).Then(() => told.Add("faded"));
        });
        stage.Step(10);
        Assert.Equal(["finishes the step", "finally", "call", "faded"], told);
        stage.App.Do(() => host.Active = true);
        stage.Step(5);
        // A routine begun on a hidden node has ended by the time it is returned, so its step after
        // the wait is never reached.
        Assert.True(stage.App.Do(() => { host.Active = false; return host.Begin(Waits(null!)); }).Ended);
        Assert.Equal(4, told.Count);

        var brief = new Host();     // hidden again before it was shown
        brief.Woken = () => { brief.Begin(HidesItself()); brief.Active = false; };
        stage.App.Do(() => stage.App.Root.Add(brief));
        // Disposing an iterator runs its finally block only if it has entered the try, so the
        // routine did take its first step before hiding ended it.
        Assert.Equal("finally", told[^1]);
    }

    [Fact]
    public void Repeats_keep_their_schedule_and_a_cancelled_method_loses_all_its_calls()
    {
        var (stage, host, told) = Open();
        using var _ = stage;
        var count = 0;
        void Tick() => count++;
        void Again()
        {
            told.Add("again");
            if (told.Count < 3) host.After(0, Again);
        }
        stage.App.Do(() => { host.Every(0.025f, Tick); host.After(5, Tick); host.After(0, Again); });
        stage.Step();
        Assert.Single(told);
        stage.Wait(1 - TestStage.FrameTime);
        // 0.025 seconds are one and a half frames, so the remainder must be carried over: 40 calls
        // in a second. Waiting two whole frames each time would give only 30.
        Assert.Equal(40, count);
        Assert.Equal(3, told.Count);
        // This takes away the repeat as well as the single call due after 5 seconds, which the
        // next wait would otherwise reach.
        stage.App.Do(() => host.Cancel(Tick));
        stage.Wait(5);
        Assert.Equal(40, count);
        stage.App.Do(() => { host.After(0.1f, Tick); host.Destroy(); });
        stage.Wait(1);
        Assert.Equal(40, count);
    }

    [Fact]
    public void A_later_tween_takes_the_value_and_the_earlier_one_still_reports()
    {
        var (stage, host, told) = Open();
        using var _ = stage;
        stage.App.Do(() =>
        {
            host.MoveTo(100, 100, 0.1f, Ease.Linear).Then(() => told.Add("first"));
            host.MoveTo(-100, 0, 0.2f, Ease.Linear).Then(() => told.Add("second"));
            // A stopped tween neither reports nor moves anything, so Scale is still 1 at the end.
            host.ScaleTo(3, 0.1f).Then(() => told.Add("never")).Stop();
            // With no duration the value is set and reported within the call; the 20 assigned
            // afterwards then stays.
            host.TurnTo(350, 0).Then(() => told.Add("at once"));
            Assert.Equal(350, host.Rotation);
            host.Rotation = 20;
        });
        stage.Step(6);
        // Half of the second tween's 0.2 seconds has passed, so X is halfway from 0 to -100 and
        // the first tween no longer pulls at it.
        Assert.Equal(-50, host.X, 0.01f);
        stage.Step(6);
        Assert.Equal((-100, 0, 1, 20), (host.X, host.Y, host.Scale, host.Rotation));
        Assert.Equal(["at once", "first", "second"], told);
    }
}
