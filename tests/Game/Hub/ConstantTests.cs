/*
 * Pins down how Constant turns prizes, positions and names into text, how its packed strings come
 * back, and what the stored settings answer. The formatting and packing tests call static methods
 * and need no stage. The settings test starts the game services first and makes its checks inside
 * App.Do, where values written by one step are read by the next.
 */
namespace Strivane.Game.Tests;

public class ConstantTests
{
    [Theory]
    [InlineData(9, "9")]
    [InlineData(10, "10")]
    [InlineData(1234567, "1,234,567")]
    [InlineData(-5000, "-5000")]
    public void Prizes(long amount, string shown) => Assert.Equal(shown, Constant.ViewFormatPrize(amount));

    /// <summary>
    /// A value that comes out as zero loses its sign: -0.0001 gives "0", not "-0".
    /// </summary>
    [Theory]
    [InlineData(0.0025f, "0.002")]
    [InlineData(-3.8414f, "-3.841")]
    [InlineData(-0.0001f, "0")]
    public void Positions(float position, string text) => Assert.Equal(text, Constant.EncryptPosition(position));

    [Fact]
    public void Long_names_are_cut()
    {
        // Fourteen characters stay whole; a fifteenth makes the cut after the fourteenth. The
        // crown takes two UTF-16 units, the fourteenth and fifteenth, so the cut moves behind it
        // and doesn't split the pair.
        Assert.Equal("Fourteen chars", Constant.ViewFormatName("Fourteen chars"));
        Assert.Equal("Fifteen charac...", Constant.ViewFormatName("Fifteen charact"));
        Assert.Equal("Thirteen char👑...", Constant.ViewFormatName("Thirteen char👑s"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("Grüße, كيرم, 🎯")]
    public void Packed_texts(string text)
    {
        var packed = Constant.CompressString(text);
        Assert.Equal(text, Constant.DecompressString(packed));
        // The packed bytes begin with the UTF-8 length of the text as a 32-bit number, present
        // even for the empty text.
        Assert.Equal(System.Text.Encoding.UTF8.GetByteCount(text), BitConverter.ToInt32(Convert.FromBase64String(packed)));
    }

    [Fact]
    public void Stored_settings()
    {
        using var stage = new TestStage(GameServices.Start);
        stage.App.Do(() =>
        {
            Assert.Equal("Player 2", GameProperties.LocalPlayer2Name);
            Assert.Equal("4.2.0.101", GameProperties.LastAppVersion);
            Assert.Equal(0, GameProperties.HelpCount);
            Assert.True(Constant.IsVibrationOn);
            GameProperties.OnlineGameId.SetValue("abc");
            GameProperties.OnlineGameId.DeleteKey();
            // Deleting the online game's id empties it and leaves the former value as the id to
            // play again.
            Assert.Equal(("", "abc"), (GameProperties.OnlineGameId.GetValue(), GameProperties.PlayAgainGameId.GetValue()));

            Constant.OnSetStringPrefs(Constant.lastGuestName, "");
            Assert.StartsWith("Guest", Constant.GetNewGuestName());
            Constant.OnSetStringPrefs(Constant.lastGuestName, "Zola");
            Assert.Equal("Zola", Constant.GetNewGuestName());
            GameProperties.OnlinePrivateRoomCode.SetValue(4711);
            Assert.Contains("“4711”", Constant.GetRoomCodeShareMessage());
            Assert.Contains("“Enter a code” or “Room code”", Constant.strRoomCodeMessage);
        });
    }
}
