namespace Strivane.Game;

/// <summary>One event name on one socket: listens for it and emits under it. It listens until it is told to stop.</summary>
public class SocketEvent
{
    readonly string eventName = "";
    EventSocket? socket;

    public SocketEvent() { }

    public SocketEvent(string eventName, EventSocket? socket)
    {
        this.eventName = eventName;
        this.socket = socket;
        RegisterListner();
    }

    public string pEventName => eventName;

    public void RegisterListner()
    {
        RemoveListner();
        socket?[eventName].Add(App.Current.Root, OnReceived);
    }

    public void RemoveListner() => socket?[eventName].Remove(OnReceived);

    public void RefreshSocket(EventSocket socket)
    {
        RemoveListner();
        this.socket = socket;
        RegisterListner();
    }

    /// <summary>Sends a table, a record or a text; on a socket that isn't open it is lost.</summary>
    public void Emit(object? args = null) => socket?.Emit(eventName, Utils.EncodeData(args));

    /// <summary>Asks for an acknowledgement. With <see cref="OnReceived"/> as its handler, it is taken in like a push.</summary>
    public void CallBack(Action<string?> ack, object? args = null) =>
        socket?.Emit(eventName, Utils.EncodeData(args), App.Current.Root, ack);

    /// <summary>For an event whose acknowledgement nobody waits for.</summary>
    public void NullCallBack(object? args = null) => Emit(args);

    /// <summary>Gets the argument of each arrival as JSON text; null if it has none.</summary>
    public virtual void OnReceived(string? json) { }
}
