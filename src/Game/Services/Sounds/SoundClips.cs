namespace Strivane.Game;

/// <summary>The sounds of a match; each is the clip of its name.</summary>
public enum SoundClips
{
    PuckHitBoard,
    PuckHitPuck,
    PuckPocket,
    StrikerHitBoard,
    StrikerHitPuck,
    StrikerMove,
    ButtonClick,
    TurnTimeTick,
    Firework,
    TurnChange,
    CoinCollect,
    Star1,
    Star2,
    Star3,
    SfxMistake,
    QueenPocketed,
    QueenCovered,
    QueenCoverFailed,
}
