/*
 * Plays the short meeting before a rematch. The node stays inactive until PanelPlayAgain activates
 * it; OnWake then builds the view from the join record, and OnStart begins with an empty box,
 * starts the pay-in, fills the box after 1 second and loads the scene after 3.
 */
namespace Strivane.Game.Modes.Legacy;

/// <summary>Both have agreed to a rematch of an older match: they meet once more and pay in, and the scene begins anew.</summary>
public sealed class PanelMatchPlayer : Node
{
    /// <summary>
    /// Seconds from the start; FullAfter must stay below Shown, or the scene changes before the box
    /// is filled.
    /// </summary>
    const float FullAfter = 1, Shown = 3;

    readonly GameController controller;
    VersusView view = null!;

    public PanelMatchPlayer(GameController controller) : base("PanelMatchPlayer")
    {
        this.controller = controller;
        Active = false;
        Touchable = true;
        Layer = 2;
    }

    public void TreaserBox(bool isEmpty)
    {
        App.Log.Info("=========TreaserBox=========");
        view.ShowBox(!isEmpty);
    }

    public void AnimationComplete()
    {
        App.Log.Info("=========AnimationComplete=========");
        TreaserBox(false);
    }

    public static void ReplayScene()
    {
        TurnTimerManager.Instance!.waitTime = 0;
        LoadingScreenManager.LoadScene("OnlineModeScene");
    }

    protected override void OnWake()
    {
        // Read on waking and not in the constructor, because the table of the rematch arrives only
        // after the canvas has been built.
        var join = MySocketManager.Instance.joinGame.data;
        var hub = GameManager.Instance;
        Add(new Background { Picture = controller.FindDown<Background>()!.Picture });
        Add(view = new VersusView { Title = "_Rematch", Subtitle = LobbyBadge.NameOfGame(join.gameType) });
        view.Seat(Contender.Me, join.lobbyChips, hub.onlineWinAmt);
        view.ShowJoined(join);
    }

    protected override void OnStart()
    {
        TreaserBox(true);
        view.PayIn();
        After(FullAfter, AnimationComplete);
        After(Shown, ReplayScene);
    }
}
