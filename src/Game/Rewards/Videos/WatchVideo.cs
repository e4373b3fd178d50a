namespace Strivane.Game;

/// <summary>The older panel of the videos, which pays nothing: it waits for one, and then offers to try, or to watch, again.</summary>
public sealed class WatchVideo : Dialog
{
    const float maxLoadingTime = 21;

    readonly Label text;
    readonly PrimaryButton btn_WatchVideo;

    WatchVideo() : base("WatchVideo", "_Free gift", Popup.Question)
    {
        text = (Label)Window.Say("").Children[0];
        Window.Body.Add(new ButtonRow(btn_WatchVideo = new PrimaryButton("btn_WatchVideo")));
        btn_WatchVideo.Clicked.Add(this, static () => FreeChips.Instance?.ShowVideoAd());
    }

    /// <summary>Made when it is first asked for, in the menu.</summary>
    public static WatchVideo Instance => App.Current.Find<WatchVideo>() ?? App.Current.Get<ButtonHandler>().Add(new WatchVideo());

    public void loadVideo()
    {
        Show("Loading video...", "_Watch");
        Cancel(InvokedStoped);
        After(maxLoadingTime, InvokedStoped);
    }

    /// <summary>No video has come in time.</summary>
    public void InvokedStoped() => Show("_No video is ready just now.", "_Retry");

    /// <summary>A video is about to play.</summary>
    public void InvokedWatchAgain()
    {
        Cancel(InvokedStoped);
        Show("_Thank you for watching.", "_Watch again");
    }

    void Show(string words, string action)
    {
        text.Text = words;
        btn_WatchVideo.Text = action;
    }

    [Preview("watch-video-older")]
    static Node Preview() => MenuPreviews.Open(MainMenuUIPanelState.MainMenuScreen, static _ => Instance.loadVideo());
}
