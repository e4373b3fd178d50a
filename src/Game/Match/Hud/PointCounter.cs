namespace Strivane.Game;

/// <summary>The points of a free-style match, and how near they are to those that win.</summary>
public sealed class PointCounter : Node
{
    public const float Breadth = 164, High = 76;

    readonly RollingNumber points;
    readonly Label target;
    readonly ProgressBar bar;

    public PointCounter(int winPoints) : base("BGPointCounter")
    {
        points = new RollingNumber("TextPointCounter")
        {
            Style = Letter.BannerTitle with { Spacing = -1 },
            Color = Palette.Ivory,
            Place = Place.Box(0, 0, 100, 56),
        };
        Add(points);
        Add(target = new Label("Target") { Style = Letter.Tab.At(30), Color = Palette.Muted });
        Add(bar = new ProgressBar { Slim = true, Place = Place.Box(0, 62, Breadth, 14) });
        WinPoints = winPoints;
        Stand();
    }

    public int WinPoints
    {
        get;
        set
        {
            field = value;
            target.Text = $"/ {value}";
        }
    }

    /// <summary>Where there is little room it does without its bar.</summary>
    public bool HasBar { set => bar.Active = value; }

    public void Show(int score)
    {
        if (points.Value == score) return;
        points.RollTo(score, 0.4f);
        bar.FillTo(score / (float)WinPoints);
        Stand();
    }

    // The target stands on the same line, right after the points.
    void Stand()
    {
        var width = TextBlock.NaturalWidth($"{points.Value}", points.Style);
        target.Place = Place.Box(width + 12, 5, Breadth - width, 56);
    }
}
