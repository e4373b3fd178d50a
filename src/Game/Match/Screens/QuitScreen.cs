using Material.Icons;

namespace Strivane.Game;

/// <summary>Asks whether to leave the running match, with the sound's switch and room for an advert. The mode says what leaving means.</summary>
public abstract class QuitScreen : Node
{
    const float ZoomTime = 0.2f;

    readonly MatchScene scene;
    readonly Dim dim;
    readonly Node window;
    readonly AdvertRoom advert;
    readonly SwitchRow sound;

    /// <param name="scene">The match.</param>
    /// <param name="question">The title.</param>
    /// <param name="cost">What leaving costs.</param>
    /// <param name="more">A further answer, such as to begin anew; it stands above the two.</param>
    protected QuitScreen(MatchScene scene, string question, string cost, PushButton? more = null) : base(nameof(Screens.ScreenQuit))
    {
        (this.scene, Active) = (scene, false);
        Add(dim = new Dim());
        Add(window = new Node("Window"));
        var popup = window.Add(new Popup("BackgroundBox", question, Popup.Question));
        popup.Say(cost);
        popup.Body.Add(advert = new AdvertRoom(popup));
        sound = new SwitchRow("btnSound", MaterialIconKind.VolumeHigh, "_Sounds", false);
        popup.Body.Add(new RowPanel("SoundOnOff", sound) { Place = Place.TopWide(0, 0) });
        if (more != null) popup.Body.Add(more).Place = Place.TopWide(0, 108);
        var (ok, cancel) = (new QuietButton("ok", "_Leave"), new PrimaryButton("cancel", "_Stay"));
        popup.Body.Add(new ButtonRow(ok, cancel));
        sound.Switch.Changed.Add(this, static on => GameConstants.pIsSoundOn = on);
        ok.Clicked.Add(this, OnAnswerLeave);
        cancel.Clicked.Add(this, OnClickCancel);
        popup.Close!.Clicked.Add(this, OnClickCancel);
    }

    /// <summary>Under which the advert on this screen is reported; null where the mode shows none now.</summary>
    protected abstract string? AdvertKey { get; }

    /// <summary>Leaves the match, once. A challenge may call it on a screen that was never shown.</summary>
    public void OnClickOk()
    {
        if (scene.IsLeft) return;
        window.TakesTouches = false;
        advert.Clear();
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
        scene.pScreenController.onBackKey.Add(this, OnClickCancel);
        sound.Switch.Set(GameConstants.pIsSoundOn, quietly: true);
        if (AdvertKey is { } key && advert.Fill()) GameManager.Instance.firebaseManager.FireBannerAdsOld(key);
        window.TakesTouches = true;
        dim.Alpha = 0;
        dim.FadeTo(1, ZoomTime);
        window.PopIn(ZoomTime);
    }

    // The match goes on behind the question, and its end answers it.
    protected override void OnFrame(float time)
    {
        if (scene.isGameOver) OnClickCancel();
    }

    protected override void OnHide()
    {
        scene.pScreenController.onBackKey.Remove(OnClickCancel);
        advert.Clear();
    }

    // A finger may still hold the button when the question has been answered otherwise.
    void OnAnswerLeave()
    {
        if (window.TakesTouches) OnClickOk();
    }

    void OnClickCancel()
    {
        if (!window.TakesTouches) return;
        window.TakesTouches = false;
        advert.Clear();
        dim.FadeTo(0, ZoomTime);
        window.PopOut(ZoomTime).Then(() =>
        {
            if (!Active) return;
            scene.pScreenController.GoBack();
            OnStay();
        });
    }
}
