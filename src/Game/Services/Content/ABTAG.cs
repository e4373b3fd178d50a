namespace Strivane.Game;

/// <summary>The kinds of downloaded content.</summary>
public enum ABTAG
{
    AVATAR,
    PUCK_ICON,
    PUCK_TEXTURE,
    FRAME,
    STRIKER_ICON,
    STRIKER_TEXTURE,
    EMOJI,
    EMOJI_PREFAB,
    TRAIL,
    WHATSNEW,
    NONE,
}
