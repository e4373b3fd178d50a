// Solves anew the trick shots whose stored solutions no longer hold, after a change to the physics or to a level.
//
//   dotnet run --project tools/Solutions
//
// writes them into tests/Carrom/Rules/LevelSolutions.json, in about half a minute. All other lines stay as they are, also those of
// levels that it can't solve, which it names. A level without a line is solved, too.

const int rounds = 500, shotsPerRound = 100;

// Slower shots hardly move a puck, and the weakest striker does no more than 28.
const float slowest = 10, fastest = 27.9f;

var levels = Level.ReadAll();
var solutions = Level.ReadSolutions();
var failing = Failing();
// The last levels take longest.
Parallel.ForEach(failing.Reverse(), level =>
{
    // A hand isn't exact, so a solution should bear small slips. In a few levels with many pucks none is found that does.
    var shots = Solve(level, slip: 0.001f) ?? Solve(level, slip: 0);
    if (shots == null) return;
    lock (solutions) solutions[level.levelNo] = shots;
});
Write("tests/Carrom/Rules/LevelSolutions.json");

var unsolved = Failing();
Console.WriteLine($"{failing.Length} of {levels.Length} levels had no solution that holds, and {unsolved.Length} have none now.");
if (unsolved.Length == 0) return 0;
Console.WriteLine($"Not solved, or not in time for three stars: {string.Join(", ", unsolved.Select(level => level.levelNo))}");
return 1;

Level[] Failing() => [.. levels.Where(level => !solutions.TryGetValue(level.levelNo, out var shots) || level.LeftBy(shots) > 0)];

// Adds the best of many random shots, again and again. Where none pockets anything, some of the earlier ones are taken back.
static Stroke[]? Solve(Level level, float slip)
{
    var random = new Random(level.levelNo);
    Stroke[] shots = [];
    for (var round = 0; round < rounds; round++)
    {
        var best = shots;
        var left = LeftAtWorst(shots);
        for (var i = 0; i < shotsPerRound && left > 0; i++)
        {
            Stroke[] longer = [.. shots, AnyShot(random)];
            if (level.LeftBy(longer) >= left) continue;
            var now = LeftAtWorst(longer);
            if (now < left) (best, left) = (longer, now);
        }
        if (left == 0) return best;
        shots = best == shots ? shots[..random.Next(shots.Length)] : best;
    }
    return null;

    int LeftAtWorst(Stroke[] shots) => new[] { 0, slip, -slip }.Max(by =>
        level.LeftBy(shots.Select(shot => new Stroke(shot.x + by, shot.vx + by, shot.vy + by))));
}

static Stroke AnyShot(Random random)
{
    var (sin, cos) = MathF.SinCos(MathF.Tau * random.NextSingle());
    var speed = float.Lerp(slowest, fastest, random.NextSingle());
    var x = float.Lerp(-BoardMeasures.BaselineReach, BoardMeasures.BaselineReach, random.NextSingle());
    return new(MathF.Round(x, 3), MathF.Round(speed * cos, 3), MathF.Round(speed * sin, 3));
}

void Write(string file)
{
    var lines = from level in levels
                where solutions.ContainsKey(level.levelNo)
                let shots = solutions[level.levelNo].Select(shot => $$"""{"x": {{shot.x}}, "vx": {{shot.vx}}, "vy": {{shot.vy}}}""")
                select $$"""    {"levelNo": {{level.levelNo}}, "shots": [{{string.Join(", ", shots)}}]}""";
    File.WriteAllText(file, $"{{\n  \"solutions\": [\n{string.Join(",\n", lines)}\n  ]\n}}\n");
}
