namespace Strivane.Game;

/// <summary>The clock of the turn, which the server repeats every second.</summary>
public class EventGameTimer(EventSocket? socket) : RecordEvent(SocketEventNames.gameTimer, socket)
{
    public Data data = new();

    public sealed class Data
    {
        public int t; // milliseconds left
        public string cTurn = "";
        public int turnNo = -1;
        public int waitTime; // milliseconds of a whole turn
        public string endTurnTime = "";
        public List<string> away = []; // whose connection is lost
    }
}
