using static Strivane.Carrom.GameOverReason;

namespace Strivane.Game;

/// <summary>Says in a sentence why a match ended; the score alone may speak for the loser.</summary>
public static class ResultReason
{
    static readonly Dictionary<GameOverReason, (string Term, bool IsOfWinner)> sentences = new()
    {
        [Points] = ("_{0} reached {1} points first.", true),
        [PucksGone] = ("_{0} cleared all {2} pucks first.", true),
        [QueenNotCaptured] = ("_{0} took the last puck before the queen was won.", false),
        [OpponentsLastPuck] = ("_{0} pocketed the other side's last puck.", false),
        [TimeOut] = ("_{0} ran out of time.", false),
        [Left] = ("_{0} left the match.", false),
    };

    /// <param name="result">How it ended.</param>
    /// <param name="settings">What was played.</param>
    /// <param name="nameOf">How a side is called at the start of a sentence.</param>
    /// <param name="you">The side that is called "You": some languages have a sentence of its own for it.</param>
    public static string Tell(MatchResult result, MatchSettings settings, Func<int, string> nameOf, int? you = null)
    {
        if (result.Winner is not { } winner) return Phrase.Of("_Perfectly even: neither side is ahead.");
        var (term, isOfWinner) = sentences[result.Reason];
        var side = isOfWinner ? winner : 1 - winner;
        if (side == you && LocalizationDataHandler.Instance.languageDictionary.ContainsKey($"{term}#you")) term += "#you";
        return Phrase.Of(term, nameOf(side), settings.GetWinPoints(), settings.EachCoinCount);
    }

    public static string NameWith(string name, string words) => $"{Phrase.Apart(name)} {Phrase.Say(words)}";
}
