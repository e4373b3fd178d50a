namespace Strivane.Game;

/// <summary>
/// Asks whether to leave the running match, with the sound's switch and room for an advert. The mode says what leaving means.
/// </summary>
public abstract class QuitScreen : QuitView
{
    const float ZoomTime = 0.2f;

    readonly MatchScene scene;

    /// <param name="scene">The match.</param>
    /// <param name="question">The title.</param>
    /// <param name="cost">What leaving costs.</param>
    /// <param name="more">A further answer, such as to begin anew; it stands above the two.</param>
    protected QuitScreen(MatchScene scene, string question, string cost, params PushButton[] more)
        : base(nameof(Screens.ScreenQuit), question, cost, more)
    {
        this.scene = scene;
        SoundRow.Switch.Changed.Add(this, static on => GameConstants.pIsSoundOn = on);
        BtnLeave.Clicked.Add(this, OnAnswerLeave);
        BtnStay.Clicked.Add(this, OnClickCancel);
        Box.Close!.Clicked.Add(this, OnClickCancel);
    }

    /// <summary>Under which the advert on this screen is reported; null where the mode shows none now.</summary>
    protected abstract string? AdvertKey { get; }

    /// <summary>Leaves the match, once. A challenge may call it on a screen that was never shown.</summary>
    public void OnClickOk()
    {
        if (scene.IsLeft) return;
        Window.TakesTouches = false;
        Advert.Clear();
        LoadingScreenManager.EnableFakeLoading();
        scene.LeaveMatch();
        Leave();
    }

    /// <summary>Tells whoever must know that the player has gone, and leads away.</summary>
    protected abstract void Leave();

    /// <summary>The player stays, and the screen before this one is back.</summary>
    protected virtual void OnStay() { }

    protected override void OnShow()
    {
        scene.pScreenController.onBackKey.AddWhileShown(this, OnClickCancel);
        SoundRow.Switch.Set(GameConstants.pIsSoundOn, quietly: true);
        if (AdvertKey is { } key && Advert.Fill()) GameManager.Instance.firebaseManager.FireBannerAdsOld(key);
        Appear(ZoomTime);
    }

    // The match goes on behind the question, and its end answers it.
    protected override void OnFrame(float time)
    {
        if (scene.IsDecided) OnClickCancel();
    }

    protected override void OnHide()
    {
        scene.WayOut.ClosesWindow = false;
        Advert.Clear();
    }

    // A finger may still hold the button when the question has been answered otherwise.
    void OnAnswerLeave()
    {
        if (Window.TakesTouches) OnClickOk();
    }

    void OnClickCancel()
    {
        if (!Window.TakesTouches) return;
        Vanish(ZoomTime).Then(() =>
        {
            if (!Active) return;
            scene.pScreenController.GoBack();
            OnStay();
        });
    }
}
