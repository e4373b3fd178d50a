namespace Strivane.Game;

/// <summary>One of the four has left, or has run out of turns. The match may go on.</summary>
public sealed class TeamupEventExitGame(EventSocket? socket) : EventExitGame(socket)
{
    public const string TurnExhausted = "PLAYER_TURN_EXHAUSTED";

    /// <summary>The answer to my own leaving.</summary>
    public SocketResposeData responseData = new();

    /// <summary>The player whom the last message was about.</summary>
    public Data Leaver => Json.Read<Push>(data).data;

    public void EmitData(Action<string?> ack, object payload) => CallBack(ack, payload);

    public sealed class Data
    {
        public string userId = "";
        public string status = "";
    }

    sealed class Push
    {
        public Data data = new();
    }
}
