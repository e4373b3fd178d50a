using System.Numerics;

namespace Strivane.Game;

/// <summary>The lanterns of the courtyard, on cords that come from above the window.</summary>
public sealed class Lanterns : Node
{
    public Lanterns() : this((150, 252, 330), (936, 122, 420), (742, 46, 190)) { }

    /// <summary>
    /// Each by its distance from the column's left edge, the length of its cord, and the width of its light. In other places they
    /// stand as far apart as these are wide.
    /// </summary>
    public Lanterns(params (float X, float Length, float Width)[] lanterns) : base("Lanterns")
    {
        Place = Place.Column();
        foreach (var (i, (x, length, width)) in lanterns.Index()) Hang($"Lantern{i + 1}", x, length, width);
    }

    void Hang(string name, float x, float length, float width)
    {
        Add(new Box($"{name}Cord") { Fill = Palette.Cord, Place = Below(x, -length / 2, width / 60, length) });
        Add(new Image(name) { Picture = "mode-vip", Place = Below(x, 2 - length - width / 3, width, width * 2 / 3) });
    }

    static Place Below(float x, float y, float width, float height)
    {
        var from = new Vector2(x / App.ColumnWidth, 1);
        return Place.Top(0, y, width, height) with { AnchorMin = from, AnchorMax = from };
    }
}
