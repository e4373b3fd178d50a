using System.Security.Cryptography;
using Strivane.Wire;

namespace Strivane.Server;

/// <summary>Who may speak at a table of the VIP lounge. The speech itself passes through a <see cref="VoiceRoom"/>.</summary>
sealed class Voices(GameServer server) : Feature(server)
{
    readonly Dictionary<string, VoiceRoom> rooms = [];

    public override void Open() => Post("/voice/token", Issue).Secret();

    /// <summary>What seats a line in the room of the match that the channel names; null for anybody who doesn't play there now.</summary>
    public Action<VoiceLine>? Admit(string token, string channel)
    {
        var pass = Store.Find<Pass>(Tokens.Hash(token));
        if (pass == null) return null;
        var player = Players.Find(pass.Player);

        // A player who has signed in elsewhere has left his old device's rights behind.
        if (player == null || player.DeviceHash != pass.Device) return null;
        if (SeatOf(player, channel) is not { } seat) return null;
        var room = rooms.GetValueOrDefault(channel) ?? new();
        var mayTalk = !player.Ban.Bars(Ban.Chat, Now);
        Then(() => rooms[channel] = room);
        return line => room.Enter(seat, line, mayTalk);
    }

    protected internal override void MatchEnded(Player player, MatchEnd end) => Server.Desk.Tell(() =>
    {
        if (rooms.Remove(end.MatchId, out var room)) room.Close();
    });

    // The token is the player's and not the match's: a rematch is joined with the old one.
    object Issue(Player player, Form form)
    {
        if (SeatOf(player, form.Text("tableId")) == null) throw new Refused("no such match");
        var token = RandomNumberGenerator.GetHexString(64, lowercase: true);
        if (player.VoiceTokenHash != "") Store.Remove<Pass>(player.VoiceTokenHash);
        Store.Put(player.VoiceTokenHash = Tokens.Hash(token), new Pass(player.Id, player.DeviceHash), until: Now.AddDays(1));
        return new { token };
    }

    int? SeatOf(Player player, string table) =>
        Server.Get<OneAgainstOne>().RunningOf(player) is { Terms.IsVip: true } match && match.Id == table ? match.SeatOf(player.Id) : null;

    sealed record Pass(string Player, string Device);
}
