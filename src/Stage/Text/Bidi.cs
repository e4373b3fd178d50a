/*
 * Sorts the characters of a text range into kinds and turns these into embedding levels, one for
 * each UTF-16 unit. Levels fills one array of kinds, SettleNumbers and then SettleNeutrals rewrite
 * it in place until only letters and numbers are left, and the levels are read off it. That order
 * matters, since neutrals look at neighbours whose marks and signs must already be settled.
 */
using System.Globalization;
using System.Text;

namespace Strivane.Stage;

/// <summary>Which way each letter of a mixed text runs: the implicit rules of Unicode's bidirectional algorithm.</summary>
static class Bidi
{
    enum Kind : byte { Neutral, Left, Right, Arabic, Number, ArabicNumber, Sign, Separator, Mark }

    /// <summary>Levels for text[start..end]: even runs left to right, odd right to left. Null when everything runs left to right.</summary>
    public static byte[]? Levels(string text, int start, int end, out byte main)
    {
        main = 0;
        // Surrogates lie in this range too, so right-to-left letters beyond U+FFFF get past this
        // quick exit. An empty range ends here.
        if (!text.AsSpan(start, end - start).ContainsAnyInRange('\u0590', '\uffff')) return null;
        var kinds = new Kind[end - start];
        for (var i = start; i < end;)
        {
            // A surrogate pair fills two places with its kind; a lone surrogate decodes as U+FFFD
            // with length 1, so the loop still moves on.
            Rune.DecodeFromUtf16(text.AsSpan(i, end - i), out var letter, out var length);
            kinds.AsSpan(i - start, length).Fill(KindOf(letter));
            i += length;
        }
        if (!kinds.Any(k => k is Kind.Right or Kind.Arabic or Kind.ArabicNumber)) return null;
        // Numbers have no say here: with Arabic digits and no letter, the default, Neutral, leaves
        // main at 0.
        var firstLetter = kinds.FirstOrDefault(static kind => kind is Kind.Left or Kind.Right or Kind.Arabic);
        if (firstLetter is Kind.Right or Kind.Arabic) main = 1;
        SettleNumbers(kinds, main);
        SettleNeutrals(kinds, main);
        var levels = new byte[kinds.Length];
        // For "abc אב 12" main is 0 and the levels are 0,0,0,0,1,1,1,2,2.
        for (var i = 0; i < levels.Length; i++)
            levels[i] = (kinds[i], main) switch
            {
                (Kind.Left, 0) => 0,
                (Kind.Left, _) or (Kind.Number or Kind.ArabicNumber, _) => 2,
                _ => 1,
            };
        return levels;
    }

    static void SettleNumbers(Kind[] kinds, byte main)
    {
        var strong = main == 1 ? Kind.Right : Kind.Left;
        for (var i = 0; i < kinds.Length; i++)
        {
            // Already settled, as the loop runs forward: in "1,2" after an Arabic letter, the 1 is
            // an ArabicNumber by now and the comma takes that over. In "1,,2" neither comma has
            // numbers on both sides, so both stay separators.
            var before = i > 0 ? kinds[i - 1] : strong;
            kinds[i] = kinds[i] switch
            {
                Kind.Mark => before,
                Kind.Number when strong == Kind.Arabic => Kind.ArabicNumber,
                Kind.Separator when IsNumber(before) && i + 1 < kinds.Length && IsNumber(kinds[i + 1]) => before,
                var kind => kind,
            };
            if (kinds[i] is Kind.Left or Kind.Right or Kind.Arabic) strong = kinds[i];
        }
        for (var i = 0; i < kinds.Length; i++) // signs such as % and $ go with the number that they touch
            if (kinds[i] == Kind.Sign)
            {
                var end = i;
                while (end < kinds.Length && kinds[end] == Kind.Sign)
                    end++;
                var touches = i > 0 && kinds[i - 1] == Kind.Number || end < kinds.Length && kinds[end] == Kind.Number;
                kinds.AsSpan(i, end - i).Fill(touches ? Kind.Number : Kind.Neutral);
            }
        // Comes after the signs, so that in "abc $5" the sign, a Number by now, turns Left
        // together with its digit.
        strong = main == 1 ? Kind.Right : Kind.Left;
        for (var i = 0; i < kinds.Length; i++)
            if (kinds[i] is Kind.Left or Kind.Right or Kind.Arabic) strong = kinds[i];
            else if (kinds[i] == Kind.Number && strong == Kind.Left) kinds[i] = Kind.Left;
    }

    static void SettleNeutrals(Kind[] kinds, byte main)
    {
        var sides = main == 1 ? Kind.Right : Kind.Left;
        // Both ends of the range count as the main direction.
        var before = sides;
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] is not (Kind.Neutral or Kind.Separator))
            {
                before = SideOf(kinds[i]);
                continue;
            }
            var end = i;
            while (end < kinds.Length && kinds[end] is Kind.Neutral or Kind.Separator)
                end++;
            var after = end < kinds.Length ? SideOf(kinds[end]) : sides;
            // Between unlike sides, such as a Latin and a Hebrew word, a space falls to the main
            // direction.
            kinds.AsSpan(i, end - i).Fill(before == after ? before : sides);
            i = end - 1;
        }
    }

    static bool IsNumber(Kind kind) => kind is Kind.Number or Kind.ArabicNumber;

    /// <summary>
    /// Numbers count as right, so the space in "אב 12" gets level 1.
    /// </summary>
    static Kind SideOf(Kind kind) => kind == Kind.Left ? Kind.Left : Kind.Right;

    /// <summary>
    /// The first matching arm wins: U+200E and U+200F are format characters, which the categories
    /// below would make a Mark.
    /// </summary>
    static Kind KindOf(Rune letter) => letter.Value switch
    {
        >= '0' and <= '9' or >= 0x6f0 and <= 0x6f9 => Kind.Number,
        >= 0x660 and <= 0x669 or 0x66b or 0x66c => Kind.ArabicNumber,
        '.' or ',' or ':' or '/' or '+' or '-' or 0xa0 => Kind.Separator,
        '%' or '#' or '$' or '°' or >= 0x20a0 and <= 0x20cf => Kind.Sign,
        0x200e => Kind.Left,
        0x200f => Kind.Right,
        _ => Rune.GetUnicodeCategory(letter) switch
        {
            UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark or UnicodeCategory.Format => Kind.Mark,
            UnicodeCategory.UppercaseLetter or UnicodeCategory.LowercaseLetter or UnicodeCategory.TitlecaseLetter => KindOfScript(letter),
            UnicodeCategory.ModifierLetter or UnicodeCategory.OtherLetter => KindOfScript(letter),
            UnicodeCategory.SpacingCombiningMark or UnicodeCategory.DecimalDigitNumber => KindOfScript(letter),
            _ => Kind.Neutral,
        },
    };

    /// <summary>
    /// Arabic is asked first because the range from 0x590 encloses it. The difference matters to
    /// digits: after Arabic they become ArabicNumber, after Right they stay Number.
    /// </summary>
    static Kind KindOfScript(Rune letter) => letter.Value switch
    {
        >= 0x600 and <= 0x7bf or >= 0x860 and <= 0x8ff => Kind.Arabic,
        >= 0xfb50 and <= 0xfdff or >= 0xfe70 and <= 0xfeff => Kind.Arabic,
        >= 0x590 and <= 0x85f or >= 0xfb1d and <= 0xfb4f => Kind.Right,
        >= 0x10800 and <= 0x10fff or >= 0x1e800 and <= 0x1efff => Kind.Right,
        _ => Kind.Left,
    };
}
