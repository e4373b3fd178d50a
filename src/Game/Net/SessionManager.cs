namespace Strivane.Game;

/// <summary>The player's session with the game server. Each feature keeps its calls in its own folder, as a page of this class.</summary>
public sealed partial class SessionManager() : Node("SessionManager")
{
    /// <summary>Seconds between two attempts of <see cref="TryToReconnect"/>.</summary>
    public int delayOfReconect = 5;

    int fetches;

    public static SessionManager Instance => App.Current.Get<SessionManager>();

    // What was asked for, and what has come, since the last login was sent.
    public bool _GetJsonDataRequested { get; private set; }
    public bool _GetJsonDataLoaded { get; private set; }
    public bool _GetProfileRequested { get; private set; }
    public bool _GetProfileLoaded { get; private set; }
    public bool _LoadDefaultDataFromServerRequested { get; private set; }
    public bool _LoadDefaultDataFromServerLoaded { get; private set; }

    /// <summary>
    /// The configuration, the profile or one of the first tables is under way. What hasn't come when this ends has failed.
    /// </summary>
    public bool IsFetching => fetches > 0;

    static GameManager Hub => GameManager.Instance;
    static DataManager Data => Hub.dataManager;
    static APIPlayerProfileData Profile => Data.PlayerProfileData;
    static AppJSONData Configuration => Data.appJSONData;
    static FirebaseManager Reports => Hub.firebaseManager;
    static MySocketManager Sockets => MySocketManager.Instance;

    static bool IsOnline => ThirdParty.Instance.IsInternetAvailable();
    static bool HasLogin => Profile.loginType != LoginType.None;
    static bool HasToken => Profile.s_access_token != "";
    static bool CanCall => IsOnline && HasLogin && HasToken;

    static LoadUnloadOnlineModePannel? Navigator => LoadUnloadOnlineModePannel.GetInstance();
    static MainMenuUIPanelState? Panel => Navigator?._OnlineCurrState;

    public bool IsHttpRequestSuccessState(WebRequest request, WebAnswer response, bool isErrorToastEnbale) =>
        HttpRequestHandler.IsHttpRequestSuccessState(request, response, isErrorToastEnbale);

    /// <summary>Whether a web page came instead of an answer.</summary>
    public bool IsFailed(WebAnswer response)
    {
        var isFailed = response.Text.Contains("HEAD");
        App.Log.Info(isFailed ? "IsFailed true" : "IsFailed false");
        return isFailed;
    }

    /// <summary>Asks for the event line again and again.</summary>
    public IEnumerable<Wait> TryToReconnect()
    {
        while (true)
        {
            yield return Wait.Seconds(delayOfReconect);
            PlayerProfile.Instance?.SetGreenDot();
            Sockets.CreateGlobalSocketRef();
        }
    }

    /// <summary>
    /// A handler that isn't told if the player has logged out or changed the account by then: the answer is about somebody else.
    /// </summary>
    internal static Action<T> ForThisAccount<T>(Action<T> handler)
    {
        var account = Profile._id;
        return answer =>
        {
            if (HasToken && Profile._id == account) handler(answer);
        };
    }

    /// <summary>
    /// Who never had an account gets a guest's by himself, from the second menu on. Who has signed out, or could come back as the guest
    /// of another address, chooses on the sign-in screen.
    /// </summary>
    internal static bool BecomesGuest =>
        GameProperties.MainMenuCount > 1 && GameProperties.StrOnlinePlayerId == "" && !Data.MayBeFromElsewhere;

    protected override void OnStart()
    {
        var account = HasLogin ? Profile._id : "";
        if (App.Settings.Owner != account) Data.ChangeAccount(Profile, account); // an older version didn't tell the accounts apart
        if (!HasLogin)
        {
            if (BecomesGuest) LoginWithGuestToServer();
            return;
        }
        if (IsLoginUnfinished)
        {
            FinishLogin();
            return;
        }
        GameProperties.AcceptedLogin = Profile.loginType;
        if (Profile.ipCountry == "") SocketStarterPack.Instance.CallAPIForTrackIP();
        Sockets.CreateGlobalSocketRef();
        if (IsOnline) Run(InvokeCallLoadDefaultDataFromServer());
    }

    IEnumerable<Wait> InvokeCallLoadDefaultDataFromServer()
    {
        while (Sockets.isGlobalConnect)
        {
            GoogleSilentLogin();
            CallLoadDefaultDataFromServer();
            yield return Wait.Seconds(1);
        }
    }

    Action<T> Fetching<T>(Action<T> handler)
    {
        fetches++;
        return answer =>
        {
            fetches--;
            handler(answer);
        };
    }

    void ForgetFetches()
    {
        _GetJsonDataRequested = _GetProfileRequested = _LoadDefaultDataFromServerRequested = false;
        _GetJsonDataLoaded = _GetProfileLoaded = _LoadDefaultDataFromServerLoaded = false;
    }

    static bool IsAccepted(Reply reply) => reply is { Succeeded: true, Status: NetworkConstant.responseSuccessCode };

    static void Ask(PriorityPanelState popup, int priority, PopupAnimationType way = PopupAnimationType.Default) =>
        PopupPriority.Instance?.AddPriorityState(priority, popup, way);
}
