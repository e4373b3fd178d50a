using System.Runtime.CompilerServices;

namespace Strivane.Game;

/// <summary>
/// The stored settings, each with its default. A property's name is its key, unless it names an older one.
/// </summary>
public static class GameProperties
{
    public static int LoaderCount { get => Int(); set => Set(value); }
    public static int MainMenuCount { get => Int(); set => Set(value); }
    public static int HelpCount { get => Int(); set => Set(value); }
    public static string StrOnlinePlayerId { get => Text(); set => Set(value); }

    /// <summary>The kind of the last login to which the server has agreed; none after a log-out.</summary>
    public static LoginType AcceptedLogin { get => (LoginType)Int(); set => Set((int)value); }

    public static string StrCTurn { get => Text(); set => Set(value); }
    public static int TurnNo { get => Int(); set => Set(value); }
    public static int TotalGameXP { get => Int(); set => Set(value); }
    public static int PreLevel { get => Int(); set => Set(value); }
    public static int Level { get => Int(); set => Set(value); }
    public static string LocalPlayer1Name { get => Text(Phrase.Say("Player 1")); set => Set(value); }
    public static string LocalPlayer2Name { get => Text(Phrase.Say("Player 2")); set => Set(value); }
    public static string LastAppVersion { get => Text("4.2.0.101"); set => Set(value); }
    public static int IsNewUser { get => Int(); set => Set(value); }
    public static int cashCoinPostResultCount { get => Int(); set => Set(value); }
    public static string cashCoinPostResultLastTime { get => Text(); set => Set(value); }
    public static int SandboxBadge { get => Int(); set => Set(value); }
    public static int SandboxPromotion { get => Int(); set => Set(value); }
    public static int NotificationPermission { get => Int(); set => Set(value); }
    public static int TsPwrLock { get => Int(); set => Set(value); }

    // The switches of the settings.
    public static bool IsMusicOn { get => Bool(orElse: true, Constant.keyMusic); set => Set(value, Constant.keyMusic); }
    public static bool IsSoundOn { get => Bool(orElse: true, Constant.keySound); set => Set(value, Constant.keySound); }
    public static bool IsVibrationOn { get => Bool(orElse: true, Constant.prefasVibration); set => Set(value, Constant.prefasVibration); }
    public static bool IsChatOn { get => Bool(orElse: true, Constant.keySettingChat); set => Set(value, Constant.keySettingChat); }

    /// <summary>The player has signed in to the platform's games, and hasn't signed out since.</summary>
    public static bool IsInGamesPlatform { get => Bool(key: Constant.gSignIn); set => Set(value, Constant.gSignIn); }

    /// <summary>The computer's level, from 1 to 5: the player's choice, else the configuration's.</summary>
    public static int ComputerLevel
    {
        get => Int(GameManager.Instance.dataManager.appJSONData.ai_settings.defaultAiLevel, Constant.prefasUserAILevelSelection);
        set => Set(value, Constant.prefasUserAILevelSelection);
    }

    /// <summary>Names this run of the game; made at the first question and never stored.</summary>
    public static string SessionUniqueId => GameManager.Instance.sessionUniqueId ??= Guid.NewGuid().ToString();

    /// <summary>There are no seasons.</summary>
    public static bool isSeasonRunning { get => false; set { } }

    public static int[] AdsRewardBase() => [100, 100, 500];

    public static void DeleteKey(string key) => Constant.DeletKeyPrefs(key);

    static int Int(int orElse = 0, [CallerMemberName] string key = "") => App.Current.Settings.GetInt(key, orElse);
    static bool Bool(bool orElse = false, [CallerMemberName] string key = "") => Int(orElse ? 1 : 0, key) == 1;
    static string Text(string orElse = "", [CallerMemberName] string key = "") => App.Current.Settings.GetString(key, orElse);
    static void Set(int value, [CallerMemberName] string key = "") => Constant.OnSetIntPrefs(key, value);
    static void Set(bool on, [CallerMemberName] string key = "") => Set(on ? 1 : 0, key);
    static void Set(string value, [CallerMemberName] string key = "") => Constant.OnSetStringPrefs(key, value);

    /// <summary>The access token of the current login.</summary>
    public static class AuthToken
    {
        public const string KEY_AuthToken = "AuthToken";
        public static string GetValue() => Constant.OnGetStringPrefs(KEY_AuthToken);
        public static void SetValue(string value) => Constant.OnSetStringPrefs(KEY_AuthToken, value);
        public static void DeleteKey() => Constant.DeletKeyPrefs(KEY_AuthToken);
    }

    /// <summary>The online game that the player is in or may resume.</summary>
    public static class OnlineGameId
    {
        public const string KEY_OnlineGameId = "OnlineGameId";
        public static string GetValue() => Constant.OnGetStringPrefs(KEY_OnlineGameId);
        public static void DeleteKey() => Constant.DeletKeyPrefs(KEY_OnlineGameId);

        public static void SetValue(string value)
        {
            Constant.OnSetStringPrefs(KEY_OnlineGameId, value);
            Constant.OnSetStringPrefs(PlayAgainGameId.KEY_OnlineGameId, value);
        }
    }

    /// <summary>The last game that the server reported on connecting.</summary>
    public static class OnlineJoinGameId
    {
        public const string KEY_OnlineJoinGameId = "OnlineJoinGameId";
        public static string GetValue() => Constant.OnGetStringPrefs(KEY_OnlineJoinGameId);
        public static void SetValue(string value) => Constant.OnSetStringPrefs(KEY_OnlineJoinGameId, value);
        public static void DeleteKey() => Constant.DeletKeyPrefs(KEY_OnlineJoinGameId);
    }

    /// <summary>The code of the private room that the player made or joined.</summary>
    public static class OnlinePrivateRoomCode
    {
        public const string KEY_OnlinePrivateRoomCode = "OnlinePrivateRoomCode";
        public static int GetValue() => Constant.OnGetIntPrefs(KEY_OnlinePrivateRoomCode);
        public static void SetValue(int value) => Constant.OnSetIntPrefs(KEY_OnlinePrivateRoomCode, value);
        public static void DeleteKey() => Constant.DeletKeyPrefs(KEY_OnlinePrivateRoomCode);
    }

    /// <summary>The last online game, kept for a rematch when its own id is gone.</summary>
    public static class PlayAgainGameId
    {
        public const string KEY_OnlineGameId = "PlayAgainGameId";
        public static string GetValue() => Constant.OnGetStringPrefs(KEY_OnlineGameId);
        public static void SetValue(string value) => Constant.OnSetStringPrefs(KEY_OnlineGameId, value);
        public static void DeleteKey() => Constant.DeletKeyPrefs(KEY_OnlineGameId);
    }
}
