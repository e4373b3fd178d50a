namespace Strivane.Server;

/// <summary>
/// A house player's way to his shot, as watchers see a person's: he slides, thinks better of it, pulls, and corrects his aim.
/// </summary>
static class HouseHand
{
    /// <summary>How far he slides the striker from one stance to the next, in board units.</summary>
    const float Stride = 1.8f;

    /// <summary>One for every <see cref="Stance.Interval"/>; the last is that of the shot.</summary>
    /// <param name="mostLooks">So often at most he looks along his aim, and corrects it.</param>
    public static List<Stance> Stances(MatchJudge judge, Shot shot, Random dice, int mostLooks)
    {
        var stances = new List<Stance>();
        var spot = judge.Engine.turnHandler.currentStriker.ipos;
        if (dice.NextDouble() < 0.3) SlideTo(judge.Engine.GetBoardConfig().GetPosition(judge.Turn, dice.NextSingle()), rest: 1);
        SlideTo(shot.Spot, rest: 0);

        // Each look halves his error, to the other side; the pull grows meanwhile.
        var last = Stance.Of(shot, judge.GetPower(shot.Shooter));
        var error = (dice.NextSingle() - 0.5f) * 18;
        var looks = 1 + (int)(dice.NextDouble() * mostLooks);
        for (var look = 1; look <= looks; look++, error /= -2)
            stances.Add(last with { Aim = new(last.Aim.Angle + error, last.Aim.Length * (0.5f + 0.45f * look / looks)) });
        stances.Add(last);
        return stances;

        void SlideTo(Vec2 goal, int rest)
        {
            var from = spot;
            var strides = (int)MathF.Ceiling(Vec2.Distance(spot, goal) / Stride);
            for (var stride = 1; stride <= strides + rest; stride++)
                stances.Add(new(stride < strides ? Vec2.Lerp(from, goal, (float)stride / strides) : goal, default));
            spot = goal;
        }
    }
}
