using System.Globalization;
using Strivane.Wire;

namespace Strivane.Game;

/// <summary>What a player may be called.</summary>
public static class PlayerName
{
    /// <summary>In the measures of <see cref="Names"/>.</summary>
    public const int Shortest = Names.Shortest, Longest = 15;

    public const string TooShort = "Enter at least 4 Characters", TooManyDigits = "Maximum 4 Digit Allow";
    const string Unfriendly = "_Choose a friendlier name", Unreadable = "_Use letters or digits";
    const int MostDigits = 4;

    static List<string> AbusiveWords => ThirdParty.Instance.abusiveWords.list;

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
        : !text.EnumerateRunes().Any(Names.Shows) ? Unreadable
        : "";

    /// <summary>What is wrong with a name that is to be used as it stands.</summary>
    public static string Fault(string name)
    {
        if (name.Length < Shortest) return TooShort;
        return ReplaceAbusingUsername(name) != name ? Unfriendly : FaultWhileTyping(name);
    }

    /// <summary>The name that others will read when this is written; or why there is none.</summary>
    public static (string? Name, string Fault) Settle(string written)
    {
        if (written.Length < Shortest) return (null, Constant.strMinChars);
        if (Names.Clean(written, AbusiveWords) is { } name) return (name, "");
        if (Names.Clean(written, []) != null) return (null, Unfriendly);
        return (null, Names.IsReadable(written) ? Constant.strMinChars : Unreadable);
    }

    public static string ReplaceAbusingUsername(string uName) => Names.Mask(uName, AbusiveWords);

    // The invisible joiner and non-joiner, which some scripts and emojis need.
    static bool Joins(char letter) => letter is '\u200c' or '\u200d';
}
