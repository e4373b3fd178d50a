namespace Strivane.Game;

/// <summary>The video of a reward screen: it covers the wait, and holds the celebration back until the video has gone.</summary>
public sealed class RewardVideo : Node
{
    readonly OneVideo video;
    Action? watched, afterwards;

    public RewardVideo() : base("RewardVideo")
    {
        Add(video = new OneVideo());
        video.Opened.Add(this, HideLoader);
        video.Rewarded.Add(this, OnRewarded);
        video.Ended.Add(this, End);
    }

    public bool IsRunning { get; private set; }

    /// <summary>Shows one, or tells the player why not.</summary>
    /// <param name="key">What its start is reported as.</param>
    /// <param name="watched">Claims the reward at once, for the game may be ended the next moment.</param>
    public void Watch(string key, Action watched, string loaderTag = "") =>
        Watch(() => GameManager.Instance.firebaseManager.FireVideoRewardStart(key), watched, loaderTag);

    /// <summary>The same for a screen that reports the start in its own way.</summary>
    public void Watch(Action report, Action watched, string loaderTag = "")
    {
        if (IsRunning || !Needs.Internet() || !OneVideo.Prepare()) return;
        report();
        IsRunning = true;
        this.watched = watched;
        LoadingHandler.Instance.ShowLoading(loaderTag);
        video.Show();
    }

    /// <summary>Does something once the player can see it.</summary>
    public void Afterwards(Action show)
    {
        if (IsRunning) afterwards += show;
        else show();
    }

    protected override void OnDestroy()
    {
        if (IsRunning) HideLoader();
    }

    void OnRewarded()
    {
        HideLoader();
        watched?.Invoke();
    }

    void End()
    {
        HideLoader();
        var show = afterwards;
        afterwards = null;
        IsRunning = false;
        show?.Invoke();
    }

    void HideLoader() => App.Find<LoadingHandler>()?.HideLoading();
}
