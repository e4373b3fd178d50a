/*
 * Runs the quit popup, from which the player goes back to play, leaves or restarts. Showing it
 * grows _ScenePatch to 1, which holds the level's clock, and then gives the back key an action;
 * going back undoes both. Leaving and restarting go through Choose, which may put an advert break
 * before the scene change. mDelayedAction isn't cleared again, so the first choice is final for
 * this popup.
 */
using Material.Icons;
using static Strivane.Game.Modes.Legacy.ChallengeUIpannelState;

namespace Strivane.Game.Modes.Legacy;

/// <summary>Asks whether to leave an older trick shot or to begin it anew. The clock stands meanwhile.</summary>
public sealed class UiQuitConfirmation : QuitView
{
    public enum DelayedAction { None, Yes, Restart }

    readonly ChallengesGameController level;
    DelayedAction mDelayedAction;

    public UiQuitConfirmation(ChallengesGameController level)
        : this(level, new("BtnRestart", "_Restart") { Sign = MaterialIconKind.Replay })
    {
    }

    /// <summary>
    /// The public constructor makes the button and passes it in, because the base needs it and the
    /// body has to wire it too.
    /// </summary>
    UiQuitConfirmation(ChallengesGameController level, QuietButton btnRestart) : base(
        nameof(PanelQuit), "_Leave the level?", "_The clock stands while you decide.",
        new PhysicsButton(() => level.Add(new PhysicsEditorChallenges(level.Physics))), btnRestart)
    {
        this.level = level;
        BtnLeave.Clicked.Add(this, OnclickYes);
        BtnStay.Clicked.Add(this, OnClickBack);
        Box.Close!.Clicked.Add(this, OnClickBack);
        btnRestart.Clicked.Add(this, OnClickRestart);
        SoundRow.Switch.Changed.Add(this, on =>
        {
            // The handlers are named after the state that was clicked, so turning the sound on is
            // a click on its off state.
            if (on) OnclickSoundOff();
            else OnclickSoundOn();
        });
    }

    static GameManager Hub => GameManager.Instance;
    ChallengeSceneButtonHandeller Buttons => level._ChallengeSceneButtonHandeller;

    public static void OncalbackShowInterstitial(AdStatus status) => TakeBreak.Follow(status);

    public void OnLoad()
    {
        // Runs when the popup has fully appeared. A button may have been pressed by then, and the
        // back key must not get in the way of that choice.
        if (Active && mDelayedAction == DelayedAction.None) Buttons.AddEscClickDelegate(OnClickBack);
    }

    public void OnClickBack()
    {
        if (mDelayedAction != DelayedAction.None) return;
        if (level._LoadUnloadPannel.currState != ChallengeUIpannelState.PanelQuit) return;
        // Otherwise the next opening would add the action a second time.
        Buttons.RemoveEscClickDelegate(OnClickBack);
        level._LoadUnloadPannel.TransitionToState(PanelGame);
        // The clock counts again as soon as the scale leaves 1, not just when it reaches 0.
        level._ScenePatch.ScaleTo(0, LoadUnloadPannel.ZoomTime);
    }

    /// <summary>Leaves for the menu, also if the popup was never shown.</summary>
    public void OnclickYes() => Choose(DelayedAction.Yes, TakeBreak.HasAdverts && PVPNotificationHandler.instance.CanShowAd);

    public void OnClickRestart()
    {
        App.Log.Info($"currentLevelNumber  :  {Hub.currentLevelNumber}");
        Choose(DelayedAction.Restart, TakeBreak.HasAdverts);
    }

    public void OnclickSoundOn() => Buttons.OnclickSoundOn();
    public void OnclickSoundOff() => Buttons.OnclickSoundOff();

    protected override void OnShow()
    {
        Hub.StopInGameNotification();
        level._ScenePatch.ScaleTo(1, LoadUnloadPannel.ZoomTime);
        // Set quietly, so that showing the current setting isn't taken for a change by the player.
        SoundRow.Switch.Set(GameConstants.pIsSoundOn, quietly: true);
        Advert.Fill();
        Appear(LoadUnloadPannel.ZoomTime).Then(OnLoad);
    }

    protected override void OnHide() => Advert.Clear();

    void Choose(DelayedAction action, bool mayShowAd)
    {
        // A second press during the break's second would otherwise swap the action that is
        // waiting.
        if (mDelayedAction != DelayedAction.None) return;
        mDelayedAction = action;
        Advert.Clear();
        if (mayShowAd) ShowAdAfterPopup();
        else DelayedActionInvoke();
    }

    // The scene changes behind the advert.
    void ShowAdAfterPopup()
    {
        // The action runs once in either case: right away if no advert is due, or else after the
        // break, even if no advert was shown then.
        if (!level.TakeBreak.Begin(OncalbackShowInterstitial, _ => DelayedActionInvoke())) DelayedActionInvoke();
    }

    void DelayedActionInvoke()
    {
        Hub.nextLevel = false;
        if (mDelayedAction == DelayedAction.Yes) Buttons.OnClickYes();
        else LoadingScreenManager.LoadScene(App.Scenes.Active);
    }
}
