namespace Strivane.Game.Modes.Online;

/// <summary>Both have agreed to a rematch: they meet once more and pay in, and the table is laid anew.</summary>
public sealed class ScreenRematchPlayerJoining : Node
{
    const float FullAfter = 1, Shown = 3;

    readonly Game game;
    readonly Background background;
    readonly VersusView view;
    readonly LobbyBadge lobby;

    public ScreenRematchPlayerJoining(Game game) : base(nameof(Screens.ScreenRematchPlayerJoining))
    {
        (this.game, Active, Touchable) = (game, false, true);
        Add(background = new Background());
        Add(view = new VersusView { Title = "_Rematch" });
        view.Foot.Add(lobby = new LobbyBadge { Place = Place.Top(60, -176, 560, 84) });
    }

    public void TreaserBox(bool isEmpty) => view.ShowBox(!isEmpty);

    protected override void OnShow() => ResetUI();

    protected override void OnHide()
    {
        TreaserBox(false);
        CancelAll();
    }

    void ResetUI()
    {
        var join = game.Join;
        background.Picture = game.Background.Picture;
        lobby.Show(join.lobbyId, game.IsVip, join.gameType);
        view.Subtitle = LocalizationManager.Instance.GetTerm("_Entry") + $" {Constant.ViewFormatPrize(join.lobbyChips)}";
        view.Seat(Contender.Of(game.User), join.lobbyChips, GameManager.Instance.onlineWinAmt);
        view.Meet(Contender.Of(join.GetOpponent()!, join.gameType), iBegin: join.cTurn == game.User.userId);
        game.pSoundHandler.Play((int)SoundClips.CoinCollect, SoundClips.CoinCollect);
        view.PayIn();
        After(FullAfter, AnimationComplete);
        After(Shown, ReplayScene);
    }

    void AnimationComplete() => TreaserBox(false);

    void ReplayScene()
    {
        if (game.IsLeft) return;
        game.inGameChatHistory.resetGroupChatHistory = true;
        game.ChangeState(GameState.PlayAgain);
        if (!game.IsVip) return;
        GameManager.Instance.isGameOver = false;
        VcManager.instance?.JoinVC();
    }
}
