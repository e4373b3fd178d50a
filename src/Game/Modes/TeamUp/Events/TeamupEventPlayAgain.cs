namespace Strivane.Game.Modes.TeamUp;

/// <summary>The votes of the four. A refusal goes out also while my acceptance is unanswered.</summary>
public sealed class TeamupEventPlayAgain(EventSocket? socket) : EventPlayAgain(socket)
{
    public override void EmitPlayAgain(string gameId, int playAgainFlag)
    {
        App.Current.Log.Info($"{nameof(EmitPlayAgain)} {gameId} {playAgainFlag} {GameProperties.StrOnlinePlayerId}");
        RequestSent = false;
        base.EmitPlayAgain(gameId, playAgainFlag);
    }
}
