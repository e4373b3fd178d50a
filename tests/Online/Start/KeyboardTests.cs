using Strivane.Carrom;
using Strivane.Game.Modes.Offline;

namespace Strivane.Game.Tests;

/// <summary>A player who has no mouse.</summary>
public sealed class KeyboardTests : IDisposable
{
    readonly World world = new();
    TestGame game = null!;

    public void Dispose() => world.Dispose();

    /// <summary>Goes on with Tab until a control is framed, and presses it.</summary>
    void Choose(string name)
    {
        game.See(name);
        game.Wait(1);
        for (var steps = 0; !IsFramed(name); steps++)
        {
            Assert.True(steps < 60, $"Tab never came to {name}");
            game.Press(Key.Tab);
        }
        game.Press(Key.Enter);
        game.Step(3);
    }

    bool IsFramed(string name) => game.App.Input.Steps.Framed is { } framed && framed == game.Shown(name);

    /// <summary>Presses the screen's main button.</summary>
    void GoOn(string main)
    {
        game.See(main);
        game.Wait(1);
        game.Press(Key.Enter);
    }

    void Shoot(BoardView board, float x, Vec2 velocity)
    {
        var striker = board.Engine.turnHandler.currentStriker;
        for (var steps = 0; steps < 200 && Math.Abs(striker.ipos.x - x) > 0.03f; steps++)
            game.Press(striker.ipos.x < x ? Key.Right : Key.Left, shift: Math.Abs(striker.ipos.x - x) < 0.2f);
        game.Press(Key.Up);
        game.Wait(0.5f);
        var turn = MathF.IEEERemainder(AIStrikerHandler.GetAimDir(velocity) - board.Aim.GetAimDir(), 360);
        game.Press(turn > 0 ? Key.Right : Key.Left, (int)MathF.Round(Math.Abs(turn)));
        game.Wait(0.5f);
        var pull = game.App.Do(() => board.Aim.CalculateDistanceFromStriker(velocity)) - board.Aim.GetAimLength();
        var longest = game.App.Do(() => GameManager.Instance.strikerPhysics.MaxDistanceFromStriker);
        game.Press(pull > 0 ? Key.Up : Key.Down, (int)(Math.Abs(pull) / longest / 0.05f));
        game.Press(Key.Enter);
    }

    [Fact]
    public void Signs_in_plays_a_match_to_its_end_changes_a_setting_and_leaves()
    {
        game = world.Start();
        GoOn("PlayAsGuestButton");
        GoOn("DoneButton");
        game.UntilOnline();

        Choose("BtnVsComputer");
        GoOn("btn_Play");
        GoOn("btnReady");
        var match = game.App.Do(() => LocalVsGameStateMain.Instance!.Match);
        var board = game.App.Do(() => LocalVsGameStateMain.Instance!.Board);
        var adviser = new AI(match.Engine, match.Rules, 0, AiLevel.VeryHard,
            new() { easy = 99, medium = 99, hard = 99, veryHard = 99 }, new(), new(1));
        while (true)
        {
            game.Until(() => (match.CanShoot && match.Turn == 0 && board.Aim.isScreenStateRunning) || match.Result != null, 60);
            if (match.Result != null) break;
            var shot = game.App.Do(adviser.GetShot);
            Shoot(board, shot?.pos.x ?? 0, shot?.velocity ?? new(0, 12));
            game.Until(() => !match.CanShoot || match.Result != null, 5);
        }
        Choose("BtnLocalMenu");

        Choose("btn_Settings");
        var music = game.App.Settings.GetInt(Constant.keyMusic, 1);
        Choose("Music");
        Assert.Equal(1 - music, game.App.Settings.GetInt(Constant.keyMusic, 1));
        game.Back();
        game.See("BtnVsComputer");
        game.Wait(1);
        game.Back();
        Choose("ok");
        Assert.True(game.App.Quitting);
    }

    [Fact]
    public void Learns_the_game_and_turns_over_the_cards_of_a_chest()
    {
        game = world.Newcomer();
        GoOn("PlayAsGuestButton");
        GoOn("DoneButton");
        game.See("CoinGroup");
        game.Wait(1);
        game.Press(Key.Left, 16);
        game.Until(() => game.Read("txtHeading") == "Slide the striker to the far right");
        for (var taps = 0; taps < 20; taps++)
        {
            game.Press(Key.Right);
            game.Wait(0.6f);
        }
        game.Until(() => game.Read("txtHeading") == "Pull the striker back, then let go");
        game.Press(Key.Up);
        game.Press(Key.Right, 10);
        game.Press(Key.Up, 10);
        game.Press(Key.Enter);
        GoOn("BtnOk");
        game.See("FTUESearchingPlayerPanel");

        game = world.SignIn("Annika");
        game.Change(player =>
        {
            player.Pay("test", 0, 100);
            player.Chests = [new("c0", 2, 0, 1, false, false, world.Now)];
        });
        game.StartAgain();
        Choose("Chest1/Niche");
        Choose("OpenNow");
        game.See("CardShowcase");
        // He hammers, and goes on when the cards are over: what they hold can still be seen.
        for (var presses = 0; presses < 80; presses++)
        {
            game.Press(Key.Enter);
            game.Wait(0.25f);
        }
        Assert.Null(game.Shown("CardShowcase"));
        GoOn("BtnCollect");
        game.Until(() => ViewManager.GetEnabledView() == null, 2);
    }
}
