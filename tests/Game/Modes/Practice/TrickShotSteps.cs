/*
 * Gives the trick shot tests their stored progress and their ways of playing a level. HavePlayed
 * writes the progress and is meant to run before the scene that shows it is loaded. Solve and
 * SolveByHand go through the recorded strokes of a level, and both call AtLevel before each one,
 * so that a stroke starts when the striker can be pulled. Solve sets position and speed directly,
 * while SolveByHand goes through slider and pointer.
 */
using System.Numerics;
using Strivane.Carrom;
using Strivane.Carrom.Tests;
using Strivane.Game.Modes.Practice;

namespace Strivane.Game.Tests;

/// <summary>What tests do at a trick shot.</summary>
public static class TrickShotSteps
{
    static readonly Dictionary<int, Stroke[]> solutions = Level.ReadSolutions();

    /// <summary>The stars of somebody who has played before, and needs no hints.</summary>
    public static void HavePlayed(params int[] stars)
    {
        App.Current.Settings.Set(Constant.prefasFTUEtrickshotGame, 100);
        App.Current.Settings.Set(Constant.prefasFTUEtrickshotLevel, 100);
        // The first entry belongs to level 1, and no arguments leave no level played.
        GameManager.Instance.dataManager.tsCompletedLevels.data = [.. stars];
        GameManager.Instance.dataManager.SaveTsLevelCompletedData();
    }

    extension(TestStage stage)
    {
        /// <summary>Steps until the striker of a level can be pulled.</summary>
        public TsGameStateMain AtLevel(int number)
        {
            stage.Until(() => IsAt(TsGameStateMain.Instance), failure: $"Level {number} couldn't be played");
            return stage.App.Get<TsGameStateMain>();

            // Levels count from 1 and LevelIndex from 0. Checking it keeps a level that is still
            // loaded from passing for the next one.
            bool IsAt(TsGameStateMain? main) =>
                main is { Board.Aim: { IsActivated: true, isScreenStateRunning: true } } && main.LevelIndex == number - 1;
        }

        /// <summary>Plays a level's solution to the bit, with a second for each shot's placing and pulling.</summary>
        public void Solve(int number)
        {
            foreach (var shot in solutions[number])
            {
                var main = stage.AtLevel(number);
                stage.Wait(1);
                stage.App.Do(() =>
                {
                    main.Match.Engine.SetStrikerPos(shot.x, -BoardMeasures.BaselineDistance);
                    main.Board.Aim.Shoot(new(shot.vx, shot.vy));
                });
            }
            // Game over comes with a failed try as well, so callers have to check the result
            // themselves.
            stage.Until(() => TsGameStateMain.Instance!.isGameOver);
        }

        /// <summary>Plays it with the mouse: slides the striker, pulls and lets go.</summary>
        public void SolveByHand(int number)
        {
            foreach (var shot in solutions[number])
            {
                var board = stage.AtLevel(number).Board;
                var slider = stage.Middle(board.Placement.SliderAt(Edge.Bottom));
                stage.Drag(KnobAt(board.Engine.turnHandler.currentStriker.x), KnobAt(shot.x));
                stage.Wait(0.2f);
                stage.Pull(new(shot.vx, shot.vy));

                // Keeps the slider's height and takes the canvas x that matches a striker position
                // on the board.
                Vector2 KnobAt(float x) => slider with { X = board.ToCanvas(board.ToView(new(x, 0))).X };
            }
        }

        public void Pull(Vec2 velocity)
        {
            var board = stage.App.Get<BoardView>();
            var striker = board.Engine.turnHandler.currentStriker.ipos;
            // A velocity as long as mPower takes the full pull, and shorter ones take their share.
            // The finger ends on the side away from the shot.
            var pull = velocity * (BoardMeasures.FullPull / board.Engine.carromCustomPhyConfig.striker.mPower);
            var finger = board.ToCanvas(board.ToView(striker - pull));
            stage.App.Input.Press(0, board.ToCanvas(board.ToView(striker)));
            stage.Step();
            stage.App.Input.Move(0, finger);
            stage.Wait(0.8f);
            stage.App.Input.Release(0, finger);
            stage.Step(2);
        }
    }
}
