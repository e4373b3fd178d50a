namespace Strivane.Game.Modes.Tutorial;

/// <summary>The one shot that the tutorial teaches: from the right end of the baseline, a white puck into the far pocket.</summary>
public static class LessonShot
{
    const float Pull = 2.4f, FrameTime = 1 / 60f;

    public static readonly Vec2 Puck = new(3.7f, -1.6f), Striker = new(BoardMeasures.BaselineReach, -BoardMeasures.BaselineDistance);

    public static Vec2 Pocket => Formations.Pockets.MaxBy(static pocket => pocket.x + pocket.y);

    /// <summary>Where the finger lets go for a good shot.</summary>
    public static Vec2 Grip
    {
        get
        {
            var contact = Puck - (Pocket - Puck).normalized * (BoardMeasures.PuckRadius + BoardMeasures.StrikerRadius);
            return Striker - (contact - Striker).normalized * Pull;
        }
    }

    public static Engine Lay()
    {
        var puck = new GameResourcesData { type = "W", x = Puck.x, z = Puck.y, isActive = 1 };
        return Engine.Load(new() { scene = SceneState.TUTORIAL, coinFormationInfo = [puck] });
    }

    /// <summary>Plays a shot on a board of its own, and tells whether the puck falls.</summary>
    public static bool Pockets(Vec2 velocity)
    {
        var engine = Lay();
        var falls = false;
        engine.eventData.onPocketingStart += body => falls |= body is Coin;
        engine.SetTurn(0);
        engine.turnHandler.currentStriker.setXY(Striker.x, Striker.y);
        engine.TriggerStriker(velocity);
        while (!falls && engine.GetCurrentState() == EngineState.InPhysicsLoop) engine.Update(FrameTime);
        return falls;
    }
}
