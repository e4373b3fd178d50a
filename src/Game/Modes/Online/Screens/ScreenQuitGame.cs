namespace Strivane.Game.Modes.Online;

/// <summary>Asks whether to give the match up. Who does leaves at once, whether or not the server answers.</summary>
public sealed class ScreenQuitGame(Game game) : QuitScreen(game, "_Leave the match?", "_You lose the match and your entry.")
{
    protected override string AdvertKey => (game.Join.IsAmongFriends || game.Join.roomMode == "CR", game.Match.Settings.isBlackWhite) switch
    {
        (true, true) => FirebaseConstants.keyPWFBnWExitScreen,
        (true, false) => FirebaseConstants.keyPWFFreeExitScreen,
        (false, true) => FirebaseConstants.keyOMPBnWExitScreen,
        (false, false) => FirebaseConstants.keyOMPFreeExitScreen,
    };

    /// <summary>The login has ended, and with it the match. Nobody is asked, and no answer is waited for.</summary>
    public void OnAutoLogout()
    {
        // The match may have opened in this very frame, and have no events yet.
        if (game.Events == null) SocketExitGame.EmitExitGame();
        else
        {
            game.Events.ExitGame.NullCallBack(new { game.Join._id, game.Record.cTurn });
            game.pInGameEvents.onGameExit.Raise();
        }
        game.SetLastGameStatus();
        game.ExitToMainMenu();
    }

    protected override void Leave()
    {
        SocketExitGame.EmitExitGameRefactored(game.Join._id, game.Record.cTurn);
        game.pInGameEvents.onGameExit.Raise();
        game.ExitToMainMenu();
    }
}
