/*
 * Presents both players once more and lets their entries be paid in before the rematch. ResetUI
 * fills the view from the join record, starts the payment and has the box hidden FullAfter seconds
 * later. OnHide hides the box too, which covers a screen that closes before that time is up.
 */
namespace Strivane.Game.Modes.Online;

/// <summary>Shows the two players again, before their rematch begins.</summary>
public sealed class ScreenRematchPlayerJoining : RematchScreen
{
    const float FullAfter = 1;

    readonly Game game;
    readonly VersusView view;
    readonly LobbyBadge lobby;

    public ScreenRematchPlayerJoining(Game game) : base(game)
    {
        this.game = game;
        Add(view = new VersusView { Title = "_Rematch" });
        view.Foot.Add(lobby = new LobbyBadge { Place = Place.Top(60, -176, 560, 84) });
    }

    public void TreaserBox(bool isEmpty) => view.ShowBox(!isEmpty);

    protected override void OnHide()
    {
        TreaserBox(false);
        base.OnHide();
    }

    protected override void ResetUI()
    {
        var join = game.Join;
        lobby.Show(join.lobbyId, game.IsVip, join.gameType);
        view.Subtitle = Phrase.Of("_Entry") + $" {Constant.ViewFormatPrize(join.lobbyChips)}";
        view.Seat(Contender.Of(game.User), join.lobbyChips, GameManager.Instance.onlineWinAmt);
        // cTurn holds the id of the player who begins, so comparing it with the user's id tells
        // whose turn is first.
        view.Meet(Contender.Of(join.GetOpponent()!, join.gameType), iBegin: join.cTurn == game.User.userId);
        PlayCoinSound();
        view.PayIn();
        After(FullAfter, AnimationComplete);
    }

    void AnimationComplete() => TreaserBox(false);

    protected override void ReplayScene()
    {
        base.ReplayScene();
        if (!game.IsVip) return;
        // StateGameOver raised this flag at the end of the last match; it is lowered before the
        // voice channel is joined again.
        GameManager.Instance.isGameOver = false;
        VcManager.instance?.JoinVC();
    }
}
