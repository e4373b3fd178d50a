using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>
/// Shows rigid bodies with the pictures of the newer match. Its engine never gets a turn: it only holds the pieces that
/// the board's view draws, and they are put where the bodies are.
/// </summary>
public sealed class RigidTable : Node
{
    readonly RigidWorld world;
    readonly List<BodyRenderer> renderers = [];

    /// <param name="world">The bodies.</param>
    /// <param name="settings">Their formation gives the pucks that can be shown.</param>
    /// <param name="look">The pictures.</param>
    /// <param name="layout">Where board and sliders stand.</param>
    public RigidTable(RigidWorld world, MatchSettings settings, BoardLook look, TableLayout layout) : base("GameBoard")
    {
        this.world = world;
        Board = new(Engine.Load(settings), look);
        Board.Aim.Active = Board.Placement.Active = false;
        Add(Parts = new MatchTable(Board, layout));
        // A puck is seen once it has a body.
        foreach (var piece in Board.Pieces.Where(static piece => piece.Body is Coin)) BodyRenderer.Park(piece);
        world.Bounced += OnBounced;
    }

    public BoardView Board { get; }

    /// <summary>Takes seats, buttons and whatever else stands on a spot.</summary>
    public MatchTable Parts { get; }

    /// <summary>Gives a body the next free picture of its kind.</summary>
    public BodyRenderer Show(RigidBody body, CarromItemTag kind)
    {
        var view = Board.Pieces.First(piece => piece.Body.tag == kind && !renderers.Exists(taken => taken.View == piece));
        renderers.Add(new(world, body, view));
        return renderers[^1];
    }

    protected override void OnFrame(float time)
    {
        foreach (var renderer in renderers) renderer.Follow();
    }

    static void OnBounced(RigidBody piece, RigidBody? other, float speed) =>
        BoardSounds.PlayHit(piece.tag == Tags.Striker || other?.tag == Tags.Striker, onCushion: other == null, speed);
}
