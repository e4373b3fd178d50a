namespace Strivane.Game;

/// <summary>Where "back" leads from the screen that comes next.</summary>
public enum ScreenLoadType
{
    /// <summary>To the screen left now.</summary>
    HIDE_PREV_UPDATE_FLAG_PREV,

    /// <summary>Nowhere.</summary>
    HIDE_PREV_RESET_FLAG_PREV,

    /// <summary>Where it led before.</summary>
    HIDE_PREV_KEEP_FLAG_PREV,
}
