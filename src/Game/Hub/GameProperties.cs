namespace Strivane.Game;

/// <summary>The most used stored settings as typed properties.</summary>
public static partial class GameProperties
{
    /// <summary>The access token of the current login.</summary>
    public static partial class AuthToken
    {
        public const string KEY_AuthToken = "AuthToken";
    }

    /// <summary>The online game that the player is in or may resume.</summary>
    public static partial class OnlineGameId
    {
        public const string KEY_OnlineGameId = "OnlineGameId";
    }

    /// <summary>The last game that the server reported on connecting.</summary>
    public static partial class OnlineJoinGameId
    {
        public const string KEY_OnlineJoinGameId = "OnlineJoinGameId";
    }

    /// <summary>The code of the private room that the player made or joined.</summary>
    public static partial class OnlinePrivateRoomCode
    {
        public const string KEY_OnlinePrivateRoomCode = "OnlinePrivateRoomCode";
    }

    /// <summary>The last online game, kept for a rematch when its own id is gone.</summary>
    public static partial class PlayAgainGameId
    {
        public const string KEY_OnlineGameId = "PlayAgainGameId";
    }
}
