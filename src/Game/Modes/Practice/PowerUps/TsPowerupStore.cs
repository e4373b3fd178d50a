/*
 * Stops a trick shot's clock while its shop is open. OnShow pauses the time and OnHide resumes it,
 * so the clock restarts however the shop is closed. The back button leads to CountDown, which
 * hides the panel, counts down over the fading backdrop and only then returns to the match.
 */
namespace Strivane.Game.Modes.Practice;

/// <summary>
/// The shop of power-ups in a trick shot. The level's clock stands while it is open, and during a count of three before the level goes on.
/// </summary>
public sealed class TsPowerupStore : PowerUpStoreScreen
{
    const int Seconds = 3;

    readonly Action pauseTime, resumeTime, enablePowerUpButton;
    readonly Dim backdrop;
    readonly Label txtCountdown;

    public TsPowerupStore(MatchScene scene, Action pauseTime, Action resumeTime, Action enablePowerUpButton)
        : base(scene, SceneState.CHALLENGE)
    {
        this.pauseTime = pauseTime;
        this.resumeTime = resumeTime;
        this.enablePowerUpButton = enablePowerUpButton;
        // Index 0 puts the backdrop behind the shop's other children.
        Insert(0, backdrop = new Dim(0.84f));
        var disc = Add(new Box("Countdown") { Fill = Palette.Night.Fade(0.88f), Border = Palette.Brass, Radius = 130 });
        disc.Place = Place.At(0, 0, 260, 260);
        disc.Add(txtCountdown = new Label("TxtCountdown") { Style = Letter.Score.Centered.At(160), Color = Palette.Ivory });
    }

    /// <summary>
    /// The disc's visibility is itself the state, so there is no second flag to keep in step. It
    /// can be read only once the label has been added to the disc.
    /// </summary>
    bool countdownActive
    {
        get => txtCountdown.Parent!.Active;
        set => txtCountdown.Parent!.Active = value;
    }

    protected override void OnShow()
    {
        base.OnShow();
        // A fade left from an earlier countdown would go on lowering the alpha set below.
        backdrop.StopTweens();
        countdownActive = false;
        backdrop.Alpha = 1;
        pauseTime();
    }

    protected override void OnHide()
    {
        base.OnHide();
        resumeTime();
    }

    protected override void OnClickBack()
    {
        // The tests run in order and stop at the first that holds: a running count ignores the
        // click, an open popup uses it up by closing, and only with neither does the count begin.
        if (!countdownActive && !Closes(panelPowerUpPreview) && !Closes(Window.notEnoughCurrency)) Run(CountDown());
    }

    IEnumerable<Wait> CountDown()
    {
        countdownActive = true;
        bg.Active = false;
        backdrop.FadeTo(0, Seconds, Ease.Linear);
        for (var left = Seconds; left > 0; left--)
        {
            txtCountdown.Text = $"{left}";
            txtCountdown.Parent!.ScaleTo(1.25f, 1, 0.35f, Ease.OutBack);
            yield return Wait.Seconds(1);
        }
        enablePowerUpButton();
        BannerAdsController.onDidBannerShow(BannerScreen.BANNER_COMPUTER_INGAME, true);
        mainState.pSoundHandler.Play(GetHashCode(), SoundClips.ButtonClick, volume: GameConstants.VOLUME_BUTTON_CLICK);
        ReturnToMatch();
    }
}
