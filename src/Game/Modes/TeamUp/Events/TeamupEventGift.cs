namespace Strivane.Game.Modes.TeamUp;

/// <summary>A gift at the table of four. It comes bare.</summary>
public sealed class TeamupEventGift(EventSocket? socket) : RecordEvent(SocketEventNames.inGameGift, socket)
{
    public SocketGiftData data = new();

    public override void OnReceived(string? json)
    {
        if (Utils.DecodeData(json) is not { } text) return;
        data = Json.Read<SocketGiftData>(text);
        if (TeamUpGame.Instance is { Hud: not null } game) SocketGift.Show(game, data);
        onReceived.Raise();
    }
}
