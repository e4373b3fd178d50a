using System.Numerics;

namespace Strivane.Stage;

/// <summary>The way that a node has come in the last moments, fading out behind it.</summary>
public sealed class Trail : Line
{
    readonly Node leader;
    readonly List<(Vector2 At, double Time)> way = [];

    public Trail(string name, Node leader) : base(name)
    {
        this.leader = leader;
        WidthFrom = 0;
        From = To.Fade(0);
    }

    /// <summary>How long a point of the way is seen.</summary>
    public float Lasts { get; set; } = 0.3f;

    /// <summary>Forgets the way so far, as when the leader is put somewhere else.</summary>
    public void Clear()
    {
        way.Clear();
        Points = [];
    }

    protected override void OnFrame(float time)
    {
        while (way.Count > 0 && way[0].Time < App.Time - Lasts) way.RemoveAt(0);
        if (leader.Visible)
        {
            var at = ToLocal(leader.ToCanvas(default)) + Place.Pivot * new Vector2(Width, Height);
            if (way.Count == 0 || at != way[^1].At) way.Add((at, App.Time));
        }
        if (way.Count > 1 || Points.Count > 1) Points = [.. way.Select(static point => point.At)];
    }
}
