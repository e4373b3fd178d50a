/*
 * Asks the player whether to return to a running match or give it up. Offer records the match and
 * queues the panel; the buttons then act on whatever CanResumeGame finds at the click, team-up
 * before one against one. Resuming swaps the question for a spinner and leaves the closing to
 * SocketResumeGame, which waits for the server's answer. While the panel is shown, isInResumeFlow
 * is set on the GameManager.
 */
namespace Strivane.Game;

/// <summary>A match of the player's still runs: back to it, or give it up?</summary>
public sealed class PanelResumeGame : PriorityPanel
{
    const float ZoomTime = 0.3f;

    readonly Popup mImgPanelBg;
    readonly Node mImgResume;

    public PanelResumeGame()
    {
        Add(mImgPanelBg = new Popup("ImgPanelBg", "_Your match goes on", Popup.Question));
        // No close button: the question is left through Resume or Leave, and OnClickBack only
        // shows a toast.
        mImgPanelBg.Close!.Active = false;
        mImgPanelBg.Body.Add(new Node("Picture") { Place = Place.TopWide(0, 280) })
            .Add(new Image("Board") { Picture = "board", Place = Place.At(0, 0, 280, 280) });
        mImgPanelBg.Say("_Your seat is still kept for you.", "_If you leave, the match is lost.");
        var mBtnExit = new QuietButton("BtnExit", "_Leave");
        var mBtnResume = new PrimaryButton("BtnResume", "_Resume");
        mImgPanelBg.Body.Add(new ButtonRow(mBtnExit, mBtnResume));
        Add(mImgResume = new Node("ImgResume") { Active = false });
        mImgResume.Add(new Spinner("Spinner") { Place = Place.At(0, 80, 200, 200) });
        var words = mImgResume.Add(new Label("TxtResuming", "_Back to your match") { Style = Letter.Body.Centered, Color = Palette.Ivory });
        words.Place = Place.At(0, -80, 900, 80);
        mBtnResume.Clicked.Add(this, OnClickResume);
        mBtnExit.Clicked.Add(this, OnClickExit);
    }

    static GameManager Hub => GameManager.Instance;

    /// <summary>Asks about this match, unless the question stands already.</summary>
    public static void Offer(string match)
    {
        var queue = PopupPriority.Instance;
        if (queue == null || !ResumeGameFunctionality.MayOffer) return;
        // Set before the queue is checked, so a question that already stands counts for this
        // match, and OnMatchOver recognises its id.
        Hub.resumeGameFunctionality.Offered = match;
        if (queue.IsAskedFor(PriorityPanelState.PanelResumeGame)) return;
        queue.AddPriorityState(ResumeGameFunctionality.Priority, PriorityPanelState.PanelResumeGame, PopupAnimationType.Flash);
    }

    protected override void OnShow()
    {
        // An earlier Resume may have left the spinner up and the question hidden, so both are
        // reset.
        mImgPanelBg.Active = true;
        mImgResume.Active = false;
        Hub.isInResumeFlow = true;
        mImgPanelBg.PopIn(ZoomTime);
    }

    /// <summary>
    /// The instance may already be gone when the panel hides, hence the null check here.
    /// </summary>
    protected override void OnHide() => GameManager.Instance?.isInResumeFlow = false;

    protected internal override void OnClickBack() => Hub.toastMsg.ShowToast(Constant.strBackKeyBlock);

    void OnClickResume()
    {
        if (App.Input.Fingers > 1) return;
        if (!Needs.Server())
        {
            Close(PopupAnimationType.Flash);
            return;
        }
        mImgPanelBg.Active = false;
        mImgResume.Active = true;
        // Must be read before the next call, which replaces the running team-up record; afterwards
        // that match would no longer be found.
        var kind = Hub.resumeGameFunctionality.CanResumeGame();
        Hub.resumeGameFunctionality.OnClickResume();
        // With a match found, the answer or the ten-second limit in SocketResumeGame ends the
        // wait. With none, no request went out, so the panel closes itself.
        if (kind != ResumeGameFunctionality.Nothing) return;
        Hub.toastMsg.ShowToast(Constant.msgTableDestroyed);
        Close(PopupAnimationType.Flash);
    }

    void OnClickExit()
    {
        if (App.Input.Fingers > 1) return;
        var kind = Hub.resumeGameFunctionality.CanResumeGame();
        if (kind == ResumeGameFunctionality.TeamUp)
        {
            // Team-up leaves over its own socket and needs the id from the running record; the
            // other kind goes through SocketExitGame.
            var match = Hub.dataManager._RootRunningGame.data.gameId;
            ParallelSocketManager.instance.EmitExitGameRefactored(match, GameProperties.StrOnlinePlayerId);
        }
        else if (kind == ResumeGameFunctionality.OneAgainstOne) SocketExitGame.EmitExitGame();
        // If its table has never come, this game doesn't know yet that the fee is paid.
        if (kind != ResumeGameFunctionality.Nothing) SessionManager.Instance.OnMatchEndedUnseen();
        Close(PopupAnimationType.Flash);
    }

    [Preview("resume")]
    static Node Preview() => Opened(new PanelResumeGame());
}
