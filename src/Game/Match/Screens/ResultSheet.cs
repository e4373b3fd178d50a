namespace Strivane.Game;

/// <summary>
/// The upright screen on which a result stands. A wide window shows a close-up of what matters: the panel and the stars above it.
/// </summary>
public sealed class ResultSheet : Node
{
    const float StarsHeight = 310, LowestFoot = 1780;

    readonly Closeup closeup;
    readonly Popup panel;

    public ResultSheet(Closeup closeup, Popup panel) : base("PanelGameOver")
    {
        this.closeup = closeup;
        this.panel = Add(panel);
        Place = Place.At(0, 0, App.ColumnWidth, App.ColumnHeight);
    }

    /// <summary>The height of what stands below the panel.</summary>
    public float Below { get; set; }

    /// <summary>How much of its head lies above the window.</summary>
    public float CutOff => Math.Max(0, (Height - closeup.Height) / 2 + Y);

    protected override void OnFrame(float time) => Fit();

    public void Fit()
    {
        var head = -panel.Y - panel.Height / 2 - StarsHeight;
        var foot = -panel.Y + panel.Height / 2 + Below;
        closeup.Holds = foot - head;
        closeup.Fit();
        // A long result stands in the middle in any window.
        Y = closeup.Zoom > 1 || foot > LowestFoot ? (head + foot - Height) / 2 : 0;
    }
}
