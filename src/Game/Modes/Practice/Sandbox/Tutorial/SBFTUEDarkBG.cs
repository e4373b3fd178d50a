using System.Numerics;
using SkiaSharp;

namespace Strivane.Game.Modes.Practice;

/// <summary>The veil of the sandbox's tutorial, with holes for the board and the controls that a hint is about.</summary>
public sealed class SBFTUEDarkBG : Node
{
    const float Margin = 10, Corner = 44;

    SKRect[] holes = [];
    Node? board;
    Node[] controls = [];

    public SBFTUEDarkBG() : base("DarkBG") => TakesTouches = false;

    /// <summary>With nothing to light there is no veil.</summary>
    public void Light(Node? board, Node[] controls)
    {
        this.board = board;
        this.controls = controls;
        Follow();
    }

    protected override void OnFrame(float time) => Follow();

    protected override void Draw(Painter painter)
    {
        if (holes.Length == 0) return;
        using var veil = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        veil.AddRect(new(0, 0, Width, Height));
        foreach (var hole in holes) veil.AddRoundRect(hole, Corner, Corner);
        using var shape = veil.Detach();
        painter.Shape(shape, Palette.Veil.Fade(0.7f));
        foreach (var hole in holes.TakeLast(controls.Length)) painter.Frame(hole, Corner, 4, Palette.TealLine);
    }

    void Follow()
    {
        SKRect[] lit = [.. (board == null ? controls : [board, .. controls]).Select(Hole)];
        if (!lit.SequenceEqual(holes)) Change(ref holes, lit);
    }

    // Neighbours' holes must not meet: where two overlap, the veil would be back.
    SKRect Hole(Node node)
    {
        var at = ToLocal(node.ToCanvas(Vector2.Zero));
        var width = node.Width + Margin * 0.6f;
        var height = node.Height + Margin;
        return SKRect.Create(Width / 2 + at.X - width / 2, Height / 2 - at.Y - height / 2, width, height);
    }
}
