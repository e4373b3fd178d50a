using System.Numerics;
using Strivane.Carrom;
using Strivane.Stage;

namespace Strivane.Game.Tests;

public class BoardTests
{
    /// <summary>A match of two persons at its first shot, played as a scene plays it.</summary>
    sealed class Table : IDisposable
    {
        public readonly TestStage Stage;
        public OfflineMatch Match = null!;
        public BoardView Board = null!;

        public Table(string toss = "Head", AiLevel? computer = null, bool startsWithDial = false, ISoundDevice? speakers = null)
        {
            Stage = new TestStage(app =>
            {
                GameServices.Start(app);
                Match = new(new()
                {
                    gameType = MatchSettings.BlackWhite,
                    toss = toss,
                    Seats = [new("Mira", computer), new("Finn", computer)],
                    Random = new(7),
                    streakPocketData = new() { easy = 1, medium = 2, hard = 3, veryHard = 4 },
                });
                app.Root.Add(new Mover(Match));
                Board = app.Root.Add(new BoardView(Match));
                for (var seat = 0; seat < 2; seat++)
                    app.Root.Add(Board.Placement.GetSlider(seat)).Place = Place.Top(0, seat == 0 ? -1700 : -170, 702, 72);
            }, parts: new() { Sound = new(speakers) });
            if (startsWithDial) Stage.Step();
            else
            {
                Match.FixFormation();
                Stage.Wait(2.2f);
            }
        }

        public Striker Striker => Match.Engine.turnHandler.currentStriker;

        /// <summary>Where a spot, counted in world units from the striker, is on the canvas.</summary>
        public Vector2 Spot(float x = 0, float y = 0) => Stage.App.Do(() => Board.GetCanvasPosition(Striker) + new Vector2(x, y) * Board.Unit);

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
        table.Stage.Drag(table.Spot(pressX, pressY), table.Spot(toX, toY));
        var velocity = table.Stage.App.Do(() => table.Board.Aim.velocity);
        var speed = power * table.Match.Engine.carromCustomPhyConfig.striker.mPower;
        Assert.Equal(power > 0 ? MatchPhase.Rolling : MatchPhase.Aiming, table.Match.Phase);
        Assert.Equal(speed, velocity.magnitude, 0.05f);
        Assert.Equal(directionX * speed, velocity.x, 0.05f);
    }

    [Theory]
    [InlineData("a second finger")]
    [InlineData("a lost focus")]
    [InlineData("the back key")]
    [InlineData("the end of the turn")]
    public void A_pull_can_be_taken_back(string by)
    {
        using var table = new Table();
        var input = table.Stage.App.Input;
        input.Press(0, table.Spot());
        table.Stage.Step();
        input.Move(0, table.Spot(0, -2));
        table.Stage.Step();
        Assert.Equal(2, table.Board.Aim.GetAimLength(), 0.01f);
        Assert.False(table.Board.Placement.GetSlider(0).Interactable);

        if (by == "a second finger")
        {
            input.Press(1, new(5, 5));
            table.Stage.Step();
            input.Release(1, new(5, 5));
        }
        else if (by == "a lost focus") input.CancelTouches();
        else if (by == "the back key") Assert.True(table.Stage.App.Do(table.Board.Aim.Cancel));
        else table.Stage.App.Do(table.Match.PassTurn);
        table.Stage.Step();
        input.Release(0, table.Spot(0, -2));
        table.Stage.Step();

        Assert.Equal(0, table.Board.Aim.GetAimLength());
        Assert.Equal(0, table.Striker.speed);
        Assert.NotEqual(MatchPhase.Rolling, table.Match.Phase);
        Assert.Equal(by != "the end of the turn", table.Board.Placement.GetSlider(0).Interactable);
    }

    /// <summary>Knob and striker stand above each other, also for the seat at the top, whose baseline begins on the screen's right.</summary>
    [Theory]
    [InlineData("Head", 0)]
    [InlineData("Tail", 1)]
    public void The_striker_stands_straight_above_or_below_the_knob(string toss, int seat)
    {
        using var table = new Table(toss);
        var slider = table.Board.Placement.GetSlider(seat);
        Assert.False(table.Board.Placement.GetSlider(1 - seat).Interactable);
        foreach (var share in new[] { 0.5f, 0, 0.3f, 1 })
        {
            table.Stage.App.Do(() => slider.Value = share);
            table.Stage.Step();
            var knob = table.Stage.App.Do(() => slider.ToCanvas(new(slider.KnobX - slider.Width / 2, 0)));
            Assert.Equal(knob.X, table.Spot().X, 1f);
        }
    }

    [Fact]
    public void A_slider_let_go_over_a_puck_leaves_the_striker_beside_it()
    {
        using var table = new Table();
        var (puck, slider) = (table.Match.Engine.entityManager.GetEntity(0), table.Board.Placement.GetSlider(0));
        puck.setXY(1.65f, -3.841f);
        var knob = table.Stage.Middle(slider);
        table.Stage.Drag(knob, knob + new Vector2(1.65f * table.Board.Unit, 0));
        table.Stage.Step();
        Assert.True(Vec2.Distance(puck.ipos, table.Striker.ipos) >= puck.radius + table.Striker.radius - 0.001f);
        Assert.Equal(table.Striker.x / 6.6f + 0.5f, slider.Value, 0.001f);
    }

    /// <summary>Whole degrees, halves to even; the first finger that is lifted ends it.</summary>
    [Fact]
    public void A_finger_turns_the_formation()
    {
        using var table = new Table(startsWithDial: true);
        var puck = table.Match.Engine.entityManager.listEntity.First(body => body.x > 0.3f);
        var before = MathF.Atan2(puck.y, puck.x);
        table.Stage.Drag(At(10), At(100.5f), frames: 3);
        Assert.Equal(90, (MathF.Atan2(puck.y, puck.x) - before) * 180 / MathF.PI, 0.01f);
        table.Stage.Step();
        Assert.NotEqual(MatchPhase.Formation, table.Match.Phase);

        Vector2 At(float degrees) => table.Stage.App.Do(() =>
            table.Board.ToCanvas(Vector2.Transform(new(250, 0), Matrix3x2.CreateRotation(degrees * MathF.PI / 180))));
    }

    [Theory]
    [InlineData(0, 1, true, 0, -0.607f, 0, 1)]     // straight at the puck in the middle
    [InlineData(1, 0, false, 4.9003f, -3.841f, -1, 0)] // to the right wall and back
    [InlineData(0.6f, -0.8f, false, 0.7945f, -4.9003f, 0.6f, 0.8f)]
    public void The_way_of_a_shot_leads_to_the_first_puck_or_wall(float x, float y, bool isPuck, float contactX, float contactY, float onX, float onY)
    {
        var engine = Engine.Load(new() { coinFormationInfo = [new() { type = "Q", isActive = 1 }, new() { type = "W", z = 2, isActive = 1 }] });
        var path = AimPath.Foretell(engine, new(0, -3.841f), new(x, y));
        Assert.Equal(isPuck, path.IsPuck);
        Assert.All([(contactX, path.Contact.x), (contactY, path.Contact.y), (onX, path.Direction.x), (onY, path.Direction.y)], pair => Assert.Equal(pair.Item1, pair.Item2, 0.001f));
    }

    [Fact]
    public void The_shine_runs_over_the_shooters_pucks_and_stops_with_the_shot()
    {
        using var table = new Table();
        Assert.All(table.Board.Pieces, piece => Assert.Equal(piece.Body.tag == CarromItemTag.W, piece.Shines));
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
        foreach (var white in table.Match.Engine.entityManager.listEntity.Where(body => body.tag == CarromItemTag.W).Skip(1)) white.isActive = false;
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
                (table.Board.Wood.Picture, background.Picture) = (null, null);
                LobbyLook.Apply(lobby.id.ToString(), isTeamUp: false, table.Board, background);
                Assert.NotNull(table.Board.Wood.Picture);
                Assert.NotNull(background.Picture);
            }
            var last = table.Board.Wood.Picture;
            LobbyLook.Apply("8 ", isTeamUp: true, table.Board, background);
            Assert.Same(last, table.Board.Wood.Picture);
        });
        var looks = new RootBoardBg { online = [new() { lobby = "1", Board = "a" }, new() { lobby = "1", Board = "b" }] };
        Assert.Equal(("a", "", ""), (looks.GetBoardForLobbyOnline("1"), looks.GetBoardForLobbyTeamUp("1"), looks.GetBGForLobbyOnline("2")));
    }

    [Fact]
    public void A_harder_hit_is_louder()
    {
        var volumes = new[] { 9f, 16, 30 }.Select(speed =>
        {
            var speakers = new Speakers();
            using var table = new Table(speakers: speakers);
            table.Stage.App.Do(() => table.Match.Shoot(new(0, speed)));
            table.Stage.Wait(1);
            Assert.All(speakers.Heard, sound => Assert.InRange(sound.Pitch, 0.95f, 1.05f));
            return speakers.Heard.First(sound => sound.Clip == "StrikerHitPuck").Volume;
        }).ToArray();
        Assert.True(volumes[0] < volumes[1] && volumes[1] < volumes[2] && volumes[2] <= 1, string.Join(", ", volumes));
    }

    sealed class Speakers : ISoundDevice, ISoundPlayback
    {
        public readonly List<(string Clip, float Volume, float Pitch)> Heard = [];

        public bool Paused { set { } }

        public ISoundPlayback Start(string path, float volume, float pitch, bool loop)
        {
            Heard.Add((Path.GetFileNameWithoutExtension(path), volume, pitch));
            return this;
        }

        public float Gain { set { } }

        public void Stop() { }

        public void Dispose() { }
    }

    /// <summary>Two computers play to the end; the view follows without a fault and shows what is left.</summary>
    [Fact]
    public void The_board_follows_a_whole_match()
    {
        using var table = new Table(computer: AiLevel.VeryHard);
        table.Stage.App.Log.On = false;
        for (var shots = 0; table.Match.Phase != MatchPhase.Over && shots < 400; shots++)
        {
            table.Stage.Wait(5);
            if (shots % 10 == 0) table.Stage.Draw(width: 270);
        }
        Assert.Equal(MatchPhase.Over, table.Match.Phase);
        table.Stage.Wait(2);
        Assert.All(table.Board.Pieces, piece => Assert.Equal(piece.Body.isShown, piece.Active));
    }
}
