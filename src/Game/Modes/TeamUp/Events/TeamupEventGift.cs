namespace Strivane.Game.Modes.TeamUp;

/// <summary>A gift at the table of four. It comes without an envelope.</summary>
public sealed class TeamupEventGift(EventSocket? socket) : RecordEvent(SocketEventNames.inGameGift, socket)
{
    public SocketGiftData data = new();

    public override void OnReceived(string? json)
    {
        var text = Utils.DecodeData(json);
        if (text == null) return;
        data = Json.Read<SocketGiftData>(text);
        if (TeamUpGame.Instance is { Hud: not null } game) SocketGift.Show(game, data);
        onReceived.Raise();
    }
}
