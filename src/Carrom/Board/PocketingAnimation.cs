/*
 * Steers a caught piece into its pocket, shrinks it, then reports back through the callback. Play
 * starts the fall and takes its first step at once; later calls of Update carry it on. While
 * isPocketing is true the piece does not count as resting, which keeps the shot open.
 */
namespace Strivane.Carrom;

/// <summary>The fall of a piece into a pocket. It runs on frame time and reports which piece fell where.</summary>
public sealed class PocketingAnimation(Entity source, Action callBack)
{
    const float ArrivalDistance = 0.4f, ShrinkTime = 0.1f, ShrunkScale = 0.8f;

    enum Phase { Falling, Shrinking, Pocketed }

    Phase phase;
    float time, animTime;

    /// <summary>The pocket of the present or last fall.</summary>
    public Pocket? target { get; private set; }

    public bool isPocketing { get; private set; }

    internal void Play(Entity pocket)
    {
        isPocketing = true;
        target = (Pocket)pocket;
        phase = Phase.Falling;
        time = 0;
        // Time to the centre at the present speed, at most one second: 0.3 away at speed 2 gives
        // 0.15.
        animTime = source.speed > 0.001f ? Math.Clamp(Vec2.Distance(source.ipos, target.ipos) / source.speed, 0, 1) : 1;
        source.engine.eventData.onPocketingStart?.Invoke(source);
        source.engine.falls.Add(this);
        Update(source.engine.frameTime);
    }

    /// <summary>Moves the fall by one frame.</summary>
    internal void Update(float frameTime)
    {
        // Comes one update after onPocketed, so its listeners run before the callback.
        if (phase == Phase.Pocketed)
        {
            isPocketing = false;
            source.scale = 1;
            callBack();
            return;
        }
        if (phase == Phase.Falling && Fall(frameTime))
        {
            phase = Phase.Shrinking;
            time = 0;
            animTime = ShrinkTime;
        }
        if (phase == Phase.Falling) time += frameTime;
        else if (time / animTime < 1)
        {
            source.scale = 1 + (ShrunkScale - 1) * (time / animTime);
            time += frameTime;
        }
        else
        {
            phase = Phase.Pocketed;
            source.engine.eventData.onPocketed?.Invoke(target!, source);
        }
    }

    /// <summary>Bends the way towards the pocket's centre; true on arrival.</summary>
    bool Fall(float frameTime)
    {
        var goal = target!.ipos;
        if (Vec2.Distance(source.ipos, goal) < ArrivalDistance - source.radius) return true;
        // Ends a fall that misses the centre: past twice the planned time the piece is put there.
        if (time > animTime * 2)
        {
            source.setXY(goal.x, goal.y);
            return true;
        }
        var speed = source.speed + source.phyProperties.fallSpeed * frameTime;
        // 0 keeps the piece's own direction, 1 heads straight for the centre; a planned time of
        // zero must not become a divisor.
        var share = animTime > 0 ? Math.Clamp(time / animTime, 0, 1) : 1;
        var direction = Vec2.Lerp(source.v.normalized, (goal - source.ipos).normalized, share);
        source.setVXY(speed * direction.x, speed * direction.y);
        source.setXY(source.x + source.vx * frameTime, source.y + source.vy * frameTime);
        return false;
    }
}
