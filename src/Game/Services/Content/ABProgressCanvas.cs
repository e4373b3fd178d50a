/*
 * Opens a window with one ABProgress row for each kind of download; the rows listen for progress
 * themselves. The window field is null while it is closed, so Show does nothing when it is already
 * open, and BtnCancel must clear it for the next opening.
 */
namespace Strivane.Game;

/// <summary>Lets a developer watch the downloads. F8 opens it; players never see it.</summary>
public sealed class ABProgressCanvas : Node
{
    Popup? window;

    public ABProgressCanvas() : base("ABProgressCanvas") => Layer = Layers.Waiting;

    public static ABProgressCanvas instance => App.Current.Get<ABProgressCanvas>();

    public void Show()
    {
        if (window != null) return;
        window = new Popup("Window", "Downloads") { Body = { Gap = 8 } };
        foreach (var tag in Enum.GetValues<ABTAG>().Where(static tag => tag != ABTAG.NONE)) window.Body.Add(new ABProgress(tag));
        window.Close!.Clicked.Add(this, BtnCancel);
        Add(window);
    }

    public void BtnCancel()
    {
        window?.Destroy();
        window = null;
    }

    protected override void OnWake() => App.DebugKey.Add(this, Show);

    [Preview("downloads")]
    static Node UnderWay()
    {
        // The rows have to be there before the signal is raised, as they don't hear earlier
        // reports.
        instance.Show();
        ABHandler.Instance.ABProgress.Raise(ABStatus.REQUEST, ABTAG.EMOJI, 0.625f);
        return new Background();
    }
}
