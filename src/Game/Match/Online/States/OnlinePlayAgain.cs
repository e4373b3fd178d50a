namespace Strivane.Game;

/// <summary>Lays the table anew for the rematch, whose join record has come while the result was shown.</summary>
public class OnlinePlayAgain(OnlineScene game) : OnlineLoading(game, GameState.PlayAgain)
{
    protected override string JoinRecord => Json.Write(Scene.Events.JoinGame);

    public override void Entry()
    {
        GameManager.Instance._bLastGameStatus = false;
        base.Entry();
    }
}
