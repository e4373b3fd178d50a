using Material.Icons;

namespace Strivane.Game;

/// <summary>The simple loader: blocks the game while a video or a purchase is on its way.</summary>
public sealed class LoadingHandler : Node
{
    const string VideoTag = "AdFlow";
    const float CloseAfter = 10, BelowSpinner = -220, BelowAdvert = -480;

    readonly SpinnerOverlay loadingUI;
    readonly IconButton closeBtn;

    public LoadingHandler() : base("LoadingHandler")
    {
        Persistent = true;
        Layer = Layers.Waiting;
        loadingUI = Add(new SpinnerOverlay("LoadingUI"));
        closeBtn = loadingUI.Add(new IconButton("CloseBtn", MaterialIconKind.Close) { Active = false });
        closeBtn.Clicked.Add(this, BtnCross);
    }

    public static LoadingHandler Instance => App.Current.Get<LoadingHandler>();

    public bool IsScreenOpen() => loadingUI.Active;

    /// <summary>Shows the loader. The message is a tag for the log; the one of the videos lets the player give up after a while.</summary>
    public void ShowLoading(string message = "")
    {
        HideClose();
        if (message == VideoTag) After(CloseAfter, EnableCloseBtn);
        loadingUI.Active = true;
        Log("Show", message);
    }

    public void HideLoading(string message = "")
    {
        HideClose();
        loadingUI.Active = false;
        Log("Hiding", message);
    }

    public void BtnCross() => HideLoading("BtnCross");

    void HideClose()
    {
        Cancel(EnableCloseBtn);
        closeBtn.Active = false;
    }

    void EnableCloseBtn()
    {
        closeBtn.Place = Place.At(0, GameManager.Instance.IsNoAdsEnabled() ? BelowSpinner : BelowAdvert, 96, 96);
        closeBtn.Active = true;
    }

    void Log(string what, string message)
    {
        if (message.Length > 0) App.Log.Info($"<color=yellow>{what} simple loader from : {message}</color>");
    }
}
