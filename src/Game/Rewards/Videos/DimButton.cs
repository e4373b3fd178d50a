namespace Strivane.Game;

/// <summary>The button of a tier: until that is collected, it says whether a video is ready.</summary>
sealed class DimButton() : PushButton("BtnCollect", "", Palette.Primary)
{
    bool mVideoCollected, hasVideo;

    /// <summary>There is one for each tier.</summary>
    public override bool IsMain => false;

    public void SetPreClaimedTet()
    {
        mVideoCollected = false;
        hasVideo = RewardVideo.IsReady;
        Text = hasVideo ? "_COLLECT" : "_Loading";
    }

    public void SetClaimedTet()
    {
        mVideoCollected = true;
        Text = "_Collected";
    }

    /// <summary>Takes no taps, and looks it.</summary>
    public void DimMe() => Interactable = false;

    public void RestoreMe() => Interactable = true;

    protected override void OnFrame(float time)
    {
        if (!mVideoCollected && RewardVideo.IsReady != hasVideo) SetPreClaimedTet();
    }
}
