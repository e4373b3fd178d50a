namespace Strivane.Game.Modes.TeamUp;

/// <summary>Asks whether to leave the team. Who does leaves at once, whether or not the server answers.</summary>
public sealed class TeamUpScreenQuitGame(TeamUpGame game) : QuitScreen(game, "_Leave the match?", MatePlaysOn)
{
    const string MatePlaysOn = "_You lose your entry, and your team plays on without you.";

    protected override string AdvertKey => (game.IsAmongFriends, game.Match.Settings.isBlackWhite) switch
    {
        (true, true) => FirebaseConstants.keyPWFTeamBnWExitScreen,
        (true, false) => FirebaseConstants.keyPWFTeamFreeExitScreen,
        (false, true) => FirebaseConstants.keyOMPTeamBnWExitScreen,
        (false, false) => FirebaseConstants.keyOMPTeamFreeExitScreen,
    };

    /// <summary>The login has ended. The server isn't told, for it keeps the seat for the device on which I have signed in now.</summary>
    public void OnAutoLogout()
    {
        game.SetLastGameStatus();
        game.ExitToMainMenu();
    }

    protected override void OnShow()
    {
        var mate = game.pPlayersController[TeamupHudHandler.GetPlayerTeammateIndex(0)];
        Cost.Text = mate.HasLeft ? "_You lose the match and your entry." : MatePlaysOn;
        base.OnShow();
    }

    protected override void Leave()
    {
        ParallelSocketManager.instance.EmitExitGameRefactored(game.Join._id, game.User.userId);
        game.pInGameEvents.onGameExit.Raise();
        game.ExitToMainMenu();
    }
}
