using System.Globalization;

namespace Strivane.Stage;

/// <summary>Counts and cuts texts in what a reader sees as letters: a letter with its vowel signs, or a whole emoji, is one.</summary>
public static class Letters
{
    public static int Count(string text) => new StringInfo(text).LengthInTextElements;

    /// <summary>The first letters of a text; all of a shorter one.</summary>
    public static string Take(string text, int letters) =>
        Count(text) <= letters ? text : new StringInfo(text).SubstringByTextElements(0, letters);
}
