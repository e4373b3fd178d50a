using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Contacts;

namespace Strivane.Carrom.Legacy;

public sealed partial class RigidWorld
{
    /// <summary>The collisions, and the only place that knows the physics library.</summary>
    sealed class Solver
    {
        // With its defaults the library lets fast pieces pass through each other, and slow ones don't bounce.
        // So a step is taken in five parts, every piece is a "bullet", and all lengths are ten times as long: then pieces
        // bounce down to 0.1 units a second.
        public const int Parts = 5;
        const float Scale = 10, CushionThickness = 0.7f * Scale;

        readonly World world = new(Vector2.Zero);
        readonly Dictionary<RigidBody, Body> bodies = [];

        public Solver(BodyMaterial cushions)
        {
            var middle = BoardFrame.Cushion * Scale + CushionThickness / 2;
            var length = 2 * middle + CushionThickness;
            var frame = world.CreateBody();
            frame.Tag = cushions;
            foreach (var side in new[] { -middle, middle })
            {
                frame.CreateRectangle(length, CushionThickness, 1, new(0, side));
                frame.CreateRectangle(CushionThickness, length, 1, new(side, 0));
            }
            world.ContactManager.PreSolve += Mix;
            world.ContactManager.BeginContact += Note;
        }

        public List<(RigidBody Piece, RigidBody? Other, float Speed)> Hits { get; } = [];

        public void Add(RigidBody piece)
        {
            var body = bodies[piece] = world.CreateBody(Scaled(piece.position), 0, BodyType.Dynamic);
            body.CreateCircle(piece.radius * Scale, 1).Tag = piece;
            body.Tag = piece.material;
            body.IsBullet = true;
            body.FixedRotation = true;
        }

        public void Remove(RigidBody piece)
        {
            if (bodies.Remove(piece, out var body)) world.Remove(body);
        }

        // Only Enabled is changed: a change of the body's type would silently reset its mass.
        public void Put(RigidBody piece, bool takesPart)
        {
            var body = bodies[piece];
            if (takesPart)
            {
                if (Unscaled(body.Position) != piece.position.Flat()) body.Position = Scaled(piece.position);
                if (body.Mass != piece.Mass) body.Mass = piece.Mass;
                body.LinearVelocity = Scaled(piece.velocity);
            }
            body.Enabled = takesPart;
        }

        public void Step() => world.Step(StepTime / Parts);

        /// <summary>Copies what the library has made of a piece; false if it took no part or lay still.</summary>
        public bool Fetch(RigidBody piece)
        {
            var body = bodies[piece];
            if (!body.Enabled || !body.Awake) return false;
            var place = Unscaled(body.Position);
            var velocity = Unscaled(body.LinearVelocity);
            piece.Glide(new(place.x, piece.position.Y, place.y));
            piece.velocity = new(velocity.x, 0, velocity.y);
            return true;
        }

        bool Note(Contact contact)
        {
            var (one, other) = contact.FixtureA.Tag == null ? (contact.FixtureB, contact.FixtureA) : (contact.FixtureA, contact.FixtureB);
            contact.GetWorldManifold(out var normal, out _);
            var speed = Math.Abs(Vec2.Dot(Unscaled(one.Body.LinearVelocity - other.Body.LinearVelocity), new(normal.X, normal.Y)));
            Hits.Add(((RigidBody)one.Tag, (RigidBody?)other.Tag, speed));
            return true;
        }

        static void Mix(Contact contact, ref Manifold before)
        {
            var one = (BodyMaterial)contact.FixtureA.Body.Tag;
            var other = (BodyMaterial)contact.FixtureB.Body.Tag;
            contact.Friction = Math.Max(one.FrictionWith(other), 0);
            contact.Restitution = Math.Clamp(one.BounceWith(other), 0, 1);
        }

        static Vector2 Scaled(System.Numerics.Vector3 value) => new(value.X * Scale, value.Z * Scale);

        static Vec2 Unscaled(Vector2 value) => new(value.X / Scale, value.Y / Scale);
    }
}
