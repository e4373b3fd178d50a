using Material.Icons;

namespace Strivane.Game.Modes.Practice;

/// <summary>
/// Offers an aimer for a video before a level, to a player who has run out of them. However the offer ends, the level is loaded
/// once at most.
/// </summary>
public sealed class AimerOffer : Dialog
{
    const int Seconds = 5;

    readonly Action loadLevel;
    readonly Label txtRvCountdown;
    readonly RewardVideo video;
    Routine? countdown;
    int level;
    bool rvCompleted, isClaiming;

    public AimerOffer(Action loadLevel) : base("rvPopup", "_A free aimer")
    {
        this.loadLevel = loadLevel;
        Stays = true;
        Active = false;
        Window.Body.Add(new Image("Picture") { Picture = "power-laser-line", Place = Place.At(0, 0, 280, 280) });
        Window.Say("_TS AIMER OFFER");
        Window.Body.Add(txtRvCountdown = new Label("txtRvCountdown") { Style = Letter.Title.Centered, Color = Palette.Mint });
        txtRvCountdown.Place = Place.TopWide(0, 44);
        var skip = new QuietButton("BtnSkip", "_Play without");
        var watch = new PrimaryButton("BtnWatch", "_Watch now") { Sign = MaterialIconKind.Video };
        Window.Body.Add(new ButtonRow(skip, watch));
        Add(video = new RewardVideo());
        skip.Clicked.Add(this, SkipOn);
        watch.Clicked.Add(this, Watch);
    }

    static GameManager Hub => GameManager.Instance;
    static int Aimers => Hub.dataManager.PlayerProfileData.powerUps.laser_line;

    // The aimer of an earlier video is still to be claimed. The queue holds one such claim, so a second video would bring nothing.
    static bool IsOwed =>
        OfflineDataHandler.Instance.offlineData.list.Exists(static entry => entry.Tag == NetworkConstant.claimFreeAimerTrickShot);

    /// <summary>Shows the offer for a level number if it is due, and returns whether it is.</summary>
    public bool Offer(int level)
    {
        var rule = TrickShotProgress.LaserLine.watchAdFreeLaserLine;
        if (Aimers > rule.laserLine || level < rule.level || !RewardVideo.IsReady || !SessionManager.CanClaimTrickShots) return false;
        if (!PowerUpManager.HasVideoLeft || IsOwed) return false;
        Open(level);
        return true;
    }

    internal void Open(int level)
    {
        this.level = level;
        rvCompleted = false;
        isClaiming = false;
        Active = true;
        Hub.IsTsRVPowerpUpOpen = true;
        Hub.trickshotAnalytics.PowerUpRVShown(level);
        countdown = Run(CountDown());
    }

    protected override void OnClickBack() => End();

    protected override void OnHide() => App.Find<GameManager>()?.IsTsRVPowerpUpOpen = false;

    IEnumerable<Wait> CountDown()
    {
        for (var left = Seconds; left >= 0; left--)
        {
            txtRvCountdown.Text = Phrase.Of("VIDEO AD STARTS IN {0} SEC…", left);
            yield return Wait.Seconds(1);
        }
        Watch();
    }

    void Watch()
    {
        Stop(countdown);
        if (!rvCompleted) video.Watch(OnRewarded, orElse: SkipOn);
    }

    void OnRewarded()
    {
        rvCompleted = true;
        isClaiming = true;
        Hub.trickshotAnalytics.PowerUpRVAccept(level, Aimers);
        Hub.firebaseManager.FireRvForPwrupTS((int)PowerUpType.LASER_LINE);
        // The level is loaded once the video has ended and the aimer is claimed, for its clock mustn't run behind the video.
        SessionManager.Instance.ClaimFreeAimerTrickshot(_ => video.Afterwards(() =>
        {
            if (Alive && isClaiming) SkipOn();
        }));
    }

    void SkipOn()
    {
        if (!Hub.IsTsRVPowerpUpOpen) return;
        if (!rvCompleted) Hub.trickshotAnalytics.PowerUpRVSkip(level, Aimers);
        End();
        loadLevel();
    }

    void End()
    {
        Stop(countdown);
        Hub.IsTsRVPowerpUpOpen = false;
        isClaiming = false;
        Close();
    }
}
