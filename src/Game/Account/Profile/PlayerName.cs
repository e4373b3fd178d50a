using System.Globalization;
using System.Text;

namespace Strivane.Game;

/// <summary>What a player may be called.</summary>
public static class PlayerName
{
    /// <summary>
    /// In characters, and in letters as a reader counts them: in many scripts a letter and its vowel signs are several characters, and a
    /// whole name is two or three letters.
    /// </summary>
    public const int Shortest = 4, Longest = 15;

    public const string TooShort = "Enter at least 4 Characters", TooManyDigits = "Maximum 4 Digit Allow";
    const string Mask = "***";
    const int MostDigits = 4;

    /// <summary>Keeps out of a field what is too long, and the marks that turn the text round or can't be seen.</summary>
    public static void Guard(TextField field)
    {
        field.Limit = Longest;
        field.Check = static (_, _, letter) => char.GetUnicodeCategory(letter) == UnicodeCategory.Format && !Joins(letter) ? '\0' : letter;
    }

    /// <summary>What is wrong with a text that is still being written; empty if nothing is.</summary>
    public static string FaultWhileTyping(string text) =>
        text.Length < Shortest - 1 ? TooShort
        : text.Count(char.IsDigit) > MostDigits ? TooManyDigits
        : string.IsNullOrWhiteSpace(text) ? Constant.strSpaceChars
        : !text.EnumerateRunes().Any(Shows) ? "_Use letters or digits"
        : "";

    /// <summary>What is wrong with a name that is to be used as it stands.</summary>
    public static string Fault(string name)
    {
        if (name.Length < Shortest) return TooShort;
        return ReplaceAbusingUsername(name) != name ? "_Choose a friendlier name" : FaultWhileTyping(name);
    }

    /// <summary>Masks the abusive words. A name with hardly anything else becomes the mask alone.</summary>
    public static string ReplaceAbusingUsername(string uName)
    {
        foreach (var word in ThirdParty.Instance.abusiveWords.list)
        {
            if (!uName.Contains(word, StringComparison.OrdinalIgnoreCase)) continue;
            uName = uName.Replace(word, Mask, StringComparison.OrdinalIgnoreCase);
            if (uName.Length < Shortest) uName = Mask;
        }
        return uName;
    }

    // The server asks for the same.
    static bool Shows(Rune sign) => Rune.IsLetterOrDigit(sign) || Rune.IsSymbol(sign);

    // The invisible joiner and non-joiner, which some scripts and emojis need.
    static bool Joins(char letter) => letter is '\u200c' or '\u200d';
}
