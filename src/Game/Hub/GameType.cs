namespace Strivane.Game;

/// <summary>The texts by which the game, its server and its stored data name a game type.</summary>
public static class GameType
{
    public const string globalMode = "GLOBAL";
    public const string playWithFriendsMode = "PLAYWITHFRIENDS";
    public const string freeStyle = "FREE-STYLE";
    public const string blackAndWhite = "BLACK-WHITE";
    public const string None = "NONE";
}
