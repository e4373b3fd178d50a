namespace Strivane.Game;

/// <summary>All have agreed to a rematch: they meet once more and pay in, and after three seconds the table is laid anew.</summary>
public abstract class RematchScreen : Node
{
    const float Shown = 3;

    readonly OnlineScene game;
    readonly Background background;

    protected RematchScreen(OnlineScene game) : base(nameof(Screens.ScreenRematchPlayerJoining))
    {
        this.game = game;
        Active = false;
        Touchable = true;
        Add(background = new Background());
    }

    /// <summary>Shows the players of the new join record, and begins their paying in.</summary>
    protected abstract void ResetUI();

    protected virtual void ReplayScene()
    {
        game.inGameChatHistory.resetGroupChatHistory = true;
        game.ChangeState(GameState.PlayAgain);
    }

    protected void PlayCoinSound() => game.pSoundHandler.Play((int)SoundClips.CoinCollect, SoundClips.CoinCollect);

    protected override void OnShow()
    {
        background.Picture = game.Background.Picture;
        ResetUI();
        After(Shown, () =>
        {
            if (!game.IsLeft) ReplayScene();
        });
    }

    protected override void OnHide() => CancelAll();
}
