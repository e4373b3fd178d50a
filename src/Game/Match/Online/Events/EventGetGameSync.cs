namespace Strivane.Game;

/// <summary>Asks for the present turn record, which comes as any other does.</summary>
public class EventGetGameSync(EventSocket? socket) : SocketEvent(SocketEventNames.getGameSync, socket)
{
    public void Emit(string gameId, int turnNo) => Emit(new { gid = gameId, turnNo });

    public override void OnReceived(string? json) => App.Current.Log.Info($"{nameof(EventGetGameSync)} : {json}");
}
