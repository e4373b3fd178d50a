using static Strivane.Carrom.OutcomeType;

namespace Strivane.Game;

/// <summary>How an outcome of a shot is told: by a message at the seat, or by a banner.</summary>
public sealed record Notice(string Text = "", SoundClips? Sound = null, bool IsBad = false, InGameNotificationType? Banner = null)
{
    /// <summary>What a mode tells unless it has a table of its own.</summary>
    public static IReadOnlyDictionary<OutcomeType, Notice> Standard { get; } = new Dictionary<OutcomeType, Notice>
    {
        [CoinPottedQ] = new("Queen pocketed", SoundClips.QueenPocketed),
        [QueenCovered] = new("Queen covered", SoundClips.QueenCovered),
        [QueenNotCovered] = new("Queen not covered", SoundClips.QueenCoverFailed, IsBad: true),
        [TwoPocketed] = new(Banner: InGameNotificationType.DOUBLE_POCKET),
        [ThreePocketed] = new(Banner: InGameNotificationType.TRIPPLE_POCKET),
        [FourPocketed] = new(Banner: InGameNotificationType.FOUR_POCKET),
        [Foul] = new("FOUL", IsBad: true),
        [FoulQueenCover] = new("FOUL", IsBad: true),
        [FoulOpponentsCoin] = new("FOUL: Opponent's Puck Pocketed!", IsBad: true),
        [FoulFirstQueenPotted] = new("FOUL: Pocket your pucks first before Queen!", IsBad: true),
    };
}
