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
        [TwoPocketed] = new(Banner: GetInGameNotificationType(TwoPocketed)),
        [ThreePocketed] = new(Banner: GetInGameNotificationType(ThreePocketed)),
        [FourPocketed] = new(Banner: GetInGameNotificationType(FourPocketed)),
        [Foul] = new("FOUL", IsBad: true),
        [FoulQueenCover] = new("FOUL", IsBad: true),
        [FoulOpponentsCoin] = new("FOUL: Opponent's Puck Pocketed!", IsBad: true),
        [FoulFirstQueenPotted] = new("FOUL: Pocket your pucks first before Queen!", IsBad: true),
    };

    /// <summary>The banner that stands for an outcome.</summary>
    public static InGameNotificationType GetInGameNotificationType(OutcomeType outcome) => outcome switch
    {
        CoinPottedQ => InGameNotificationType.QUEEN_POCKETED,
        QueenCovered => InGameNotificationType.QUEEN_COVERED,
        QueenNotCovered => InGameNotificationType.QUEEN_NOT_COVERED,
        TwoPocketed => InGameNotificationType.DOUBLE_POCKET,
        ThreePocketed => InGameNotificationType.TRIPPLE_POCKET,
        FourPocketed => InGameNotificationType.FOUR_POCKET,
        Foul or FoulQueenCover => InGameNotificationType.FOUL,
        FoulOpponentsCoin => InGameNotificationType.FOUL_OPPONENT_COIN_POCKETED,
        FoulFirstQueenPotted => InGameNotificationType.FOUL_POCKET_YOUR_COIN_FIRST,
        _ => InGameNotificationType.NONE,
    };
}
