/*
 * Plays a carrom match on a headless stage through fingers, keys and frames, and checks how view,
 * aim, sliders, light and sound answer. Tests that need a match build a Table, which starts the
 * services, adds a node that drives the match and hangs the BoardView beside it. Positions come
 * from Table.Spot, which turns world units around the current striker into canvas points, so they
 * must be asked for again once the striker has moved. State owned by the app is reached through
 * App.Do, and raw input is followed by Step or Wait so that a frame can take it up. A few tests do
 * without the Table and load a bare Engine.
 */
using System.Numerics;
using Strivane.Carrom;

namespace Strivane.Game.Tests;

public class BoardTests
{
    /// <summary>A match of two persons at its first shot, played as a scene plays it.</summary>
    sealed class Table : IDisposable
    {
        public readonly TestStage Stage;
        /// <summary>
        /// Match and Board are filled by the callback handed to TestStage. It has run by the time
        /// that constructor returns, as the lines after it already use Match.
        /// </summary>
        public OfflineMatch Match = null!;
        public BoardView Board = null!;

        /// <summary>
        /// With "Head" seat 0 shoots first, with "Tail" seat 1. A level in computer applies to both
        /// default seats, and seats replaces them altogether. Unless startsWithDial is set, the
        /// table is handed over ready to aim.
        /// </summary>
        public Table(
            string toss = "Head",
            AiLevel? computer = null,
            bool startsWithDial = false,
            ISoundDevice? speakers = null,
            Seat[]? seats = null)
        {
            Stage = new TestStage(app =>
            {
                GameServices.Start(app);
                Match = new(new()
                {
                    gameType = MatchSettings.BlackWhite,
                    toss = toss,
                    Seats = seats ?? [new("Mira", computer), new("Finn", computer)],
                    Random = new(7),
                    streakPocketData = new() { easy = 1, medium = 2, hard = 3, veryHard = 4 },
                });
                // The match has no clock of its own here: this node passes the time of each frame
                // on to it. Without it no phase would ever end.
                app.Root.Add(new Mover(Match));
                Board = app.Root.Add(new BoardView(Match));
                // Indexed by the number of the edge, so the order has to follow the Edge enum:
                // below, above, right, left. With two players just the first two places are used.
                Vector2[] places = [new(0, -740), new(0, 790), new(500, 0), new(-500, 0)];
                for (var edge = 0; edge < Match.Engine.numberOfPlayers; edge++)
                    app.Root.Add(Board.Placement.SliderAt((Edge)edge)).Place = Place.At(places[edge].X, places[edge].Y, 702, 72);
                if (Board.Ready is { } ready) app.Root.Add(ready).Place = Place.At(0, -880, 1000, 132);
            }, parts: new() { Sound = new(speakers) });
            // With the dial, one frame is enough and the formation can still be turned. Otherwise
            // the formation is fixed at once, and the wait lets the match get from there to
            // Aiming.
            if (startsWithDial) Stage.Step();
            else
            {
                Match.FixFormation();
                Stage.Wait(2.2f);
            }
        }

        /// <summary>
        /// Asked from the turn handler at each use, because the current striker belongs to the turn
        /// and a kept reference could be that of another seat.
        /// </summary>
        public Striker Striker => Match.Engine.turnHandler.currentStriker;

        /// <summary>Where a spot, counted in world units from the striker, is on the canvas.</summary>
        public Vector2 Spot(float x = 0, float y = 0) =>
            Stage.App.Do(() => Board.GetCanvasPosition(Striker) + new Vector2(x, y) * Board.Unit);

        public void Dispose() => Stage.Dispose();

        sealed class Mover(OfflineMatch match) : Node
        {
            protected override void OnFrame(float time) => match.Update(time);
        }
    }

    /// <summary>The pull leads away from the shot, and the speed grows with it up to the longest that counts.</summary>
    [Theory]
    [InlineData(0, 0, 0, -4, 0, 1)]
    [InlineData(0, 0, 3, 0, -1, 1)]
    [InlineData(1.19f, 0, 0, -1.465f, 0, 0.5f)]
    [InlineData(0, 0, 0, -0.39f, 0, 0)]
    [InlineData(1.22f, 0, 0, -4, 0, 0)]
    public void A_pull_shoots_away_from_the_finger(float pressX, float pressY, float toX, float toY, float directionX, float power)
    {
        using var table = new Table();
        // The pull counts from the striker's middle, not from where the finger came down: pressed
        // 1.19 to the side and let go at (0, -1.465), it still shoots straight ahead at half
        // power. At 1.22 the press no longer takes hold of the striker, and a pull of 0.39 is too
        // short to shoot.
        table.Stage.Drag(table.Spot(pressX, pressY), table.Spot(toX, toY));
        var velocity = table.Stage.App.Do(() => table.Board.Aim.velocity);
        var speed = power * table.Match.Engine.carromCustomPhyConfig.striker.mPower;
        // A power of 0 stands for no shot at all, so the match must still be aiming and the
        // velocity must be zero.
        Assert.Equal(power > 0 ? MatchPhase.Rolling : MatchPhase.Aiming, table.Match.Phase);
        Assert.Equal(speed, velocity.magnitude, 0.05f);
        Assert.Equal(directionX * speed, velocity.x, 0.05f);
    }

    [Theory]
    [InlineData("a second finger")]
    [InlineData("a lost focus")]
    [InlineData("the back key")]
    [InlineData("a screen")]
    [InlineData("the end of the turn")]
    public void A_pull_can_be_taken_back(string by)
    {
        using var table = new Table();
        var input = table.Stage.App.Input;
        // Press and move each get a frame of their own, so that the pull has begun before it is
        // drawn out to 2 units.
        input.Press(0, table.Spot());
        table.Stage.Step();
        input.Move(0, table.Spot(0, -2));
        table.Stage.Step();
        Assert.Equal(2, table.Board.Aim.GetAimLength(), 0.01f);
        // While a pull is on, the slider is locked, or a second finger could move the striker from
        // under the aim.
        Assert.False(table.Board.Placement.GetSlider(0).Interactable);

        // The second finger comes and goes while the first stays down, so it is its touch alone
        // that must end the pull.
        if (by == "a second finger")
        {
            input.Press(1, new(5, 5));
            table.Stage.Step();
            input.Release(1, new(5, 5));
        }
        else if (by == "a lost focus") input.CancelTouches();
        else if (by == "the back key") Assert.True(table.Stage.App.Do(table.Board.Aim.Cancel));
        else if (by == "a screen") table.Stage.App.Do(() => table.Board.Aim.Locks.Hold(table.Stage.App.Root));
        else table.Stage.App.Do(table.Match.PassTurn);
        table.Stage.Step();
        // The first finger is lifted where it would have shot with a length of 2. This shows that
        // the pull is really gone and not just hidden.
        input.Release(0, table.Spot(0, -2));
        table.Stage.Step();

        Assert.Equal(0, table.Board.Aim.GetAimLength());
        Assert.Equal(0, table.Striker.speed);
        Assert.NotEqual(MatchPhase.Rolling, table.Match.Phase);
        // After a cancelled pull the slider is free again. After the end of the turn it stays
        // locked, since the turn has passed to the other seat.
        Assert.Equal(by != "the end of the turn", table.Board.Placement.GetSlider(0).Interactable);
    }

    /// <summary>Knob and striker stand above each other, also for the seat at the top: its baseline begins on the screen's right.</summary>
    [Theory]
    [InlineData("Head", 0)]
    [InlineData("Tail", 1)]
    public void The_striker_stands_straight_above_or_below_the_knob(string toss, int seat)
    {
        using var table = new Table(toss);
        var slider = table.Board.Placement.GetSlider(seat);
        Assert.False(table.Board.Placement.GetSlider(1 - seat).Interactable);
        // Begins in the middle, then takes both ends and a point between them, so a mirrored
        // baseline would show at once: 0 and 1 would change sides.
        foreach (var share in new[] { 0.5f, 0, 0.3f, 1 })
        {
            table.Stage.App.Do(() => slider.Value = share);
            table.Stage.Step();
            // KnobX counts from the slider's left end, while ToCanvas takes points from its
            // middle, hence half the width is taken off. Just X is compared, as knob and striker
            // differ in height.
            var knob = table.Stage.App.Do(() => slider.ToCanvas(new(slider.KnobX - slider.Width / 2, 0)));
            Assert.Equal(knob.X, table.Spot().X, 1f);
        }
    }

    [Fact]
    public void Each_of_four_persons_slides_the_striker_beside_his_own_edge()
    {
        using var table = new Table(seats: [new("Mira"), new("Finn"), new("Zola"), new("Kabir")]);
        // The order in which the turn goes round, starting with seat 0 below. Each pass ends with
        // PassTurn, so another order would find the wrong slider free.
        foreach (var edge in new[] { Edge.Bottom, Edge.Left, Edge.Top, Edge.Right })
        {
            Assert.Equal([edge], Enum.GetValues<Edge>().Where(at => table.Board.Placement.SliderAt(at).Interactable));
            var slider = table.Board.Placement.SliderAt(edge);
            var knob = table.Stage.Middle(slider);
            var before = table.Spot();
            // Sliders at the sides run up and down, the others across. The striker has to cover
            // the same 150 on the canvas as the finger.
            var way = edge is Edge.Left or Edge.Right ? new Vector2(0, 150) : new Vector2(150, 0);
            table.Stage.Drag(knob, knob + way);
            Assert.InRange(Vector2.Distance(before + way, table.Spot()), 0, 1);
            table.Stage.App.Do(table.Match.PassTurn);
            table.Stage.Wait(0.6f);
        }
    }

    [Theory]
    [InlineData(2, 1)]
    [InlineData(4, 1)]
    [InlineData(4, 2)]
    [InlineData(4, 3)]
    public void Whatever_my_seat_I_play_from_the_bottom_and_for_my_mate_too(int seats, int own)
    {
        // Seats before own are computers and the rest are persons, so own is the first person's
        // seat. With 4 seats and own 2, seats 0 and 1 are computers.
        using var table = new Table(seats: [.. Enumerable.Range(0, seats).Select(seat => new Seat("", seat < own ? AiLevel.Easy : null))]);
        var board = table.Board;
        var slider = table.Board.Placement.SliderAt(Edge.Bottom);
        PlayFrom(own);
        if (seats == 2) return;
        // The other seats follow round the board from the left. For own 1 these are seats 2, 3 and
        // 0, the last one by way of 4 % 4.
        Assert.Equal([Edge.Left, Edge.Top, Edge.Right], Enumerable.Range(own + 1, 3).Select(seat => board.EdgeOf(seat % 4)));
        if (own != 1) return;

        // Turns the view half round in two seconds. Halfway through, the aim must be shut; after
        // 2.1 seconds seat 3, opposite seat 1, has the bottom edge.
        table.Stage.App.Do(() => board.Turning.Play(180, 2));
        table.Stage.Wait(1);
        Assert.False(board.Aim.isScreenStateRunning);
        table.Stage.Wait(1.1f);
        PlayFrom(3);
        Assert.Equal(90, table.Match.Engine.cameraManager.angleY);

        void PlayFrom(int seat)
        {
            // Passes turns until the wanted seat is on. It waits for Aiming before each pass, so
            // that a shot still rolling or a computer's move is over first.
            while (table.Match.Turn != seat)
            {
                table.Stage.Until(() => table.Match.Phase == MatchPhase.Aiming);
                table.Stage.App.Do(table.Match.PassTurn);
            }
            table.Stage.Until(() => slider.Interactable && board.Aim.isScreenStateRunning);
            // The right end of the slider must mean the right end of the baseline as the player
            // sees it. The engine's own position differs by seat, but in the view it is (3.3,
            // -3.841) each time.
            table.Stage.App.Do(() => slider.Value = 1);
            Assert.InRange(Vec2.Distance(table.Match.Engine.GetBoardConfig().GetPosition(seat, 1), table.Striker.ipos), 0, 0.001f);
            Assert.InRange(Vector2.Distance(new Vector2(3.3f, -3.841f) * board.Unit, board.ToView(table.Striker.ipos)), 0, 0.1f);
            table.Stage.Drag(table.Spot(), table.Spot(0, -0.6f));
            Assert.Equal(MatchPhase.Rolling, table.Match.Phase);
            // A pull straight down must shoot straight across the board, which is the way from the
            // seat's entry point through the origin, whatever the seat.
            Assert.InRange(Vec2.Angle(board.Aim.velocity, -table.Match.Engine.GetStrikerEntryPos(seat)), 0, 0.5f);
        }
    }

    [Fact]
    public void The_view_leaves_anothers_striker_where_the_match_puts_it()
    {
        var engine = Engine.Load(new());
        using var stage = new TestStage(app =>
        {
            GameServices.Start(app);
            app.Root.Add(new BoardView(engine));
        });
        // The puck lies on the upper baseline at 2, and the striker is set at 2.1, so that they
        // overlap. Had the view a say here, it would push the striker aside, as it does after a
        // slider is let go.
        engine.entityManager.GetEntity(0).setXY(2, 3.841f);
        engine.BeginTurn(1);
        engine.SetStrikerPos(2.1f, 3.841f);
        stage.Step(2);
        // Closing the panel is called by hand, as this too must leave the striker in place.
        stage.App.Do(() => engine.eventData.closePowerUpPanel!());
        Assert.Equal(new(2.1f, 3.841f), engine.turnHandler.currentStriker.ipos);
    }

    [Fact]
    public void The_striker_is_free_only_when_every_lock_is_open()
    {
        using var table = new Table();
        var app = table.Stage.App;
        var locks = table.Board.Aim.Locks;
        var (screen, banner, card) = app.Do(() => (app.Root.Add(new Node()), app.Root.Add(new Node()), app.Root.Add(new Node())));
        // While locks for as long as the node is active, Hold until it is released or its holder
        // is destroyed. The three are opened below in these three ways.
        locks.While(screen);
        locks.Hold(banner);
        locks.Hold(card);
        // Each round pulls first and opens one lock afterwards, so the pull is tried with three,
        // two and one lock shut. The pull after the loop is the first with none.
        foreach (var open in new Action[] { () => locks.Release(card), banner.Destroy, () => screen.Active = false })
        {
            table.Stage.Drag(table.Spot(), table.Spot(0, -2));
            Assert.Equal(MatchPhase.Aiming, table.Match.Phase);
            app.Do(open);
        }
        table.Stage.Drag(table.Spot(), table.Spot(0, -2));
        Assert.Equal(MatchPhase.Rolling, table.Match.Phase);
    }

    [Fact]
    public void Ready_ends_the_turning_and_goes()
    {
        using var table = new Table(startsWithDial: true);
        table.Stage.Click("btnReady");
        table.Stage.Wait(1);
        // Alive turns false when the button has left the stage, so this asks for more than a
        // hidden button.
        Assert.Equal((MatchPhase.Aiming, false), (table.Match.Phase, table.Board.Ready!.Alive));
    }

    [Fact]
    public void Keys_play_like_a_mouse_and_aim_no_finer()
    {
        using var table = new Table();
        var stage = table.Stage;
        var start = table.Striker.ipos;
        stage.Press(Key.Right);
        stage.Press(Key.Right);
        Assert.True(table.Striker.ipos.x > start.x + 0.1f);
        stage.Press(Key.Up);
        Assert.True(table.Board.Aim.IsPulling);
        stage.Wait(1);
        // The angle is that of the pull, not of the shot: 270 points straight down, and the
        // striker goes up.
        Assert.Equal(270, table.Board.Aim.GetAimDir(), 0.5f);

        // The smallest step is another pixel, and each aim is one that a finger on a pixel has.
        var pull = table.Board.Aim.GetAimLength() * table.Board.Unit;
        // The angle that one pixel takes up at the end of the pull. For a pull of 200 it is 1 /
        // 200 radian, about 0.29 degrees.
        var pixel = float.RadiansToDegrees(1 / pull);
        for (var step = 0; step < 5; step++)
        {
            var before = table.Board.Aim.GetAimDir();
            stage.App.Input.Press(Key.Right, shift: true);
            stage.Wait(1);
            // The lower bound proves that each press does turn the aim; the upper one leaves room
            // for rounding to whole pixels.
            Assert.InRange(table.Board.Aim.GetAimDir() - before, pixel / 2, 3 * pixel);
        }

        Assert.True(stage.App.Do(table.Board.Aim.Cancel));
        stage.Press(Key.Up);
        stage.Press(Key.Left);
        stage.Press(Key.Enter);
        Assert.Equal(MatchPhase.Rolling, table.Match.Phase);
        // Left turns the tip of the shot to the left, so the velocity points left and up, although
        // the pull itself goes down and to the right.
        Assert.True(table.Board.Aim.velocity is { x: < 0, y: > 0 });
    }

    /// <summary>However near: a quarter of the baseline is where a pull may begin. The hand may slip a little.</summary>
    [Theory]
    [InlineData("Head")]
    [InlineData("Tail")]
    public void A_click_on_the_own_baseline_puts_the_striker_there_and_costs_no_turn(string toss)
    {
        using var table = new Table(toss);
        // Each way counts from where the last click put the striker, so it stands in turn at 2,
        // 0.75, 1.9, 1.1, 1.55 and 1.05 from its start. The steps shrink to 0.45, close to the
        // nearest click that counts.
        foreach (var way in new[] { 2, -1.25f, 1.15f, -0.8f, 0.45f, -0.5f })
        {
            var goal = table.Striker.ipos.x + way;
            Click(table.Spot(way));
            Assert.Equal(goal, table.Striker.ipos.x, 0.1f);
        }
        var before = table.Striker.ipos;
        // The first two are off the baseline and the third, 0.34 aside, is too near the striker.
        // None may move it or shoot.
        foreach (var beside in new[] { table.Spot(0, 3), table.Spot(0.3f, 0.9f), table.Spot(0.34f) }) Click(beside);
        Assert.Equal((before, MatchPhase.Aiming), (table.Striker.ipos, table.Match.Phase));

        // Who holds on sees an aim. He may take it back, or shoot by it.
        table.Stage.App.Input.Press(0, table.Spot(0.9f));
        table.Stage.Wait(0.7f);
        // Cancel returns true because holding for 0.7 seconds has begun an aim. The release after
        // it must then neither shoot nor count as a click that moves the striker.
        Assert.True(table.Stage.App.Do(table.Board.Aim.Cancel));
        table.Stage.App.Input.Release(0, table.Spot(0.9f));
        table.Stage.Step(2);
        Assert.Equal((before, MatchPhase.Aiming), (table.Striker.ipos, table.Match.Phase));
        table.Stage.App.Input.Press(0, table.Spot(0.9f));
        // After 0.3 seconds the press may still become a click, so no aim shows yet. At 0.7 it
        // does, and letting go shoots.
        table.Stage.Wait(0.3f);
        Assert.False(table.Board.Aimer.IsShowing);
        table.Stage.Wait(0.4f);
        Assert.True(table.Board.Aimer.IsShowing);
        table.Stage.App.Input.Release(0, table.Spot(0.9f));
        table.Stage.Step();
        Assert.Equal(MatchPhase.Rolling, table.Match.Phase);

        void Click(Vector2 at)
        {
            // The finger slips by 6 and 4 canvas units over three frames, which must still pass as
            // a click and not as a pull.
            table.Stage.Drag(at, at + new Vector2(6, -4), frames: 3);
            table.Stage.Step();
            Assert.Equal(MatchPhase.Aiming, table.Match.Phase);
        }
    }

    [Fact]
    public void A_pull_right_after_an_arrow_key_counts()
    {
        using var table = new Table();
        table.Stage.Press(Key.Right);
        // Spot is asked after the key, so the press lands on the striker's new place. No wait
        // comes between, as the pull must not be lost to a move by key that is still under way.
        table.Stage.Drag(table.Spot(), table.Spot(0, -2));
        Assert.Equal(MatchPhase.Rolling, table.Match.Phase);
    }

    /// <summary>For who sits above, too, the tip goes where the arrow points. A key held since the last turn does nothing.</summary>
    [Theory]
    [InlineData("Head", 1)]
    [InlineData("Tail", -1)]
    public void Keys_aim_at_the_middle_of_the_board(string toss, int ahead)
    {
        using var table = new Table(toss);
        // A repeated press is what a key held down sends. It must not start a pull; the fresh
        // press below does.
        table.Stage.App.Input.Press(Key.Up, repeated: true);
        table.Stage.Step();
        Assert.False(table.Board.Aim.IsPulling);
        table.Stage.Press(Key.Up);
        table.Stage.Press(Key.Left, times: 10);
        table.Stage.Press(Key.Enter);
        var shot = table.Board.ToView(table.Board.Aim.velocity);
        // Ten presses to the left must tilt the shot, yet leave it steeper than 3 to 1. At X = -1,
        // Y has to be above 3 for the seat below and under -3 for the one above.
        Assert.True(shot.X < 0 && shot.Y * ahead > -3 * shot.X, $"{shot}");
    }

    [Fact]
    public void A_slider_let_go_over_a_puck_leaves_the_striker_beside_it()
    {
        using var table = new Table();
        var puck = table.Match.Engine.entityManager.GetEntity(0);
        var slider = table.Board.Placement.GetSlider(0);
        // Puts the puck on the baseline exactly where the drag of 1.65 units would leave the
        // striker.
        puck.setXY(1.65f, -3.841f);
        var knob = table.Stage.Middle(slider);
        table.Stage.Drag(knob, knob + new Vector2(1.65f * table.Board.Unit, 0));
        table.Stage.Step();
        Assert.True(Vec2.Distance(puck.ipos, table.Striker.ipos) >= puck.radius + table.Striker.radius - 0.001f);
        // The slider has to follow the striker to where it was pushed. The baseline runs from -3.3
        // to 3.3, so x = 1.65 would be 0.75 and x = 3.3 would be 1.
        Assert.Equal(table.Striker.x / 6.6f + 0.5f, slider.Value, 0.001f);
    }

    /// <summary>Whole degrees, halves to even; the first finger that is lifted ends it.</summary>
    [Fact]
    public void A_finger_turns_the_formation()
    {
        using var table = new Table(startsWithDial: true);
        // A puck right of the middle has an angle between -90 and 90 degrees. A quarter turn more
        // stays below 180, where Atan2 would jump to negative values.
        var puck = table.Match.Engine.entityManager.listEntity.First(body => body.x > 0.3f);
        var before = MathF.Atan2(puck.y, puck.x);
        // The finger goes round by 90.5 degrees, which must become 90 and not 91.
        table.Stage.Drag(At(10), At(100.5f), frames: 3);
        Assert.Equal(90, (MathF.Atan2(puck.y, puck.x) - before) * 180 / MathF.PI, 0.01f);
        table.Stage.Step();
        Assert.NotEqual(MatchPhase.Formation, table.Match.Phase);

        // A point 250 view units from the middle of the board, turned by the given degrees and
        // brought to the canvas.
        Vector2 At(float degrees) => table.Stage.App.Do(() =>
            table.Board.ToCanvas(Vector2.Transform(new(250, 0), Matrix3x2.CreateRotation(degrees * MathF.PI / 180))));
    }

    [Theory]
    [InlineData(0, 1, true, 0, -0.607f, 0, 1)] // straight at the puck in the middle
    [InlineData(1, 0, false, 4.9003f, -3.841f, -1, 0)] // to the right wall and back
    [InlineData(0.6f, -0.8f, false, 0.7945f, -4.9003f, 0.6f, 0.8f)] // to the lower wall, and on as it bounces
    public void The_way_of_a_shot_leads_to_the_first_puck_or_wall(
        float x, float y, bool isPuck, float contactX, float contactY, float onX, float onY)
    {
        var engine = Engine.Load(new()
        {
            coinFormationInfo = [new() { type = "Q", isActive = 1 }, new() { type = "W", z = 2, isActive = 1 }],
        });
        // Contact is where the way ends, and Direction is how it goes on. In the last case the
        // shot drops 1.0593 to the lower wall; at a slope of 0.6 to 0.8 it gets 0.7945 to the
        // right, then the y of its direction changes sign.
        var path = AimPath.Foretell(engine, new(0, -3.841f), new(x, y));
        Assert.Equal(isPuck, path.IsPuck);
        AssertNear(contactX, contactY, path.Contact);
        AssertNear(onX, onY, path.Direction);

        static void AssertNear(float x, float y, Vec2 found)
        {
            Assert.Equal(x, found.x, 0.001f);
            Assert.Equal(y, found.y, 0.001f);
        }
    }

    [Fact]
    public void The_dots_of_an_aim_that_rests_go_with_the_striker()
    {
        using var table = new Table();
        table.Board.Aim.SetAimDir(270);
        table.Board.Aim.SetAimLength(1);
        table.Stage.Step();
        var towardsPucks = table.Board.Aimer.Dots;
        // At the end of the baseline the way ahead passes the pucks and gets longer, so more dots
        // are needed. Had they not followed the striker, both counts would be equal and the range
        // below would fail.
        table.Match.Engine.SetStrikerPosBasedOnBounds(1);
        table.Stage.Step();
        Assert.InRange(towardsPucks, 1, table.Board.Aimer.Dots - 1);
    }

    [Fact]
    public void The_shine_runs_over_the_shooters_pucks_and_stops_with_the_shot()
    {
        using var table = new Table();
        Assert.All(table.Board.Pieces, piece => Assert.Equal(piece.Body.tag == CarromItemTag.W, piece.Shines));
        // The shine travels, so a puck that shines is not lit at each moment. Four seconds are
        // enough for the light to have reached one.
        table.Stage.Wait(4);
        Assert.Contains(table.Board.Pieces, piece => piece.Light > 0);
        table.Stage.App.Do(() => table.Match.Shoot(new(0, 20)));
        Assert.DoesNotContain(table.Board.Pieces, piece => piece.Light > 0);
    }

    [Fact]
    public void The_queen_shines_and_glows_before_the_shooters_last_puck()
    {
        using var table = new Table();
        var queen = table.Board.Pieces.Single(piece => piece.Body.tag == CarromItemTag.Q);
        Assert.False(queen.Shines || queen.Glows);
        var whites = table.Match.Engine.entityManager.listEntity.Where(body => body.tag == CarromItemTag.W);
        // Leaves a single white puck in play, so the queen is due as soon as the player of the
        // whites is on.
        foreach (var white in whites.Skip(1)) white.isActive = false;
        // The first pass gives the turn to the player of the blacks, who still has all of his, so
        // the queen stays dull. The second gives it back.
        table.Stage.App.Do(table.Match.PassTurn);
        table.Stage.Wait(1);
        Assert.False(queen.Shines || queen.Glows);
        table.Stage.App.Do(table.Match.PassTurn);
        table.Stage.Wait(1);
        Assert.True(queen.Shines && queen.Glows);
    }

    [Fact]
    public void Every_lobby_has_a_look()
    {
        using var table = new Table();
        table.Stage.App.Do(() =>
        {
            var background = table.Board.Parent!.Add(new Background());
            foreach (var lobby in GameManager.Instance.dataManager.appJSONData.lobby_setting.online)
            {
                // Both pictures are emptied before each lobby, or one left by the lobby before
                // could hide that this one has none.
                table.Board.Wood.Picture = null;
                background.Picture = null;
                LobbyLook.Apply(lobby.id.ToString(), isTeamUp: false, table.Board, background);
                Assert.NotNull(table.Board.Wood.Picture);
                Assert.NotNull(background.Picture);
            }
            var last = table.Board.Wood.Picture;
            LobbyLook.Apply("8 ", isTeamUp: true, table.Board, background);
            Assert.Same(last, table.Board.Wood.Picture);
        });
        // Of two entries for the same lobby the first one counts, and a lobby or list that is
        // missing gives an empty text, not null.
        var looks = new RootBoardBg { online = [new() { lobby = "1", Board = "a" }, new() { lobby = "1", Board = "b" }] };
        Assert.Equal(("a", "", ""), (looks.GetBoardForLobbyOnline("1"), looks.GetBoardForLobbyTeamUp("1"), looks.GetBGForLobbyOnline("2")));
    }

    [Fact]
    public void A_harder_hit_is_louder()
    {
        // Each speed gets a table of its own. All are dealt with the same seed, so the striker
        // meets the same formation and just the speed differs.
        var volumes = new[] { 9f, 16, 30 }.Select(speed =>
        {
            var speakers = new Listener();
            using var table = new Table(speakers: speakers);
            table.Stage.App.Do(() => table.Match.Shoot(new(0, speed)));
            table.Stage.Wait(1);
            Assert.All(speakers.Heard, sound => Assert.InRange(sound.Pitch, 0.95f, 1.05f));
            // Takes the first hit, which comes straight from the shot. Later ones depend on how
            // the pucks have scattered.
            return speakers.Heard.First(sound => sound.Clip == "StrikerHitPuck").Volume;
        }).ToArray();
        Assert.True(volumes[0] < volumes[1] && volumes[1] < volumes[2] && volumes[2] <= 1, string.Join(", ", volumes));
    }

    /// <summary>Two computers play to the end; the view follows without a fault and shows what is left.</summary>
    [Fact]
    public void The_board_follows_a_whole_match()
    {
        using var table = new Table(computer: AiLevel.VeryHard);
        table.Stage.App.Log.On = false;
        // Counts waits of five seconds, not real shots. The limit of 400 makes a match that never
        // ends fail below instead of running on forever.
        for (var shots = 0; table.Match.Phase != MatchPhase.Over && shots < 400; shots++)
        {
            table.Stage.Wait(5);
            if (shots % 10 == 0) table.Stage.Draw(width: 270);
        }
        Assert.Equal(MatchPhase.Over, table.Match.Phase);
        table.Stage.Wait(2);
        Assert.All(table.Board.Pieces, piece => Assert.Equal(piece.Body.isShown, piece.Active));
    }

    [Fact]
    public void The_camera_turns_the_shortest_way_and_comes_to_rest_at_the_boards_own_size()
    {
        using var table = new Table();
        var stage = table.Stage;
        var board = table.Board;
        Vector2 Striker() => Vector2.Round(stage.App.Do(() => GameUtility.WorldToCanvas(stage.App.Root, table.Striker.drawn)));
        var below = Striker();
        Assert.True(below is { X: 0, Y: < -200 });
        stage.App.Do(() => AnimationManager.RotateCam(board, 270, 1));
        stage.Wait(1.1f);
        // From 0 to 270 the short way is 90 backwards, so the angle rests at -90. The striker goes
        // from below to the left: (0, -400) would become (-400, 0).
        Assert.Equal((-90, new(below.Y, 0)), (board.Turning.Angle, Striker()));

        stage.App.Do(() => AnimationManager.PanInOutCamera(board, toTosize: 10, fromSize: 20, duration: 1));
        // The scale begins at 10 / 20 and must end at 1, whatever sizes were given.
        Assert.Equal(0.5f, board.Scale);
        stage.Wait(1.1f);
        Assert.Equal(1, board.Scale);
    }
}
