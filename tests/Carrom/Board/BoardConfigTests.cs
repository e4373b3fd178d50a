/*
 * Checks the board's geometry and settings without playing a shot: which baseline a seat has, how
 * large the camera's view is, where a striker may stand, and what a configuration holds after
 * reading. The striker tests build an engine with Boards.With, ask it to resolve overlaps and read
 * back the place and the factor. One of them also asks the board's configuration directly, with
 * random places.
 */
using System.Text.Json;

namespace Strivane.Carrom.Tests;

public class BoardConfigTests
{
    [Theory]
    [InlineData(2, true, new[] { 0, 1 })]
    [InlineData(4, true, new[] { 0, 3, 1, 2 })]
    [InlineData(4, false, new[] { 0, 2, 1, 3 })]
    public void Seats_have_their_baselines(int players, bool isAntiClockWise, int[] baselines)
    {
        var board = Engine.Load(new() { numberOfPlayers = players, isAntiClockWise = isAntiClockWise }).GetBoardConfig();
        Assert.Equal(baselines.Select(baseline => BoardConfig.turnInfos[baseline]), baselines.Select((_, seat) => board.GetTurnInfo(seat)));
    }

    /// <summary>
    /// In the first row 11.11 * 1080 / 1920 is 6.25, half of the width that is seen. The second row
    /// shows that this rule alone isn't enough: it would give 8.33, not 9.5.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, 11.11f)]
    [InlineData(1536, 2048, 9.5f)]
    [InlineData(2048, 1536, 9.3f)]
    public void Camera_shows_the_whole_board(float width, float height, float size) =>
        Assert.Equal(size, BoardConfig.GetOrthographicCameraSize(width, height), 0.001f);

    [Fact]
    public void Striker_steps_past_pucks_to_a_free_spot()
    {
        const float y = -BoardMeasures.BaselineDistance, touching = BoardMeasures.PuckRadius + BoardMeasures.StrikerRadius;
        var engine = Boards.With((CarromItemTag.W, 0.1f, y), (CarromItemTag.B, -0.9f, y));
        var striker = engine.turnHandler.currentStriker;
        engine.SetStrikerPos(0, y);
        engine.ResolveOverlapingOnStrip(out var factor);
        Assert.True(striker.x <= -0.9f - touching + 0.0001f);
        // The factor is the place along a baseline from -3.3 to 3.3, as 0 to 1.
        Assert.Equal((striker.x + 3.3f) / 6.6f, factor, 0.0001f);

        engine.SetStrikerPos(2, y);
        engine.ResolveOverlapingOnStrip(out factor);
        Assert.Equal(2, striker.x);
        Assert.Equal(5.3f / 6.6f, factor, 0.0001f);
    }

    [Fact]
    public void Full_baseline_has_no_spot_and_no_search_goes_on_for_ever()
    {
        // Centres from -3.5 to 3.5, half a unit apart, reach past both ends of the baseline; the
        // factor -1 then says that there is no spot.
        var row = Enumerable.Range(0, 15).Select(i => (CarromItemTag.W, -3.5f + i * 0.5f, -BoardMeasures.BaselineDistance)).ToArray();
        var engine = Boards.With(row);
        engine.ResolveOverlapingOnStrip(out var factor);
        Assert.Equal(-1, factor);

        // Pucks anywhere on a baseline, where rounding leads some searches back to the same spot.
        var random = new RandomSource(7);
        var board = engine.GetBoardConfig();
        for (var trial = 0; trial < 20_000; trial++)
        {
            var seat = random.Range(0, 2);
            Vec2[] pucks = [board.GetPosition(seat, random.Value()), board.GetPosition(seat, random.Value())];
            var spot = board.GetOverlapingResolvedPos(seat, board.GetPosition(seat, random.Value()), pucks, 0.3497f, 0.2573f, out _);
            Assert.False(BoardConfig.IsStrikerOverlapigFound(spot, pucks, 0.3497f, 0.2573f, out _));
        }
    }

    /// <summary>
    /// A null striker keeps its default object, and coins keep what the text doesn't name.
    /// ApplyDefault then overwrites even what was read: the mass goes from 15 to 14.
    /// </summary>
    [Fact]
    public void Missing_keys_keep_their_own_defaults()
    {
        var config = JsonSerializer.Deserialize<CarromCustomPhyConfig>("""{"striker":null,"coins":{"mass":15}}""")!;
        Assert.Equal((20, 15, 0.4f), (config.striker.mass, config.coins.mass, config.coins.elwCollision));
        config.ApplyDefault();
        Assert.Equal((0.7f, 31.49f), (config.striker.friction, config.striker.mPower));
        Assert.Equal((14, 0.1f, 80), (config.coins.mass, config.coins.elwCollision, config.aim.dirSmoothness));
    }
}
