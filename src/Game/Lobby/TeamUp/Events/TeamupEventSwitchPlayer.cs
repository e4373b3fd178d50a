namespace Strivane.Game;

/// <summary>A new order of the room's seats.</summary>
public sealed class TeamupEventSwitchPlayer(EventSocket? socket) : TeamupRoomEvent(SocketEventNames.switchPlayer, socket)
{
    /// <summary>The order travels as one text, not as an object.</summary>
    public void EmitData(Action<string?> callBack, string data)
    {
        App.Current.Log.Info($"TeamupEventSwitchPlayer   Emit:{data}");
        CallBack(callBack, data);
    }

    public sealed class Data
    {
        public string game_id = "";
        public List<Player> players = [];
    }

    public sealed class Player
    {
        public string userId = "";
    }
}
