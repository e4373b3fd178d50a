/*
 * Checks the game's JSON rules through Json.Merge, which lays a text over an existing object, and
 * through Json.Read and Json.Write. A value of the wrong kind leaves its field as it was, while a
 * text that is broken anywhere leaves the whole object untouched. Null fields are left out when
 * writing, and numbers and texts must come back exactly.
 */
using Newtonsoft.Json;

namespace Strivane.Game.Tests;

public class JsonTests
{
    /// <summary>
    /// "12" and 60.0 are taken as whole numbers, while null, "many" and 99999999999, which is
    /// beyond an int, change nothing. One wrong element rejects the whole list: [4,"x",5] leaves
    /// [1, 2].
    /// </summary>
    [Theory]
    [InlineData("""{"coins":7}""", 7, 50, new[] { 1, 2 })]
    [InlineData("""{"tsLevel":[3],"lastGame":{"coins":5},"unknown":{"a":[1]}}""", 10, 50, new[] { 3 })]
    [InlineData("""{"coins":"12","xp":60.0}""", 12, 60, new[] { 1, 2 })]
    [InlineData("""{"coins":null,"xp":"many","tsLevel":null,"lastGame":null}""", 10, 50, new[] { 1, 2 })]
    [InlineData("""{"coins":{"a":1},"xp":99999999999,"tsLevel":[4,"x",5],"lastGame":3}""", 10, 50, new[] { 1, 2 })]
    public void Present_keys_overwrite_and_wrong_kinds_change_nothing(string text, int coins, int xp, int[] levels)
    {
        // xp isn't set here, so the 50 in the rows is the class's own default. The id "g1" shows
        // that a nested object is merged and not replaced: {"coins":5} must leave it standing.
        var profile = new APIPlayerProfileData { coins = 10, tsLevel = [1, 2], lastGame = { _id = "g1" } };

        Json.Merge(profile, text);

        Assert.Equal((coins, xp, "g1"), (profile.coins, profile.xp, profile.lastGame._id));
        Assert.Equal(levels, profile.tsLevel);
    }

    /// <summary>
    /// Most rows give a good value for coins before the fault, so a merge that wrote while it was
    /// still reading would leave 7 behind instead of 10.
    /// </summary>
    [Theory]
    [InlineData("""{"coins":7,""")]
    [InlineData("""{"coins":7} {"coins":8}""")]
    [InlineData("""{"coins":7,"tsLevel":[1}}""")]
    [InlineData("""{"coins":7,"tsLevel":[1,2""")]
    [InlineData("""{"coins":7,"xp":}""")]
    [InlineData("""{"coins":7,"xp":new Date(1)}""")]
    [InlineData("[1]")]
    [InlineData("")]
    public void A_broken_text_throws_and_changes_nothing(string text)
    {
        var profile = new APIPlayerProfileData { coins = 10 };

        Assert.ThrowsAny<JsonException>(() => Json.Merge(profile, text));
        Assert.Equal(10, profile.coins);
    }

    [Fact]
    public void A_record_survives_its_text()
    {
        // The fixed seed makes each run try the same numbers. Next gives no negative numbers, so
        // the floats made from their bits have no minus sign; infinities and NaN are swapped for
        // 0.
        var random = new Random(1);
        var config = new AppJSONData { conf_ver = "2026-12-26T08:00:00Z" };
        for (var i = 0; i < 10_000; i++)
        {
            var bits = BitConverter.Int32BitsToSingle(random.Next());
            config.striker_settings.MaxAim = float.IsFinite(bits) ? bits : 0;
            var read = Json.Read<StrikerPhysicsConfig>(Json.Write(config.striker_settings));
            // Comparing the bits demands the very same float, with no tolerance for digits lost in
            // the text.
            Assert.Equal(BitConverter.SingleToInt32Bits(config.striker_settings.MaxAim), BitConverter.SingleToInt32Bits(read.MaxAim));
        }
        // Json.NET by default turns strings that look like dates into dates; this one has to come
        // back letter for letter.
        Assert.Equal(config.conf_ver, Json.Read<AppJSONData>(Json.Write(config)).conf_ver);

        var profile = new APIPlayerProfileData { loginType = LoginType.Google };
        var text = Json.Write(profile);
        Assert.Contains("\"loginType\":4", text);
        Assert.DoesNotContain("\"ban\"", text);
        profile = Json.Read<APIPlayerProfileData>(text);
        Assert.Equal((LoginType.Google, null, null, -1), (profile.loginType, profile.ban, profile.weekendReward, profile.tsPowerUp));
    }

    [Fact]
    public void An_anonymous_object_is_written_whole() =>
        Assert.Equal("""{"level":3,"at":{"x":1.5}}""", Json.Write(new { level = 3, at = new { x = 1.5 } }));

    [Fact]
    public void Tables_by_name_are_replaced()
    {
        var scores = new Scores { best = { ["easy"] = 1 } };
        Assert.Equal("""{"best":{"easy":1}}""", Json.Write(scores));
        // A table is replaced as a whole, so "easy" is gone. Merge changes the object it is given
        // and returns it, so the next line starts from "hard" and must keep it, as "x" is no
        // number.
        Assert.Equal(new() { ["hard"] = 2 }, Json.Merge(scores, """{"best":{"hard":2}}""").best);
        Assert.Equal(new() { ["hard"] = 2 }, Json.Merge(scores, """{"best":{"easy":"x"}}""").best);
    }

    /// <summary>
    /// Zero and false count as values and are written back. True for a number, 1 for a bool and
    /// null leave the fields null, and so the text comes out as "{}".
    /// </summary>
    [Theory]
    [InlineData("""{"count":0,"isOn":false,"login":4}""", """{"count":0,"isOn":false,"login":4}""")]
    [InlineData("""{"count":"7"}""", """{"count":7}""")]
    [InlineData("""{"count":true,"isOn":1,"login":null}""", "{}")]
    public void A_field_that_may_be_missing_is_filled_like_any_other(string text, string held) =>
        Assert.Equal(held, Json.Write(Json.Read<Optional>(text)));

    sealed class Optional
    {
        public int? count = null;
        public bool? isOn = null;
        public LoginType? login = null;
    }

    sealed class Scores
    {
        public Dictionary<string, int> best = [];
    }
}
