namespace Strivane.Carrom;

/// <summary>
/// Plays the computer's shot the way a player is seen to: the striker slides, the arrow turns, the pull grows, the striker leaves.
/// </summary>
/// <param name="pullPerSpeed">How long a pull gives speed 1.</param>
public sealed class AIStrikerHandler(Engine engine, AI ai, float pullPerSpeed)
{
    const float ThinkingTime = 1, SlideSpeed = 2, PullSpeed = 4, HoldTime = 0.5f;

    IEnumerator<bool>? routineTrigger;
    float frameTime;

    public AI ai { get; } = ai;

    /// <summary>Where the arrow points, in degrees clockwise from the board's right.</summary>
    public float AimDir { get; private set; }

    /// <summary>How far the striker is pulled; 0 while no aim is shown.</summary>
    public float AimLength { get; private set; }

    /// <summary>Chooses a shot and begins to play it; false if there is none.</summary>
    public bool TriggerStriker()
    {
        Stop();
        var shot = ai.GetShot();
        if (shot == null)
        {
            engine.log?.Invoke("striker data is null");
            return false;
        }
        routineTrigger = Trigger(shot).GetEnumerator();
        return true;
    }

    public void Update(float frameTime)
    {
        this.frameTime = frameTime;
        if (routineTrigger?.MoveNext() == false) Stop();
    }

    public void Stop()
    {
        routineTrigger = null;
        AimLength = 0;
    }

    /// <summary>The arrow's angle for a velocity.</summary>
    public static float GetAimDir(Vec2 velocity) => 360 - AIUtility.AngleOf(velocity);

    // Each yield waits for the next frame.
    IEnumerable<bool> Trigger(StrikerShotData shot)
    {
        for (var time = 0f; time < ThinkingTime; time += frameTime)
            yield return true;

        var striker = engine.turnHandler.currentStriker;
        while (striker.ipos != shot.pos)
        {
            var spot = striker.ipos.MoveTowards(shot.pos, SlideSpeed * frameTime);
            striker.setXY(spot.x, spot.y);
            yield return true;
        }

        AimDir = GetAimDir(shot.velocity);
        var pull = shot.velocity.magnitude * pullPerSpeed;
        while (AimLength < pull)
        {
            AimLength = Math.Min(AimLength + PullSpeed * frameTime, pull);
            yield return true;
        }

        for (var time = 0f; time < HoldTime; time += frameTime)
            yield return true;

        engine.turnHandler.SetStrikerPos(shot.pos.x, shot.pos.y);
        engine.TriggerStriker(shot.velocity);
    }
}
