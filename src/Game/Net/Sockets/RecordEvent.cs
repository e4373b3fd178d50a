namespace Strivane.Game;

/// <summary>An event that is its own record: what arrives is merged into its public fields, where its listeners then read it.</summary>
public abstract class RecordEvent(string eventName, EventSocket? socket) : SocketEvent(eventName, socket)
{
    public Signal onReceived { get; } = new();

    public override void OnReceived(string? json)
    {
        var text = Utils.DecodeData(json);
        if (text == null) return;
        Take(text);
        onReceived.Raise();
    }

    protected void Take(string json)
    {
        Json.Merge(this, json);
        PostProcess();
    }

    /// <summary>Works out what this device adds to a record, before anybody reads it.</summary>
    protected virtual void PostProcess() { }
}
