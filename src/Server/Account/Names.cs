using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Strivane.Server;

/// <summary>Makes a name fit to be shown to other players.</summary>
static partial class Names
{
    /// <summary>
    /// In characters, and in letters as a reader counts them: in many scripts a letter and its vowel signs are several characters, and a
    /// whole name is two or three letters.
    /// </summary>
    public const int Shortest = 4, Longest = 24;

    // Enough for any emoji or syllable, too few for a tower of accents.
    const int LongestLetter = 16;
    const string Mask = "***";

    /// <summary>Without marks, invisible signs and abuse, and cut to length; null if too little is left.</summary>
    public static string? Clean(string name)
    {
        var plain = Blanks().Replace(string.Concat(Marks().Replace(name, "").EnumerateRunes().Where(IsHarmless)), " ");

        // The game takes a text that begins with "_" for one of its own terms.
        var letters = Letters(plain.TrimStart('_', ' ')).Where(letter => letter.Length <= LongestLetter);
        var clean = string.Concat(Letters(Masked(string.Concat(letters))).Take(Longest)).TrimEnd();
        return clean.Length >= Shortest && clean.EnumerateRunes().Any(Shows) ? clean : null;
    }

    static string Masked(string name)
    {
        var words = Tables.Read<string[]>("AbusiveWords", "list");
        var unjoined = string.Concat(name.EnumerateRunes().Where(sign => !IsJoiner(sign)));
        return words.Any(word => unjoined.Contains(word, StringComparison.OrdinalIgnoreCase))
            ? words.Aggregate(unjoined, (text, word) => text.Replace(word, Mask, StringComparison.OrdinalIgnoreCase))
            : name;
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

    static bool Shows(Rune sign) => Rune.IsLetterOrDigit(sign) || Rune.IsSymbol(sign);

    [GeneratedRegex(@"</?(color(=[^<>]*)?|b)>", RegexOptions.IgnoreCase)]
    private static partial Regex Marks();

    [GeneratedRegex(@"\s+")]
    private static partial Regex Blanks();
}
