/*
 * Tests how the older match's computer players choose their shots. SVAI plans a StrikerShotData
 * through Shot, and Played tries it on a copy of the board, so many shots can be judged without
 * changing the match. The oldest player works through GameController instead: pucks list their
 * candidates, CheckStrikerPosition starts the choice, and the force turns up later in _CompForce.
 * A test first lays its own pucks or sets the level, then asks for a shot.
 */
using System.Numerics;
using Strivane.Carrom.Legacy;
using Strivane.Game.Modes.Legacy;

namespace Strivane.Game.Tests;

/// <summary>The two computer players of the older match.</summary>
public sealed class OlderComputerTests : IDisposable
{
    readonly OlderTable table = new OlderTable("GameScene", GameType.blackAndWhite).Begun();

    /// <summary>
    /// The field above is filled first, so the match has already begun here. One shot is counted as
    /// played, because a count of 0 would make the oldest player open the game, and the striker is
    /// put on the computer's baseline at positive Z.
    /// </summary>
    public OlderComputerTests()
    {
        Computer.difficultyLevel = 5;
        table.Match._TurnCounterPermatch = 1;
        table.Striker.position = BoardFrame.At(0, SVStriker.positionZ);
    }

    SVAI Computer => table.App.Get<SVAI>();

    public void Dispose() => table.Dispose();

    [Fact]
    public void The_expert_pockets_nearly_every_puck_that_lies_alone_before_him_and_keeps_his_striker()
    {
        // Eleven columns from -4 to 4 and nine rows from -4 to 2.4 make 99 places. The bound of
        // 0.98 is 97.02, so at least 98 must succeed and only one may miss.
        var places = (from x in Enumerable.Range(-5, 11) from z in Enumerable.Range(-5, 9) select (X: 0.8f * x, Z: 0.8f * z)).ToArray();
        var fallen = places.Count(place =>
        {
            table.Lay("", "", ('B', place.X, place.Z));
            // The pattern matches a list with the black puck alone, so a shot that pockets the
            // striker as well counts as a miss.
            return Played(Shot()) is [Tags.Black];
        });
        Assert.InRange(fallen, 0.98 * places.Length, places.Length);
    }

    /// <summary>
    /// Black puck and queen lie as mirror images to the left and right of the middle, so the choice
    /// hangs on the earned puck: without one the black falls, with one the queen.
    /// </summary>
    [Theory]
    [InlineData("", Tags.Black)]
    [InlineData("B", Tags.Queen)]
    public void The_queen_is_taken_once_a_puck_has_been(string earned, string falls)
    {
        table.Lay("", earned, ('B', -3.5f, -2), ('Q', 3.5f, -2), ('W', -4.4f, 4.4f));
        Assert.Equal([falls], Played(Shot()));
    }

    /// <summary>
    /// Eight earned blacks leave one to go. Four whites stand 0.51 from the queen on her four
    /// sides, so no way to a pocket is open and she is hit directly with the full 1000. Once the
    /// previous outcome is QUEEN, the black puck has to be pocketed as her cover instead.
    /// </summary>
    [Fact]
    public void With_one_puck_to_go_a_walled_in_queen_is_hit_unless_she_awaits_her_cover()
    {
        table.Lay("", "BBBBBBBB", ('B', -3.5f, -2), ('Q', 3, 0), ('W', 3, -0.51f), ('W', 3.51f, 0), ('W', 2.49f, 0), ('W', 3, 0.51f));
        var shot = Shot();
        Assert.Equal((1000, BoardFrame.YawOf(new(3 - shot.posX, 0, -SVStriker.positionZ))), (shot.force, shot.angle));
        table.Match._PrevOutcome = GameOutcomes.QUEEN;
        Assert.Equal([Tags.Black], Played(Shot()));
    }

    [Theory]
    [InlineData(1, 0.25, 10)]
    [InlineData(4, 0.85, 5)]
    public void A_lower_level_spoils_its_share_of_the_shots(int level, double kept, float stray)
    {
        table.Lay("", "", ('B', -3.5f, -2));
        // The shot at level 5 is the yardstick; an equal angle at the lower level means that the
        // shot was not spoilt.
        var planned = Shot();
        Computer.difficultyLevel = level;
        var shots = Enumerable.Range(0, 2000).Select(_ => Shot()).ToArray();
        // With 2000 shots the share scatters by about 0.01, so a margin of 0.06 keeps chance from
        // failing the test.
        Assert.InRange(shots.Count(shot => shot.angle == planned.angle) / 2000.0, kept - 0.06, kept + 0.06);
        Assert.All(shots, shot =>
        {
            Assert.InRange(shot.angle, planned.angle - stray - 0.01f, planned.angle + stray + 0.01f);
            Assert.InRange(shot.force, 0.69f * planned.force, 1000);
        });
    }

    [Fact]
    public void Only_the_higher_levels_drive_a_puck_along_the_cushion_behind_them()
    {
        table.Lay("", "", ('B', 0, 5.005f), ('W', -4.3f, 4.95f), ('W', 4.3f, 4.95f));
        var punch = Shot();
        // The aim is not the puck but a point beside it, two puck diameters from its centre and on
        // the side from which the striker comes.
        var beside = 2 * SVAI.coinDiameter * Math.Sign(punch.posX);
        var way = new Vector3(beside - punch.posX, 0, 5.005f - SVStriker.positionZ);
        Assert.Equal(BoardFrame.YawOf(way), punch.angle, 0.01f);
        Computer.difficultyLevel = 2;
        Assert.DoesNotContain(punch.angle, Enumerable.Range(0, 30).Select(_ => Shot().angle));
    }

    /// <summary>
    /// For a puck at z = 4 the 68 spots run from the far side towards the puck's side: x = -2
    /// starts at 3.3 and ends at -3.3. For one near the middle the first and last spots are
    /// neighbours, such as 2.6 and 2.5, so the order there is no sweep from edge to edge.
    /// </summary>
    [Theory]
    [InlineData(-1.225f, 0, 2.6f, 2.5f)]
    [InlineData(1.25f, 0, 0.2f, 0.3f)]
    [InlineData(-2, 4, 3.3f, -3.3f)]
    [InlineData(2, 4, -3.3f, 3.3f)]
    public void The_spots_are_tried_in_the_order_that_suits_the_puck(float x, float z, float first, float last)
    {
        Computer.UpdateStartCheckingPosition(BoardFrame.At(x, z));
        var spots = Computer.listOfStrikerPosition;
        Assert.Equal((68, first, last), (spots.Count, MathF.Round(spots[0].X, 1), MathF.Round(spots[^1].X, 1)));
    }

    /// <summary>
    /// The legs meet at a right angle along the axes, so their lengths are exactly the two numbers.
    /// They don't weigh the same: 4 and 3 give 570, but 3 and 4 only 540.
    /// </summary>
    [Theory]
    [InlineData(4, 3, 570)]
    [InlineData(3, 4, 540)]
    [InlineData(2, 3, 480)]
    [InlineData(9, 4, 1000)]
    public void The_force_follows_the_path(float first, float rest, float force) =>
        Assert.Equal(force, Computer.CalculateForceFromTravelDistance([Vector3.Zero, new(first, 0, 0), new(first, 0, rest)], 1), 0.01f);

    [Fact]
    public void The_adaptive_level_follows_the_streaks() => table.App.Do(() =>
    {
        // A user at level 7 falls under the second entry, the one up to 10, which starts at 4 and
        // asks for two equal results in a row.
        var data = GameManager.Instance.dataManager;
        data.PlayerProfileData.level = 7;
        data.appJSONData.ai_settings.ai_difficulty =
        [
            new() { user_level = 5, start_level = 1 },
            new() { user_level = 10, consecutive_win_lost = 2, start_level = 4 },
        ];
        // The results run on from one string to the next. The W after "LW" is the second win in a
        // row and lifts 4 to 5; two more wins leave it at 5. The first L changes nothing, and the
        // second brings it back to 4.
        Assert.Equal([4, 4, 5, 5, 5, 4], new[] { "", "LW", "W", "WW", "L", "L" }.Select(results =>
        {
            foreach (var result in results)
            {
                if (result == 'W') Computer.UserGameWin();
                else Computer.UserGameLost();
            }
            Computer.LoadDifficultyLevel();
            return Computer.difficultyLevel;
        }));
    });

    [Fact]
    public void The_oldest_player_prepares_a_force_towards_a_puck_that_can_fall()
    {
        var puck = table.Lay("", "", ('B', -3.5f, -2), ('W', 3.5f, -2))[0];
        table.App.Do(() =>
        {
            // The pucks must list their candidates before the striker's place is chosen from them.
            foreach (var coin in table.Match.Rules.listTotalCoins) coin.DirectionToNetSelection();
            GameController.CheckStrikerPosition();
        });
        Assert.All(table.Match._SelectedCoins1, shot => Assert.Same(puck, shot._StructCoin));
        // The force is worked out over later frames, not within the call. It is caught before the
        // striker is off, so that the prepared shot can first be tried on the copy.
        table.Until(() => table.Match._CompForce != default);

        Assert.Equal(-0.8f, table.Striker.position.X, 0.01f);
        Assert.Equal(BoardFrame.Wrapped(BoardFrame.YawOf(table.Match._CompForce)), table.Striker.yaw, 0.01f);
        var prepared = new StrikerShotData
        {
            posX = table.Striker.position.X,
            angle = table.Striker.yaw,
            force = table.Match._CompForce.Length(),
        };
        Assert.Contains(Tags.Black, Played(prepared));
        table.Until(() => table.Match._SelectedCoins1.Count == 0);
        Assert.Equal(1, table.App.Settings.GetInt("ComputerCount"));
    }

    /// <summary>
    /// No puck has been asked for candidates here, so the shot count decides: 0 gives the opening
    /// with 1000, any later shot the last resort with 2000. Either goes towards negative Z, away
    /// from the computer's baseline.
    /// </summary>
    [Theory]
    [InlineData(0, 1000)]
    [InlineData(1, 2000)]
    public void Without_candidates_the_oldest_player_opens_or_takes_the_last_resort(int shotsSoFar, float force)
    {
        table.Match._TurnCounterPermatch = shotsSoFar;
        table.App.Do(GameController.CheckStrikerPosition);
        table.Until(() => table.Match._CompForce != default);
        Assert.Equal((force, SVStriker.positionZ), (MathF.Round(table.Match._CompForce.Length()), table.Striker.position.Z));
        Assert.True(table.Match._CompForce.Z < 0);
    }

    StrikerShotData Shot() => table.App.Do(Computer.GetShot)!;

    /// <summary>The tags of what a shot pockets on a copy of the board.</summary>
    string[] Played(StrikerShotData shot) => table.Match.Try(BoardFrame.At(shot.posX, SVStriker.positionZ), shot.angle, shot.force);
}
