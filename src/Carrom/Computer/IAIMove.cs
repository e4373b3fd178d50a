namespace Strivane.Carrom;

/// <summary>One kind of shot that the computer knows.</summary>
public interface IAIMove
{
    /// <summary>Plans a shot of this kind, if the board allows one.</summary>
    /// <param name="queen">When given, the only puck to aim at.</param>
    /// <param name="isEndGame">Whether the queen has to be struck in any case.</param>
    StrikerShotData? GetShotData(AIData aiData, Coin? queen = null, bool isEndGame = false);
}
