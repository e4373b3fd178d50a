namespace Strivane.Game;

/// <summary>The shooter's aim, and at last the shot.</summary>
public class EventUpdatePosition(EventSocket? socket) : RecordEvent(SocketEventNames.updatePosition, socket)
{
    public Data data = new();
    public int flag;

    /// <summary>A shot that came only inside a turn record is told as if it had just arrived.</summary>
    public void SetPreviousShotData(Data record)
    {
        data = record;
        onReceived.Raise();
    }

    public sealed class Data
    {
        public string gameId = "";
        public float x, y;
        public float angle, aimLength;
        public float vx, vy;
        public int shotPlayed; // 0 while the shooter aims
    }
}
