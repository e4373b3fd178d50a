namespace Strivane.Carrom;

/// <summary>The physics configuration of a match; its names are the keys of the JSON object "pyValues".</summary>
/// <remarks>
/// A key missing from a text keeps the value a new record has, which is not the one that <see cref="ApplyDefault"/> gives.
/// </remarks>
public sealed class CarromCustomPhyConfig
{
    public Striker striker { get; set => field = value ?? field; } = new();
    public Coin coins { get; set => field = value ?? field; } = new();
    public Aim aim { get; set => field = value ?? field; } = new();

    /// <summary>The one set that every mode and the server play with. The trick-shot levels are solved for exactly these values.</summary>
    public static CarromCustomPhyConfig Standard()
    {
        var config = new CarromCustomPhyConfig();
        config.ApplyDefault();
        return config;
    }

    /// <summary>
    /// Takes the values of <see cref="Standard"/>.
    /// A running board returns to its match's own by <see cref="Engine.RestorePhysics"/>.
    /// </summary>
    public void ApplyDefault()
    {
        striker = new() { friction = 0.7f, mFriction = 0.08f, mPower = 31.49f, wsAngle = 5 };
        // Each contact costs every moving puck its "mFriction": with more, a break would choke in the middle of the formation.
        coins = new() { friction = 1, mFriction = 0.03f, elwCollision = 0.1f, wsAngle = 5 };
        aim = new() { dirSmoothness = 80, disSmoothness = 80 };
    }

    public CarromCustomPhyConfig Copy() => new() { striker = (Striker)striker.Copy(), coins = (Coin)coins.Copy(), aim = aim.Copy() };

    /// <summary>
    /// A copy with which pieces slide along the side walls too, as a board for four needs it to be the same from every seat.
    /// </summary>
    public CarromCustomPhyConfig WithStiffSideWalls()
    {
        var copy = Copy();
        copy.striker.wsAngleSideWall = copy.coins.wsAngleSideWall = true;
        return copy;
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

        internal Piece Copy() => (Piece)MemberwiseClone();
    }

    /// <summary>The striker's values.</summary>
    public sealed class Striker : Piece
    {
        public Striker()
        {
            mass = 20;
            friction = 1.3f;
            mFriction = 0.05f;
            pPower = 15;
            fSpeed = 9.8f;
        }

        /// <summary>The largest launch speed that aiming can give.</summary>
        public float mPower { get; set; } = 30;
    }

    /// <summary>The values of all pucks, the queen included.</summary>
    public sealed class Coin : Piece
    {
        public Coin()
        {
            mass = 14;
            friction = 1.3f;
            mFriction = 0.1f;
            pPower = 20;
            fSpeed = 4;
        }

        public float tMultiplier { get; set; } = 15;

        /// <summary>Share of its speed that a puck loses at a wall.</summary>
        public float elwCollision { get; set; } = 0.4f;
    }

    /// <summary>How smoothly the aim follows the finger.</summary>
    public sealed class Aim
    {
        public float dirSmoothness { get; set; } = 100;
        public float disSmoothness { get; set; } = 100;

        internal Aim Copy() => (Aim)MemberwiseClone();
    }
}
