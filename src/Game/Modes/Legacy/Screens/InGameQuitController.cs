namespace Strivane.Game.Modes.Legacy;

/// <summary>
/// Asks whether to leave a match, in place of the menu's own question. Whoever stays comes back to the main screen, and the quit
/// window of an older match closes.
/// </summary>
public sealed class InGameQuitController : QuitView
{
    const float ZoomTime = 0.3f;

    public InGameQuitController() : base("InGameQuit", "_Leave the match?", "_It counts as lost.")
    {
        btnNo.Clicked.Add(this, OnClickBack);
        Box.Close!.Clicked.Add(this, OnClickBack);
        SoundRow.Switch.Changed.Add(this, static on => GameConstants.pIsSoundOn = on);
    }

    /// <summary>Whoever shows the question says what a yes does.</summary>
    public PushButton btnYes => BtnLeave;
    public PushButton btnNo => BtnStay;

    public void OnLoad() => EscHandeler.Instance?.OnClickBackOnline.AddWhileShown(this, OnClickBack);

    public void OnClickBack()
    {
        Sound_handler.Instance.Play_ClickSound();
        if (LoadUnloadOnlineModePannel.GetInstance() is not { _OnlineCurrState: MainMenuUIPanelState.PanelQuit } menu) return;
        EscHandeler.Instance?.OnClickBackOnline.Remove(OnClickBack);
        menu.OnlineTransitionToState(MainMenuUIPanelState.MainMenuScreen, isblackBgOn: true, argFlash: false);
        AdController.instance.HideBanner(AdType.RECTANGLE);
        Vanish(ZoomTime).Then(() => Active = false);
        var match = GameController.Instance;
        if (match == null) return;
        match._GameMsgAnimation.Active = true;
        match._GameQuitWindow.ScaleTo(0, ZoomTime, Ease.InBack);
        match._ScenePatch.ScaleTo(0, ZoomTime, Ease.InBack);
    }

    protected override void OnShow()
    {
        SoundRow.Switch.Set(GameConstants.pIsSoundOn, quietly: true);
        Appear(ZoomTime).Then(OnLoad);
    }

    [Preview("older-quit-question")]
    static Node Preview() => new InGameQuitController { Active = true };
}
