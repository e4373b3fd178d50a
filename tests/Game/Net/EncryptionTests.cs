/*
 * Checks the sizes and contents of encrypted texts, one known cipher text, and how PlayerPrefsPlus
 * stores and reads its files. The calls go through App.Do of a stage that was started without the
 * game's services.
 */
using System.Security.Cryptography;

namespace Strivane.Game.Tests;

public class EncryptionTests
{
    /// <summary>
    /// A text is filled with blanks to the next multiple of 16, and a full one gets a whole extra
    /// block: 16 letters make 32 bytes. The padding flag adds 16 more, which gives 48, or 32 for
    /// "token".
    /// </summary>
    [Theory]
    [InlineData("", false, 16)]
    [InlineData("sixteen letters!", false, 32)]
    [InlineData("sixteen letters!", true, 48)]
    [InlineData("token", true, 32)]
    public void Texts_come_back_with_the_blanks_that_fill_their_last_block(string text, bool padding, int bytes)
    {
        using var stage = new TestStage();
        stage.App.Do(() =>
        {
            var secret = EncryptionDecryptionManager.EncryptStr(text, padding);
            Assert.Equal(bytes, Convert.FromBase64String(secret).Length);
            // Decrypting doesn't trim the blanks, so the expected text is filled up too: 5 letters
            // give (5 / 16 + 1) * 16 = 16.
            Assert.Equal(text.PadRight((text.Length / 16 + 1) * 16), EncryptionDecryptionManager.DecryptStr(secret, padding, false));
        });
    }

    // Worked out by another implementation of the cipher: a server must read and write the same.
    [Fact]
    public void A_known_cipher_text()
    {
        const string known = "jlXFO+h5PJSc1rjvXH7d3f2MD6ET1dFltXK0vVxWkL4=";
        using var stage = new TestStage();
        Assert.Equal(known, stage.App.Do(() => EncryptionDecryptionManager.EncryptStr("token", true)));
        Assert.Equal("token".PadRight(16), stage.App.Do(() => EncryptionDecryptionManager.DecryptStr(known, true, false)));
    }

    [Fact]
    public void Saved_files()
    {
        using var stage = new TestStage();
        stage.App.Do(() =>
        {
            // Where no file exists yet, GetFile stores the set it is handed. The later call
            // therefore returns the stored [3, 1] and not the empty set it passes.
            var first = PlayerPrefsPlus.GetFile("", new EmojiSet { data = [3, 1] });
            Assert.Equal([3, 1], first!.data);
            Assert.True(PlayerPrefsPlus.IsFileExist("default"));
            Assert.Equal([3, 1], PlayerPrefsPlus.GetFile("default", new EmojiSet())!.data);

            // Three bytes are no whole cipher block; a damaged file must throw and not be quietly
            // replaced by the set passed in.
            File.WriteAllBytes(PlayerPrefsPlus.GetPath("default"), [1, 2, 3]);
            Assert.Throws<CryptographicException>(() => PlayerPrefsPlus.GetFile("default", new EmojiSet()));
        });
    }
}
