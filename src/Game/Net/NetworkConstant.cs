namespace Strivane.Game;

/// <summary>Where the servers are, and what the game tells them about itself.</summary>
/// <remarks>One server does the work of all: the one that the game was started with.</remarks>
public static partial class NetworkConstant
{
    public const string crossOrgin = "http://127.0.0.1:3000";

    public const string apiEndPoint = "/api";
    public const string apiVersion = "/v5";
    public const string apiVersionInbox = "/v5";
    public const string goalApiVersion = "/api/v1";
    public const string socketEndPoint = "/v5/socket.io/";
    public const string parallelSocketVersion = "v5";
    public const string parallelSocketEndPoint = "/v5/socket.io/";

    public const int responseSuccessCode = 200;
    public const int responseFirstTimeSuccessCode = 201;
    public const int responceNewCode = 304;
    public const int responceErrorCode = 400;
    public const int responseUnauthorizedCode = 401;
    public const int responseTooManyCode = 429;

    public static string basePort => App.Current.Server;
    public static string socketPort => basePort;
    public static string goalServer => basePort;

    /// <summary>The inbox's address for each <see cref="ServerType"/>; the configuration may name those of the first three.</summary>
    public static string[] inboxServer =>
        [.. Enum.GetValues<ServerType>().Select(type => type <= ServerType.DEV_AWS ? InboxOf(type) ?? basePort : basePort)];

    static DataManager Data => GameManager.Instance.dataManager;

    public static string GetGoalServerUrl() => goalServer;
    public static string GetInboxServerUrl() => inboxServer[(int)App.Current.Get<MySocketManager>().serverType];

    public static string GetPlatfromCode() => "ANDROID";
    public static int GetIOSSystemVersion() => 0;

    /// <summary>Major, minor and version code.</summary>
    public static string GetAppVersion() => "4.2.85";

    /// <summary>The last number alone; the configuration's version lists are compared with it as text.</summary>
    public static string GetAppVersionCode() => GetAppVersion()[(GetAppVersion().LastIndexOf('.') + 1)..];

    public static string GetShortAppVersion() => GetAppVersion()[..GetAppVersion().LastIndexOf('.')];

    /// <summary>Where a team-up lobby's event line leads; empty if no server has that lobby.</summary>
    public static string GetTeamupServerUrl(string argLobbyId) =>
        ServerOf(argLobbyId) is { } server ? server.ur + parallelSocketEndPoint : "";

    public static string GetTeamupLobbyHeader(string argLobbyId) => ServerOf(argLobbyId)?.header ?? "";

    public static int TeamupLobbyIndexFromID(string argId) => IndexOrFirst(Data.appJSONData.lobby_setting.teamup, argId);
    public static int OnlineLobbyIndexFromID(string argId) => IndexOrFirst(Data.appJSONData.lobby_setting.online, argId);
    public static int VipLobbyIndexFromID(string argId) => IndexOrFirst(Data.appJSONData.lobby_setting.vip, argId);

    static string? InboxOf(ServerType type) => Data.appJSONData.inboxConfig.url.ElementAtOrDefault((int)type);

    static ClassLobbyServer? ServerOf(string lobby) => Data._RootLobbyServer?.data.Find(server => server.id == lobby);

    static int IndexOrFirst(List<OnlineLobbyItem> lobbies, string id) => Math.Max(0, lobbies.FindIndex(lobby => lobby.id == id));

    /// <summary>An address of the configuration: one that is only a path leads to the game's own server, wherever that is.</summary>
    public static string Whole(string address) => address.StartsWith('/') ? App.Current.Server + address : address;
}
