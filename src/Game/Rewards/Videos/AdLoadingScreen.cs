/*
 * Covers the wait for a video with a count that goes by time alone and knows nothing of the
 * video's progress. Showing the screen or tapping retry starts Load afresh through ToggleRetry,
 * and Load ends in LoadingFailed, which other code may also call sooner. The retry row's Active
 * flag doubles as the screen's state: while it is off, the count runs and the back key is refused.
 */
namespace Strivane.Game;

/// <summary>An older cover for the wait for a video. It counts up to 42%, and then offers to try again. No screen opens it.</summary>
public sealed class AdLoadingScreen : Dialog
{
    /// <summary>
    /// In seconds: 21 at 0.5 a step gives 42 steps, so the text stops at 42%.
    /// </summary>
    const float deactivateSelfIn = 21, delay = 0.5f;

    readonly Label loadingValue;
    readonly ButtonRow failed;
    Action? callback;
    Routine? loading;

    public AdLoadingScreen() : base("AdLoadingScreen", "_Free gift", Popup.Question)
    {
        Stays = true;
        loadingValue = Window.Body.Line("txtAmount", "", Letter.ScreenTitle, Palette.Ivory, 0);
        var btnRetry = new PrimaryButton("btnRetry", "_Retry");
        Window.Body.Add(failed = new ButtonRow(btnRetry));
        btnRetry.Clicked.Add(this, OnRetryClick);
    }

    /// <param name="del">Told when it has gone.</param>
    public void ActivateSelf(Action del)
    {
        callback = del;
        Active = true;
    }

    public void DeActivateSelf(Action del)
    {
        // Replaces the callback from ActivateSelf, so OnHide tells only the one given last.
        callback = del;
        Active = false;
    }

    public void LoadingFailed()
    {
        Stop(loading);
        loadingValue.Text = "Loading Failed!";
        failed.Active = true;
        Window.Close!.Active = true;
    }

    /// <summary>Counts from the start, or offers to try again.</summary>
    public void ToggleRetry(bool showLoading)
    {
        // The running count must end first, or two would write to the same label and the older
        // would announce its failure in the middle of the newer.
        Stop(loading);
        if (showLoading) loading = Run(Load());
        else LoadingFailed();
    }

    public void OnRetryClick()
    {
        if (!Needs.Internet()) return;
        if (AdFlow.Instance is { } videos) videos.AdBtnClicked(videos.isCoinClicked);
        ToggleRetry(showLoading: true);
    }

    protected override void OnClickBack()
    {
        if (failed.Active) Close();
        else GameManager.Instance.toastMsg.ShowToast(Constant.strBackKeyBlock);
    }

    protected override void OnShow()
    {
        base.OnShow();
        ToggleRetry(showLoading: true);
    }

    protected override void OnHide() => callback?.Invoke();

    IEnumerable<Wait> Load()
    {
        failed.Active = Window.Close!.Active = false;
        for (var step = 1; step * delay <= deactivateSelfIn; step++)
        {
            loadingValue.Text = $"{step}%";
            yield return Wait.Seconds(delay);
        }
        LoadingFailed();
    }

    [Preview("video-loading")]
    static Node Preview() => MenuPreviews.Open(MainMenuUIPanelState.VideoAdsScreen, static menu => menu.Add(new AdLoadingScreen()));
}
