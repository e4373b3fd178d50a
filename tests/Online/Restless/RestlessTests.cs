/*
 * Runs whole evenings of simulated players and asserts on the faults that the Evening gathers. The
 * seeded runs expect none, the spoilt one tolerates the kinds other than Stuck and CoinsOff, and
 * the planted ones prove that the detectors work by breaking one thing and expecting exactly that
 * kind of fault. The last test does the same for leaks, first without one and then with one.
 */
namespace Strivane.Game.Tests;

/// <summary>Short evenings of restless players; the benchmark "restless" plays long ones, and replays a seed.</summary>
public class RestlessTests
{
    /// <summary>
    /// Divides the two halves of the leak test: up to 100 ghosts pass as clean, and the leak made
    /// on purpose must leave at least 101.
    /// </summary>
    const int FewNodes = 100;

    /// <summary>
    /// Each key is also a case of A_planted_fault_is_found through Plants, so a new entry is tested
    /// without further code.
    /// </summary>
    static readonly Dictionary<string, (FaultKind Kind, Action<World, TestGame> Plant)> plants = new()
    {
        ["the game throws"] = (FaultKind.Error, (_, game) => game.App.Root.After(0, Throw)),
        ["the server throws"] = (FaultKind.Error, (world, _) => world.Server.Do(() => world.Server.Desk.At(world.Now, Throw))),
        ["a wall"] = (FaultKind.Stuck, (_, game) => game.App.Root.Add(new Node("Wall") { Touchable = true, Layer = int.MaxValue })),
        ["coins from nowhere"] = (FaultKind.CoinsOff, (_, game) => game.App.Root.Every(0.01f, () => game.Profile.coins++)),
        ["keys from nowhere"] = (FaultKind.Untidy, (_, game) => game.App.Root.Every(0.01f, () => game.Profile.chestUnlockKeys++)),
    };

    public static TheoryData<string> Plants => [.. plants.Keys];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Nothing_throws_nobody_is_stuck_and_no_coin_is_lost(int seed)
    {
        using var evening = new Evening(seed);
        evening.PlayUntil(TimeSpan.FromMinutes(6));
        Assert.True(evening.Faults.Count == 0, string.Join('\n', evening.Faults));
        // Guards against an evening that is free of faults only because the players got nowhere.
        Assert.InRange(evening.Seen.Count, 15, int.MaxValue);
    }

    [Fact]
    public void A_game_that_was_told_nonsense_plays_again_with_an_honest_server_and_without_any()
    {
        // Takes the second, third and fifth of the cast, so neither the one who stays nor the
        // older game is present.
        using var evening = new Evening(1, cast: [.. Role.Cast[1..3], Role.Cast[4]], isSpoilt: true);
        evening.PlayUntil(TimeSpan.FromMinutes(5));
        var barred = evening.Faults.Where(fault => fault.Kind is FaultKind.Stuck or FaultKind.CoinsOff);
        Assert.True(!barred.Any(), string.Join('\n', barred));
        Assert.Contains(evening.Players, player => player.Game.LongestFrame > TimeSpan.Zero);
    }

    [Theory]
    [MemberData(nameof(Plants))]
    public void A_planted_fault_is_found(string name)
    {
        using var evening = new Evening(1, cast: [Role.Cast[0]]) { LongestWayHome = 70 };
        var game = evening.Players[0].Game;
        game.Do(() => plants[name].Plant(evening.World, game));
        evening.Settle();
        // Single also fails when the plant sets off a second report.
        Assert.Equal(plants[name].Kind, Assert.Single(evening.Faults).Kind);
    }

    [Fact]
    public void A_scene_that_has_ended_is_held_by_nobody_who_outlives_it()
    {
        using var evening = new Evening(1, cast: [Role.Cast[0]]);
        var app = evening.Players[0].Game.App;
        evening.LevelOut();
        Assert.InRange(new Census(app).Ghosts, 0, FewNodes);

        var menu = app.Get<IntroSceneCanvas>();
        // The handler hangs on the root, which outlives the scene, and its delegate holds the
        // menu. The count must now exceed the limit that it kept before.
        app.LowMemory.Add(app.Root, menu.Destroy);
        evening.LevelOut();
        Assert.InRange(new Census(app).Ghosts, FewNodes + 1, int.MaxValue);
    }

    static void Throw() => throw new InvalidOperationException("planted");
}
