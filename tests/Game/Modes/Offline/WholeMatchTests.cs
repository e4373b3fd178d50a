/*
 * Plays offline matches from the menu to the result through the screen, so that scenes, touch
 * input and rules are tried together. Start loads the first scene, the tests click their way to a
 * table, and Table waits for its formation phase and returns its main object. Play then goes from
 * turn to turn, asks an AI adviser for a shot and has Shoot turn it into a tap and a pull, until
 * the match has a result.
 */
using System.Numerics;
using Strivane.Carrom;
using Strivane.Game.Modes.Offline;

namespace Strivane.Game.Tests;

/// <summary>Whole matches on one device as players play them: they read the screen, tap and pull.</summary>
public class WholeMatchTests
{
    static TestStage Start(float width, float height)
    {
        var stage = new TestStage(app =>
        {
            GameServices.StartPastSignIn(app);
            app.Scenes.Load(GameScenes.First);
        }, width, height);
        stage.See("BtnVsComputer");
        return stage;
    }

    static LocalVsGameStateMain Table(TestStage stage)
    {
        // The pattern fails while Instance is null or its match is in another phase, so this wait
        // also backs the null-forgiving return below.
        stage.Until(() => LocalVsGameStateMain.Instance is { Match.Phase: MatchPhase.Formation }, 10);
        stage.Wait(0.6f);
        return stage.App.Do(() => LocalVsGameStateMain.Instance!);
    }

    /// <summary>Plays for every person at the table until the result shows.</summary>
    static void Play(TestStage stage, LocalVsGameStateMain main)
    {
        var match = main.Match;
        // Kept in seat order, because the loop indexes them by match.Turn. The last argument is
        // built from 1 for seat 0 and 2 for seat 1, so the two differ but stay the same from run
        // to run.
        var advisers = new[] { 0, 1 }.Select(seat => new AI(match.Engine, match.Rules, seat, AiLevel.VeryHard,
            new() { easy = 99, medium = 99, hard = 99, veryHard = 99 }, new(), new((ulong)seat + 1))).ToArray();
        stage.Tap(stage.Middle(main.Board) + new Vector2(0, 120));
        while (true)
        {
            // A result has to end the wait too, or the loop would hang on CanShoot after the
            // deciding shot.
            stage.Until(() => match.CanShoot || match.Result != null, 60);
            if (match.Result != null) break;
            // Without advice the striker goes straight across from the middle, at 12 for seat 0
            // and -12 for seat 1, so that the match still moves on.
            if (stage.App.Do(advisers[match.Turn].GetShot) is { } shot) Shoot(stage, main, shot.pos.x, shot.velocity);
            else Shoot(stage, main, 0, new(0, match.Turn == 0 ? 12 : -12));
        }
        Assert.False(stage.App.Do(() => main.AsksBeforeClosing() || main.WayOut.ClosesWindow), "A decided match holds the window");
        stage.See("TxtLocalPlayer1Name");
    }

    /// <summary>Taps the slider where the striker shall stand, pulls back, and lets go.</summary>
    static void Shoot(TestStage stage, LocalVsGameStateMain main, float x, Vec2 velocity)
    {
        var board = main.Board;
        var input = stage.App.Input;
        var slider = board.Placement.GetSlider(main.Match.Turn);
        var baseline = stage.App.Do(() => board.ToCanvas(board.ToView(new(x, 0))));
        stage.Tap(stage.Middle(slider) with { X = baseline.X });
        // Read after the tap, which moves the striker: the press below has to land where it stands
        // now.
        var striker = stage.App.Do(() => board.GetCanvasPosition(main.Match.Engine.turnHandler.currentStriker));
        // Turns speed into distance: a velocity as long as mPower takes the longest pull, one half
        // as long takes half of it. The finger goes against the shot, hence the subtraction in the
        // next step.
        var pull = velocity * (LongestPull(stage) / main.Match.Engine.carromCustomPhyConfig.striker.mPower);
        var finger = stage.App.Do(() => board.ToCanvas(board.ToLocal(striker) - board.ToView(pull)));
        input.Press(0, striker);
        stage.Step();
        input.Move(0, finger);
        stage.Step(60);
        input.Release(0, finger);
        stage.Step();
    }

    static float LongestPull(TestStage stage) => stage.App.Do(() => GameManager.Instance.strikerPhysics.MaxDistanceFromStriker);

    [Fact]
    public void A_game_chosen_as_a_step_begins_at_once_and_its_board_writes_to_the_log()
    {
        using var stage = Start(1366, 768);
        stage.Click("BtnVsComputer");
        stage.See("btn_Play");
        stage.App.Do(stage.App.Root.FindDown<GameTypeSelection>()!.OnclickFreeStyle);
        var main = Table(stage);
        Assert.False(main.Match.Settings.isBlackWhite);

        stage.Click("btnReady");
        stage.Until(() => main.Match.CanShoot);
        Shoot(stage, main, 0, new(0, 12));
        stage.Until(() => main.Match.totalStrikeCount == 2, 20);
        foreach (var line in new[] { "__Streak: Consecutive shots allowed: ", "Outcomes -" })
            Assert.Contains(stage.App.Log.Lines, written => written.StartsWith(line));
    }

    [Fact]
    public void Against_the_computer_from_the_menu_to_the_next_match()
    {
        using var stage = Start(1366, 768);
        stage.Click("BtnVsComputer");
        stage.Click("btn1");
        stage.Click("btn_Black");
        stage.Click("btn_Play");
        var main = Table(stage);
        var settings = main.Match.Settings;
        // With black picked, seat 0 holds B and the first turn falls to seat 1, the computer.
        Assert.Equal((CarromItemTag.B, 6, 1), (settings.GetPlayerCoinTypeOnIndex(0), settings.EachCoinCount, main.Match.Turn));

        Play(stage, main);
        // The match may go either way, so the expected texts and counters follow the winner. A
        // result without a winner would be treated as lost here.
        var isWon = main.Match.Result!.Winner == 0;
        Assert.Equal(isWon ? "You won" : "You lost", stage.Read("TxtLocalWinLoseSentence1"));
        Assert.Equal(isWon ? "You" : "Computer", stage.Read("TxtLocalPlayer1Name"));
        var profile = stage.App.Do(() => GameManager.Instance.dataManager.PlayerProfileData);
        Assert.Equal(isWon ? (1, 0) : (0, 1), (profile.offlineCOMBWW, profile.offlineCOMBWL));

        stage.Click("BtnLocalPlayAgain");
        // This also passes while Instance is null between two scenes; Table then waits for the new
        // match itself.
        stage.Until(() => LocalVsGameStateMain.Instance != main);
        Assert.Equal(CarromItemTag.B, Table(stage).Match.Settings.GetPlayerCoinTypeOnIndex(0));
    }

    [Fact]
    public void Two_at_one_device_from_their_names_to_the_menu()
    {
        using var stage = Start(1080, 1920);
        stage.Click("BtnPassPlay");
        stage.Click("Player1");
        stage.Type("Anna");
        stage.Click("Player2");
        stage.Type("Annabel");
        stage.Click("btn_Play");
        var main = Table(stage);
        Assert.Equal(["Anna", "Annabel"], main.Match.Settings.Seats.Select(seat => seat.Name));

        Play(stage, main);
        var winner = main.Match.Settings.Seats[main.Match.Result!.Winner!.Value].Name;
        Assert.Equal((winner, $"{winner} Won"), (stage.Read("TxtLocalPlayer1Name"), stage.Read("TxtLocalWinLoseSentence1")));

        stage.Click("BtnLocalMenu");
        stage.See("BtnVsComputer");
    }
}
