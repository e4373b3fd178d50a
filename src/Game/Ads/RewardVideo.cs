namespace Strivane.Game;

/// <summary>
/// A screen's way to a rewarded video, and the only one. It covers the wait, pays once and only this screen, and leaves nothing behind
/// when the screen goes.
/// </summary>
/// <param name="logged">How each status is introduced in the log, if not by the screen's name.</param>
public sealed class RewardVideo(string? logged = null) : Node("RewardVideo")
{
    bool isCovering, isRewarded;
    string account = "";
    Action? watched, orElse, afterwards;

    public static bool IsReady => Ads.IsAdAvailable(AdType.VIDEO);

    /// <summary>It has come onto the screen.</summary>
    public Signal Opened { get; } = new();

    public bool IsRunning { get; private set; }

    static AdController Ads => AdController.instance;
    static string Account => GameManager.Instance.dataManager.PlayerProfileData._id;

    /// <summary>Whether one is ready. If not, one is loaded and the player is told so.</summary>
    public static bool Prepare()
    {
        if (IsReady) return true;
        Ads.PromiseVideo();
        return false;
    }

    /// <summary>Shows one, and reports its start under a key.</summary>
    public void Watch(string key, Action watched, Action? orElse = null, string loaderTag = "") =>
        Watch(watched, orElse, () => GameManager.Instance.firebaseManager.FireVideoRewardStart(key), loaderTag);

    /// <summary>Shows one, or tells the player why not.</summary>
    /// <param name="watched">Claims the reward at once, for the game may be ended the next moment.</param>
    /// <param name="orElse">Called instead if there is no reward, for whatever reason.</param>
    /// <param name="report">Called when one starts.</param>
    public void Watch(Action watched, Action? orElse = null, Action? report = null, string loaderTag = "")
    {
        if (IsRunning) return;
        if (!Needs.Internet() || !Prepare())
        {
            orElse?.Invoke();
            return;
        }
        report?.Invoke();
        IsRunning = true;
        isRewarded = false;
        account = Account;
        this.watched = watched;
        this.orElse = orElse;
        isCovering = true;
        LoadingHandler.Instance.ShowLoading(loaderTag);
        Ads.ShowRewardedVideo(OnStatus);
    }

    /// <summary>Does something once the player can see it.</summary>
    public void Afterwards(Action show)
    {
        if (IsRunning) afterwards += show;
        else show();
    }

    protected override void OnHide() => After(0, GiveUp);

    protected override void OnDestroy()
    {
        if (IsRunning) Forget();
    }

    void OnStatus(AdStatus status)
    {
        if (!IsRunning) return;
        App.Log.Info($"{logged ?? $"{Parent?.Name} AdCallbackPlayVideoAds : "}{status}");
        switch (status)
        {
            case AdStatus.OPENED:
                Uncover();
                Opened.Raise();
                break;
            case AdStatus.REWARDED when !isRewarded:
                isRewarded = true;
                Uncover();
                if (account == "" || account == Account) watched?.Invoke(); // meanwhile it may have signed in elsewhere
                break;
            case AdStatus.CLOSED or AdStatus.FAILED_TO_SHOW or AdStatus.FAILED_TO_LOAD or AdStatus.LOADING_TIMEOUT:
                End();
                Ads.RequestVideo(null);
                break;
        }
    }

    // The screen has gone. A video that hasn't begun is given up; one that has begun still pays.
    void GiveUp()
    {
        if (isCovering && !Visible) End();
    }

    void End()
    {
        Forget();
        var show = afterwards;
        afterwards = null;
        if (!isRewarded) orElse?.Invoke();
        show?.Invoke();
    }

    void Forget()
    {
        Uncover();
        IsRunning = false;
        App.Find<AdController>()?.UnRegisterCallBack(OnStatus);
    }

    // Hides only its own loader: another may have been shown since.
    void Uncover()
    {
        if (isCovering) App.Find<LoadingHandler>()?.HideLoading();
        isCovering = false;
    }
}
