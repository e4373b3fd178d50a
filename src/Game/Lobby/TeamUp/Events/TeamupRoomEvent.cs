namespace Strivane.Game;

/// <summary>An event of the teams' lobby and rooms. Each opening of their line makes it anew, without its listeners.</summary>
public abstract class TeamupRoomEvent(string eventName, EventSocket? socket) : RecordEvent(eventName, socket)
{
    public void EmitData(Action<string?> callBack, object data) => CallBack(callBack, data);

    public override void OnReceived(string? json)
    {
        if (json != null) App.Current.Log.Info($"{GetType().Name} : {json}");
        base.OnReceived(json);
    }
}
