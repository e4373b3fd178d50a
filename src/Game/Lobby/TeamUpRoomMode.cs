namespace Strivane.Game;

/// <summary>Who fills the seats of a room.</summary>
public enum TeamUpRoomMode
{
    GLOBLE,
    PRIVATE_2_VS_GLOBLE,
    PRIVATE_4_FRIENDS,
    FB_2_VS_GLOBLE,
    FB_4_FRIEDS,
}
