namespace Strivane.Carrom.Tests;

/// <summary>Settings and boards for tests.</summary>
static class Matches
{
    public static readonly Seat Anna = new("Anna"), Ben = new("Ben"), Computer = new("Computer", AiLevel.VeryHard);

    public static OfflineMatchSettings Settings(string gameType = MatchSettings.FreeStyle, params Seat[] seats) => new()
    {
        gameType = gameType,
        Seats = seats.Length == 0 ? [Anna, Ben] : seats,
        Random = new(1),
        streakPocketData = new() { easy = 99, medium = 99, hard = 99, veryHard = 99 },
    };

    /// <summary>Leaves only some pucks on the board, each where it is wanted.</summary>
    public static void Lay(Engine engine, params ReadOnlySpan<(CarromItemTag Tag, float X, float Y)> pieces)
    {
        foreach (var puck in engine.entityManager.listEntity.OfType<Coin>())
            puck.isActive = false;
        foreach (var (tag, x, y) in pieces)
        {
            var puck = engine.entityManager.listEntity.First(body => body.tag == tag && !body.isActive);
            puck.isActive = true;
            puck.setXY(x, y);
        }
    }

    /// <summary>Updates the match until something holds; fails if it never does.</summary>
    public static void Until(this Match match, Func<bool> condition)
    {
        for (var frame = 0; !condition(); frame++)
        {
            Assert.True(frame < 1_000_000, $"The match hangs: {match.Phase}");
            match.Update(1 / 60f);
        }
    }
}
