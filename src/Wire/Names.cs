using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Strivane.Wire;

/// <summary>
/// What a player may be called before others. The server goes by it, and the game asks it first: so a player sees the name that they see.
/// </summary>
public static partial class Names
{
    /// <summary>
    /// In characters, and in letters as a reader counts them: in many scripts a letter and its vowel signs are several characters, and a
    /// whole name is two or three letters.
    /// </summary>
    public const int Shortest = 4, Longest = 24;

    // Enough for any emoji or syllable, too few for a tower of accents.
    const int LongestLetter = 16;

    /// <summary>
    /// Without marks, invisible signs and abuse, and cut to length; null if too little is left. A clean name stays as it is.
    /// </summary>
    /// <param name="name">As the player has written it.</param>
    /// <param name="abusive">The words that are masked, the longest first.</param>
    public static string? Clean(string name, IReadOnlyList<string> abusive)
    {
        // The game takes a text that begins with "_" for one of its own terms.
        var masked = Mask(Plain(name), abusive).TrimStart('_', ' ');
        var clean = string.Concat(Letters(masked).Take(Longest)).TrimEnd();
        return clean.Length >= Shortest && clean.EnumerateRunes().Any(Shows) ? clean : null;
    }

    /// <summary>Whether there is anything to read in it, though it may be too short for a name.</summary>
    public static bool IsReadable(string name) => Plain(name).EnumerateRunes().Any(Shows);

    /// <summary>Whether the sign can be read: a name needs more than strokes and dots.</summary>
    public static bool Shows(Rune sign) => Rune.IsLetterOrDigit(sign) || Rune.IsSymbol(sign);

    /// <summary>Masks the abusive words, also where an unseen joiner parts them.</summary>
    public static string Mask(string name, IReadOnlyList<string> abusive)
    {
        var unjoined = string.Concat(name.EnumerateRunes().Where(sign => !IsJoiner(sign)));
        return abusive.Any(word => unjoined.Contains(word, StringComparison.OrdinalIgnoreCase))
            ? abusive.Aggregate(unjoined, static (text, word) => text.Replace(word, "***", StringComparison.OrdinalIgnoreCase))
            : name;
    }

    static string Plain(string name)
    {
        var harmless = string.Concat(Marks().Replace(name, "").EnumerateRunes().Where(IsHarmless));
        return Blanks().Replace(string.Concat(Letters(harmless).Where(letter => letter.Length <= LongestLetter)), " ");
    }

    static IEnumerable<string> Letters(string text)
    {
        for (var letters = StringInfo.GetTextElementEnumerator(text); letters.MoveNext();)
            yield return letters.GetTextElement();
    }

    // Indian scripts, Persian and emojis need the joiners.
    static bool IsJoiner(Rune sign) => sign.Value is 0x200C or 0x200D;

    // Four letters of the Korean script are blank.
    static bool IsHarmless(Rune sign) => IsJoiner(sign) || Rune.IsWhiteSpace(sign)
        || (sign.Value is not ('<' or '>' or 0x115F or 0x1160 or 0x3164 or 0xFFA0 or 0xFFFD)
            && Rune.GetUnicodeCategory(sign) is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.PrivateUse));

    [GeneratedRegex(@"</?(color(=[^<>]*)?|b)>", RegexOptions.IgnoreCase)]
    private static partial Regex Marks();

    [GeneratedRegex(@"\s+")]
    private static partial Regex Blanks();
}
