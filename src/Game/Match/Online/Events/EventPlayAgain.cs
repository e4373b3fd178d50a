namespace Strivane.Game;

/// <summary>The votes for a rematch: mine go out here, and everybody's come back.</summary>
public class EventPlayAgain(EventSocket? socket) : RecordEvent(SocketEventNames.playAgainV1, socket)
{
    public int status;
    public Data data = new();
    public string message = "";
    public int flag;

    public enum PlayAgainStatus { Decline, Accept, ServerDecline }

    /// <summary>My vote is unanswered.</summary>
    internal bool RequestSent { get; set; }

    /// <summary>Sends one vote until something has come back.</summary>
    public virtual void EmitPlayAgain(string gameId, int playAgainFlag)
    {
        if (RequestSent) return;
        CallBack(OnReceived, new { game_id = gameId, playAgain = playAgainFlag });
        RequestSent = true;
    }

    public override void OnReceived(string? json)
    {
        // An answer without a vote must not be read as the last one again.
        RequestSent = false;
        data = new();
        base.OnReceived(json);
    }

    public sealed class Data
    {
        public string game_id = "";
        public int playAgain;
        public string userId = ""; // the voter

        public PlayAgainStatus pPlayAgainStatus => (PlayAgainStatus)playAgain;
    }
}
