namespace Strivane.Game;

/// <summary>Lays the table of the join record that has led here, and hands over to the running match.</summary>
public class OnlineLoading(OnlineScene game, GameState id = GameState.Loading) : MatchState(id)
{
    protected OnlineScene Scene => game;

    /// <summary>As a text, if it isn't the one that the line has kept.</summary>
    protected virtual string? JoinRecord => null;

    public override void Entry()
    {
        game.ShowScreen(Screens.ScreenGameLoading);
        if (game.LayTable(JoinRecord))
        {
            game.ChangeState(GameState.Running);
            return;
        }
        game.App.Log.Error("The join record has no seat for this player");
        game.SetLastGameStatus();
        game.ExitToMainMenu();
    }

    public override void Exit()
    {
        game.ShowScreen(Screens.None);
        LoadingScreenManager.DisableFakeLoading();
    }
}
