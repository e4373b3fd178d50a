/*
 * Runs a loader panel that has three looks: a bare spinner, a spinner with a percentage, and a
 * failure notice with buttons to retry or go back. Each look is a call of Show, which names the
 * parts to be seen and opens the panel. ShowLoader starts a routine that counts the seconds and,
 * unless HideLoader or StopLoader ends it first, turns the panel into the failure notice. The
 * retry callback is kept from ShowLoader until the next call replaces it.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>A loader in two forms: the spinner alone, or a count to a hundred that ends with an offer to try again.</summary>
public sealed class LoadingUIHandler : Node
{
    const float baseColor = 0.8f, COLOR_DARK = 0.95f;

    readonly Panel loadingPanel;
    readonly Node imgSpinner, imgCenter, textCenter;
    readonly Label textPercentage, textStatus;
    readonly PushButton btnRetry, btnBack;
    Routine? percentageRoutine;
    Action? onRetryEvent;

    public LoadingUIHandler() : base("LoadingUIHandler")
    {
        loadingPanel = Add(new Panel(this));
        imgSpinner = loadingPanel.Add(new Spinner("ImgSpinner") { Place = Place.At(0, 120, 200, 200) });
        imgCenter = loadingPanel.Add(new Well("ImgCenter", 1) { Radius = 76, Place = Place.At(0, 120, 152, 152) });
        textCenter = imgCenter.Add(new Label("TextCenter", "!") { Style = Letter.Amount.Centered, Color = Palette.RubyLine });
        textPercentage = imgCenter.Add(new Label("TextPercentage") { Style = Letter.ScreenTitle.Centered, Color = Palette.Ivory });
        textStatus = loadingPanel.Add(new Label("TextStatus")
        {
            Style = Letter.Body.Centered,
            Color = Palette.Ivory,
            Place = Place.At(0, -50, 900, 60),
        });
        btnRetry = loadingPanel.Add(new PrimaryButton("BtnRetry", "_Retry")
        {
            Sign = MaterialIconKind.Replay,
            Place = Place.At(218, -200, 404, 128),
        });
        btnBack = loadingPanel.Add(new QuietButton("BtnBack", "_Back") { Place = Place.At(-218, -200, 404, 128) });
        btnRetry.Clicked.Add(this, OnClickRetry);
        btnBack.Clicked.Add(this, OnClickBack);
    }

    public float percentageValue { get; private set; }

    public bool IsShowingLoader() => loadingPanel.Visible;
    public bool IsRetryOn() => btnRetry.Visible;
    public void ToggleLoadingPanel(bool on) => loadingPanel.Active = on;

    /// <summary>Counts to a hundred in so many seconds, and then offers to try again.</summary>
    public void ShowLoader(float timeOut, Action retryCallback)
    {
        App.Log.Info("<color=yellow>Show Loader</color>");
        onRetryEvent = retryCallback;
        loadingPanel.Opacity = baseColor;
        Show(imgSpinner, imgCenter, textPercentage, textStatus);
        textStatus.Text = "Loading video...";
        // Ends a count still running from an earlier call; two at once would write to the same
        // label, and the older would bring up the offer to retry too early.
        Stop(percentageRoutine);
        percentageRoutine = Run(Percentage(timeOut));
    }

    public void HideLoader()
    {
        ToggleLoadingPanel(false);
        // Closing the panel isn't enough: a count left running would end in ShowRetry, which opens
        // the panel again.
        StopLoader(showRetry: false);
    }

    public void StopLoader(bool showRetry)
    {
        Stop(percentageRoutine);
        App.Log.Info("<color=yellow>percentageRoutine stopped</color>");
        if (showRetry) ShowRetry();
    }

    public void ShowRetry()
    {
        Show(imgCenter, textCenter, textStatus, btnRetry, btnBack);
        textStatus.Text = "Loading Failed!";
    }

    public void ShowSimpleLoader(LoadingColor lc, bool hideRectBanner)
    {
        loadingPanel.Opacity = lc == LoadingColor.Dark ? COLOR_DARK : baseColor;
        if (hideRectBanner) AdController.instance.HideBanner(AdType.RECTANGLE);
        Show(imgSpinner);
    }

    public void HideSimpleLoader() => ToggleLoadingPanel(false);

    /// <summary>
    /// Leaves the panel as it is; the callback decides whether to start a new count or to close it.
    /// </summary>
    public void OnClickRetry() => onRetryEvent?.Invoke();

    public void OnClickBack()
    {
        // The toast only informs: the panel closes with or without a connection.
        if (!ThirdParty.Instance.IsInternetAvailable()) GameManager.Instance.toastMsg.ShowToast(Constant.strNoInterNet);
        ToggleLoadingPanel(false);
    }

    IEnumerable<Wait> Percentage(float timeOut)
    {
        // Counts whole seconds: a timeOut of 10 shows 0%, 10% and so on to 90%, and after the
        // tenth wait the offer to retry takes the place of the number. A timeOut of 2.5 shows 0%,
        // 40% and 80% and lasts three seconds; 0 or less goes straight to the offer.
        for (var elapsed = 0; elapsed < timeOut; elapsed++)
        {
            percentageValue = 100 * elapsed / timeOut;
            textPercentage.Text = $"{(int)percentageValue}%";
            yield return Wait.Seconds(1);
        }
        StopLoader(showRetry: true);
    }

    void Show(params Node[] parts)
    {
        // Goes through all the parts, so that what a former look has left on is switched off. The
        // two centre texts are children of imgCenter, and whoever names one of them must name
        // imgCenter too.
        foreach (var part in (Node[])[imgSpinner, imgCenter, textCenter, textPercentage, textStatus, btnRetry, btnBack])
            part.Active = parts.Contains(part);
        ToggleLoadingPanel(true);
    }

    sealed class Panel(LoadingUIHandler loader) : Overlay("LoadingPanel")
    {
        public override void OnClickBack()
        {
            // With the offer up, the back key does the same as the back button; before that, the
            // overlay's own answer tells the player that the key is blocked.
            if (loader.IsRetryOn()) loader.OnClickBack();
            else base.OnClickBack();
        }
    }
}
