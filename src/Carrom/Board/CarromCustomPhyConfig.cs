namespace Strivane.Carrom;

/// <summary>The physics configuration of a match; its names are the keys of the JSON object "pyValues".</summary>
/// <remarks>A key missing from a text keeps the value a new record has, which is not the one that <see cref="ApplyDefault"/> gives.</remarks>
public sealed class CarromCustomPhyConfig
{
    public Striker striker { get; set => field = value ?? field; } = new();
    public Coin coins { get; set => field = value ?? field; } = new();
    public Aim aim { get; set => field = value ?? field; } = new();

    /// <summary>The configuration of all matches without a server.</summary>
    public static CarromCustomPhyConfig Offline()
    {
        var config = new CarromCustomPhyConfig();
        config.ApplyDefault();
        config.striker.wsAngle = config.coins.wsAngle = 5;
        // Each contact costs every moving puck this much speed: with more, a break would choke in the middle of the formation.
        config.coins.mFriction = 0.02f;
        return config;
    }

    public void ApplyDefault()
    {
        striker = new() { friction = 1.4f, mFriction = 0.08f, mPower = 31.49f };
        coins = new() { elwCollision = 0.1f };
        aim = new() { dirSmoothness = 80, disSmoothness = 80 };
    }

    /// <summary>What the striker and the pucks have in common.</summary>
    public abstract class Piece
    {
        public float mass { get; set; }
        public float friction { get; set; }
        public float mFriction { get; set; }

        /// <summary>The largest speed at which a pocket catches.</summary>
        public float pPower { get; set; }

        public float fSpeed { get; set; }
        public float wsAngle { get; set; }
        public bool wsAngleSideWall { get; set; }
    }

    /// <summary>The striker's values.</summary>
    public sealed class Striker : Piece
    {
        public Striker() => (mass, friction, mFriction, pPower, fSpeed) = (20, 1.3f, 0.05f, 15, 9.8f);

        /// <summary>The largest launch speed that aiming can give.</summary>
        public float mPower { get; set; } = 30;
    }

    /// <summary>The values of all pucks, the queen included.</summary>
    public sealed class Coin : Piece
    {
        public Coin() => (mass, friction, mFriction, pPower, fSpeed) = (14, 1.3f, 0.1f, 20, 4);

        public float tMultiplier { get; set; } = 15;

        /// <summary>Share of its speed that a puck loses at a wall.</summary>
        public float elwCollision { get; set; } = 0.4f;
    }

    /// <summary>How smoothly the aim follows the finger.</summary>
    public sealed class Aim
    {
        public float dirSmoothness { get; set; } = 100;
        public float disSmoothness { get; set; } = 100;
    }
}
