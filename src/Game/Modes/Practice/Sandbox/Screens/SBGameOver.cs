/*
 * Shows the outcome held in the main state's resultType each time the screen opens, and offers two
 * ways on. Next sends the match to PlayAgain, once the internet is there and failed puck reports
 * have been handed over for syncing. Home leaves the sandbox. The back key only raises a toast, so
 * the player has to choose one of the buttons.
 */
using Material.Icons;

namespace Strivane.Game.Modes.Practice;

/// <summary>How the board has ended, and the way to a new one.</summary>
public sealed class SBGameOver : ResultFrame
{
    const string QueenFoul = "Queen not covered if striker is pocketed!";

    /// <summary>
    /// NONE has no words here, so resultType must hold a real outcome before the screen is shown:
    /// the lookup in OnShow throws for a missing key.
    /// </summary>
    static readonly Dictionary<SBResultType, (string Title, string Message)> words = new()
    {
        [SBResultType.COVER_NOT_AVIL] = ("_Foul", "Last puck cannot be pocketed until queen is on the board"),
        [SBResultType.BOARD_CLEAR] = ("CONGRATULATIONS!", "Completed!\nBoard Cleared!"),
        [SBResultType.FOUL] = ("_Foul", "Careful! Pocketing the striker is a foul!"),
        [SBResultType.QUEEN_NOT_COVER] = ("GAME OVER", QueenFoul),
        [SBResultType.FOUL_QUEEN_POCKET] = ("_Foul", QueenFoul),
        [SBResultType.FOUL_QUEEN_COVER] = ("_Foul", QueenFoul),
    };

    readonly SBGameStateMain mainState;
    readonly Label textMsg;
    readonly PrimaryButton btnNext;

    public SBGameOver(SBGameStateMain mainState) : base(mainState, "PanelResult", 560)
    {
        this.mainState = mainState;
        Panel.Add(textMsg = new Label("TextMsg") { Style = Letter.BannerTitle.Centered.Wrapped, Color = Palette.Ivory });
        textMsg.Place = Place.Box(60, 130, 800, 200);
        (var home, btnNext) = AddButtons("BtnHome", "BtnNext", "_Next");
        home.Clicked.Add(this, OnClickHome);
        btnNext.Clicked.Add(this, OnClickNext);
    }

    protected override void OnShow()
    {
        base.OnShow();
        // Only a cleared board counts as a victory. The other outcomes change the button's text
        // and sign, but it still runs OnClickNext.
        var isClear = mainState.resultType == SBResultType.BOARD_CLEAR;
        var (title, message) = words[mainState.resultType];
        Panel.Title = title;
        textMsg.Text = message;
        btnNext.Text = isClear ? "_Next" : "_Sandbox";
        btnNext.Sign = isClear ? MaterialIconKind.Play : MaterialIconKind.Replay;
        Celebrate(isClear ? ResultMood.Victory : ResultMood.Defeat);
    }

    protected override void OnBackKey() => mainState.ShowToast(Constant.strBackKeyBlock);

    void OnClickNext()
    {
        // Once the state has changed to PlayAgain, a second click stops here and can't start
        // another round.
        if (mainState.currentState != GameState.Completed || !Needs.Internet()) return;
        SandboxAPI.Instance.SynchFailPuckData();
        mainState.ChangeState(GameState.PlayAgain);
    }

    void OnClickHome()
    {
        // Touches are shut off first, so that no other button can be pressed while the scene is
        // being left.
        Sheet.TakesTouches = false;
        LoadingScreenManager.EnableFakeLoading();
        mainState.GoHome();
    }
}
