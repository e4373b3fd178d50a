using System.Numerics;
using SkiaSharp;

namespace Strivane.Game;

/// <summary>The picture of a puck or of the striker. It follows its body; the light on it never turns.</summary>
public sealed class PieceView : Node
{
    const float SinkTime = 0.18f;

    readonly BoardView board;
    Picture whole;
    (Picture Under, Picture Mark, Picture Over)? layers;
    float sunk, turn, depth;

    internal PieceView(BoardView board, Piece body, string picture) : base(body.tag.ToString())
    {
        this.board = board;
        Body = body;
        Picture = picture;
        whole = picture;
        Shadow = new Image("Shadow") { Picture = "puck-shadow" };
    }

    public Piece Body { get; }

    /// <summary>Lies below all pieces, as the other shadows do.</summary>
    public Image Shadow { get; }

    /// <summary>The name of its picture. The mark on a puck turns with it, what the light does to it stays.</summary>
    public string Picture
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            whole = value;
            layers = Stage.Picture.Find(value + "/mark") is { } mark ? (value + "/under", mark, value + "/over") : null;
            Redraw();
        }
    }

    /// <summary>The striker's mark stands upright for who sees the board from this angle.</summary>
    public float Facing { get; internal set; }

    /// <summary>The queen glows while she must be covered, the striker with a power-up.</summary>
    public bool Glows { get; set => Change(ref field, value); }

    /// <summary>
    /// Shows the piece in place of this picture, such as a puck that a hand carries. The picture returns when it is destroyed.
    /// </summary>
    public Node? StandIn { get; set; }

    /// <summary>Whether the shine runs over it.</summary>
    public bool Shines { get; set; }

    /// <summary>How far the shine has come, from 0 to 1.</summary>
    public float Light { get; internal set => Change(ref field, value); }

    /// <summary>Whether the piece lies in a pocket, or is on its way there.</summary>
    internal bool HasFallen => sunk > 0 || Body.pocketingAnimation.isPocketing;

    protected override SKRect Reach => Glows ? SKRect.Inflate(base.Reach, Width / 2, Width / 2) : base.Reach;

    /// <summary>Brings picture and shadow to where the body is.</summary>
    internal void Follow(float time)
    {
        sunk = Body.isShown ? 0 : Math.Min(1, sunk + time / SinkTime);
        if (StandIn is { Alive: true }) sunk = 1;
        Active = sunk < 1;
        Shadow.Active = Active && Body.isShown && !Body.pocketingAnimation.isPocketing;
        if (Body.isShown) Stand(board.ToView(Body.drawn));
        Scale = Body.scale * (1 - 0.25f * sunk);
        Alpha = 1 - sunk * sunk;
        Change(ref depth, 1 - Scale);
        Change(ref turn, Body is Coin coin ? coin.localRotation : (Facing - board.Angle) % 360);
        Shadow.Alpha = 1;
    }

    /// <summary>Puts the piece on a spot of the view, lifted above it by so many of its diameters.</summary>
    internal void Stand(Vector2 spot, float lift = 0)
    {
        var size = 2 * Body.radius * board.Unit;
        Place = Place.At(spot.X, spot.Y + size * lift, size, size);
        Shadow.Place = Place.At(spot.X + size * (0.06f + 0.5f * lift), spot.Y - size * (0.12f + lift), 1.25f * size, 1.25f * size);
    }

    protected override void Draw(Painter painter)
    {
        var box = new SKRect(0, 0, Width, Height);
        if (Glows) painter.Box(SKRect.Inflate(box, Width / 2, Width / 2), Width, BoardInk.QueenGlow);
        if (turn != 0 && layers is { } parts)
        {
            painter.Picture(parts.Under, box);
            painter.Canvas.Save();
            painter.Canvas.RotateDegrees(turn, box.MidX, box.MidY);
            painter.Picture(parts.Mark, box, radius: Width / 2); // a turned circle is painted twice as fast as a turned square
            painter.Canvas.Restore();
            painter.Picture(parts.Over, box);
        }
        else painter.Picture(whole, box);
        if (Light > 0) Glint(painter, box);
        if (depth <= 0) return;
        var alpha = painter.Alpha;
        painter.Alpha = alpha * Math.Min(0.8f, 2.2f * depth);
        painter.Disc(new(box.MidX, box.MidY), 0.48f * Width, BoardInk.Depth);
        painter.Alpha = alpha;
    }

    void Glint(Painter painter, SKRect box)
    {
        using var inside = painter.Clip(SKRect.Inflate(box, -0.03f * Width, -0.03f * Width), Width / 2);
        painter.Canvas.Translate(box.MidX, box.MidY);
        painter.Canvas.RotateDegrees(35);
        var across = Width * (2.4f * Light - 1.2f);
        painter.Box(new(across - 0.3f * Width, -Height, across + 0.3f * Width, Height), 0, BoardInk.Shine);
    }
}
