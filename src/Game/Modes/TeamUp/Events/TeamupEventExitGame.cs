namespace Strivane.Game.Modes.TeamUp;

/// <summary>One of the four has left, or has run out of turns. The match may go on.</summary>
public sealed class TeamupEventExitGame(EventSocket? socket) : EventExitGame(socket)
{
    public const string TurnExhausted = "PLAYER_TURN_EXHAUSTED";

    /// <summary>Whom the last push was about.</summary>
    public Data Leaver => Json.Read<Push>(data).data;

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
