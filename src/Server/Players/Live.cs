using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Strivane.Server;

/// <summary>
/// Stands in an answer or a push for a balance of the one who gets it, and is read when it leaves: so an answer that is given
/// again, or late, never sets a purse back.
/// </summary>
[JsonConverter(typeof(LiveMarker))]
public enum Live { Coins, Cash, Keys, GodFingers, Powders, Assistances, LaserLines }

/// <summary>Puts the balances into written JSON.</summary>
static class LiveBalances
{
    // JSON has no raw control characters, not even in its texts, so no client's words can pass for this mark.
    public const byte Mark = 1;

    public static byte[] Fill(byte[] json, Func<Player?> receiver)
    {
        if (!json.Contains(Mark)) return json;
        var player = receiver();
        var filled = new List<byte>(json.Length + 16);
        var rest = json.AsSpan();
        for (int at; (at = rest.IndexOf(Mark)) >= 0; rest = rest[(at + 2)..])
        {
            var balance = (Live)(rest[at + 1] - '0') switch
            {
                Live.Coins => player?.Coins,
                Live.Cash => player?.Cash,
                Live.Keys => player?.ChestUnlockKeys,
                var powerUp => player?.PowerUps.Count((PowerUpKind)(powerUp - Live.GodFingers)),
            };
            filled.AddRange(rest[..at]);
            filled.AddRange(Encoding.ASCII.GetBytes(balance?.ToString() ?? "null"));
        }
        return [.. filled, .. rest];
    }
}

sealed class LiveMarker : JsonConverter<Live>
{
    public override Live Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => throw new NotSupportedException();

    public override void Write(Utf8JsonWriter writer, Live value, JsonSerializerOptions options) => Write(writer, value);

    public static void Write(Utf8JsonWriter writer, Live value) =>
        writer.WriteRawValue([LiveBalances.Mark, (byte)('0' + value)], skipInputValidation: true);
}
