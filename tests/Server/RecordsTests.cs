using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Strivane.Server.Tests;

/// <summary>The library's serializer is the measure: older databases were written by it, so it must read what they hold.</summary>
public class RecordsTests
{
    static readonly JsonSerializerOptions storing = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    static readonly JsonSerializerOptions sending = new()
    {
        IncludeFields = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    enum Suit { Plain, Fancy }

    readonly record struct Spot(float X, float Y);

    sealed record Sample(string Id, int Size = 7)
    {
        public List<Spot> Spots = [];
        public string? Nothing { get; set; }
        public DateTime? At { get; init; }
        public DateOnly Day { get; set; }
        public Dictionary<Suit, long[]> BySuit { get; set; } = [];
        public OrderedDictionary<int, string> ByNumber { get; set; } = [];
        public IReadOnlyList<float> Powers { get; set; } = [];
        public double Kept { get; set; } = 0.1;
        public int Computed => 2 * Size;
        [JsonInclude] internal byte[] Secret { get; set; } = [];
        [JsonIgnore] public int Unstored { get; set; }
    }

    [Fact]
    public void Records_are_written_and_read_as_the_library_does()
    {
        var sample = new Sample("é\"<\n", 3)
        {
            Spots = [new(0.1f, -1e-7f)],
            At = new DateTime(2026, 1, 2, 3, 4, 5, 6, DateTimeKind.Utc),
            Day = new(2026, 12, 31),
            BySuit = { [Suit.Fancy] = [long.MaxValue] },
            ByNumber = { [9] = "nine", [-1] = "less" },
            Powers = [1.5f],
            Secret = [1, 255],
            Unstored = 5,
        };
        var stored = Records.Write(sample, stored: true);
        object sent = new { sample, suit = Suit.Fancy, coins = Live.Coins, table = Tables.Read("rules"), none = (int?)null };

        Assert.Equal(JsonSerializer.Serialize(sample, storing), Encoding.UTF8.GetString(stored));
        Assert.Equal(JsonSerializer.Serialize(sent, sending), Encoding.UTF8.GetString(Json.Write(sent)));
        Assert.Equal(stored, Records.Write(Records.Read(stored, typeof(Sample)), stored: true));
        var older = Records.Read<Sample>(JsonElement.Parse("""{ "ID": "a", "gone": 1, "computed": 1, "unstored": 1 }"""));
        Assert.Equal(("a", 7, 0.1, 0), (older.Id, older.Size, older.Kept, older.Unstored));
    }
}
