namespace Strivane.Game.Modes.Online;

/// <summary>Shows the result of one against one.</summary>
public sealed class StateGameOver(Game game) : OnlineGameOver(game)
{
    public override void Entry()
    {
        base.Entry();
        GameManager.Instance.isGameOver = true;
    }
}
