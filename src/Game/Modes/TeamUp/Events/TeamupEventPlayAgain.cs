namespace Strivane.Game.Modes.TeamUp;

/// <summary>The votes of the four. My refusal is sent even if the server hasn't answered my acceptance yet.</summary>
public sealed class TeamupEventPlayAgain(EventSocket? socket) : EventPlayAgain(socket)
{
    public override void EmitPlayAgain(string gameId, int playAgainFlag)
    {
        App.Current.Log.Info($"{nameof(EmitPlayAgain)} {gameId} {playAgainFlag} {GameProperties.StrOnlinePlayerId}");
        RequestSent = false;
        base.EmitPlayAgain(gameId, playAgainFlag);
    }
}
