using System.Numerics;

namespace Strivane.Game;

/// <summary>The picture of a puck or of the striker. It follows its body; the light on it never turns.</summary>
public sealed class PieceView : Node
{
    const float SinkTime = 0.18f;

    readonly BoardView board;
    readonly PocketingAnimation fall;
    float sunk;

    public PieceView(BoardView board, Entity body, Picture picture) : base(body.tag.ToString())
    {
        (this.board, Body, Picture) = (board, body, picture);
        fall = body is Coin coin ? coin.pocketingAnimation : ((Striker)body).pocketingAnimation;
        Shadow = new Image("Shadow") { Picture = "puck-shadow" };
    }

    public Entity Body { get; }

    /// <summary>Lies with all others below all pieces.</summary>
    public Image Shadow { get; }

    public Picture Picture { get; set => Change(ref field, value); }

    /// <summary>Brings picture and shadow to where the body is.</summary>
    public void Follow(float time)
    {
        sunk = Body.isShown ? 0 : Math.Min(1, sunk + time / SinkTime);
        Active = sunk < 1;
        Shadow.Active = Body.isShown && !fall.isPocketing;
        if (Body.isShown) Stand(board.ToView(Body.drawn));
        Scale = Body.scale * (1 - 0.3f * sunk);
        Alpha = 1 - sunk * sunk;
    }

    /// <summary>Puts the picture on a spot of the board's view, lifted so far above it.</summary>
    public void Stand(Vector2 spot, float lift = 0)
    {
        var size = 2 * Body.radius * board.Unit;
        Place = Place.At(spot.X, spot.Y, size, size);
        Shadow.Place = Place.At(spot.X + size * (0.06f + 0.5f * lift), spot.Y - size * (0.12f + lift), 1.25f * size, 1.25f * size);
    }

    protected override void Draw(Painter painter) => painter.Picture(Picture, new(0, 0, Width, Height));
}
