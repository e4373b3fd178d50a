using Newtonsoft.Json;

namespace Strivane.Game.Modes.TeamUp;

/// <summary>The clock of the turn. It comes every second, so a message that can't be read is only logged.</summary>
public sealed class TeamupEventGameTimer(EventSocket? socket) : EventGameTimer(socket)
{
    public override void OnReceived(string? json)
    {
        try
        {
            base.OnReceived(json);
        }
        catch (JsonException error)
        {
            App.Current.Log.Error($"Game Timer Parsing error:{error}");
        }
    }
}
