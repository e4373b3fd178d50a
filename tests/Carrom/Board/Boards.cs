namespace Strivane.Carrom.Tests;

/// <summary>Small boards for small questions.</summary>
static class Boards
{
    /// <summary>A board with these pucks, on which nothing slows down unless the configuration is changed.</summary>
    public static Engine With(params (CarromItemTag tag, float x, float y)[] pucks) => With(_ => { }, pucks);

    public static Engine With(Action<CarromCustomPhyConfig> change, params (CarromItemTag tag, float x, float y)[] pucks)
    {
        var physics = new CarromCustomPhyConfig();
        physics.coins.friction = physics.coins.mFriction = physics.coins.elwCollision = 0;
        physics.striker.friction = physics.striker.mFriction = 0;
        change(physics);
        var engine = Engine.Load(new()
        {
            physics = physics,
            coinFormationInfo = [.. pucks.Select((puck, id) => new GameResourcesData
            {
                type = puck.tag.ToString(),
                id = id,
                x = puck.x,
                z = puck.y,
                isActive = 1,
            })],
        });
        engine.SetTurn(0);
        return engine;
    }

    /// <summary>Shoots and lets the frame pass that a board's first shot waits.</summary>
    public static void Shoot(this Engine engine, float vx, float vy)
    {
        engine.TriggerStriker(vx, vy);
        engine.Update(0);
    }

    public static void UpdateUntil(this Engine engine, Func<bool> done)
    {
        for (var frame = 0; !done(); frame++)
        {
            Assert.True(frame < 10_000, "it never comes to that");
            engine.Update(1 / 60f);
        }
    }
}
