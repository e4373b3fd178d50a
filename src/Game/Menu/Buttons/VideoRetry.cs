/*
 * Shows a small window with a retry button and a cross, and hands each click to a callback from
 * its owner. It doesn't hide itself: the callbacks have to do that.
 */
namespace Strivane.Game;

/// <summary>No video has come: asks whether to look again.</summary>
sealed class VideoRetry : Overlay
{
    readonly Action close;

    public VideoRetry(Action retry, Action close) : base("SpinRetry")
    {
        this.close = close;
        var popup = Add(new Popup("Window", "_No video", Popup.Question));
        popup.Say("_No video is ready just now.");
        var btnRetry = new PrimaryButton("btn_SpineReplayloaderRetry", "_Retry");
        popup.Body.Add(new ButtonRow(btnRetry));
        btnRetry.Clicked.Add(this, retry);
        popup.Close!.Clicked.Add(this, close);
    }

    /// <summary>
    /// The back key takes the same way as the cross, so the owner has one place to clean up.
    /// </summary>
    public override void OnClickBack() => close();

    [Preview("video-retry")]
    static Node Preview()
    {
        var root = new Node();
        root.Add(new Background());
        root.Add(new VideoRetry(static () => { }, static () => { }) { Active = true });
        return root;
    }
}
