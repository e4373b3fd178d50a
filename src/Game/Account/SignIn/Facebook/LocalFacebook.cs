namespace Strivane.Game;

/// <summary>
/// Stands in for Facebook on desktops. Friends are our server's other players of this provider. It stores nothing: after a start,
/// whom the profile names is logged in.
/// </summary>
public sealed class LocalFacebook() : LocalProvider(Provider.Facebook), IFacebook
{
    const string FriendsPath = "/provider/friends";

    string userName = "";
    Action<bool>? hideGame;

    public bool IsInitialized { get; private set; }
    public FacebookToken? CurrentAccessToken { get; private set; }
    public bool WasCanceled { get; private set; }
    public string AppLink => App.Links.First ?? "";

    /// <summary>For tests: plays a window of Facebook's that covers the game. Our own dialog is part of the game, and doesn't.</summary>
    public bool CoversGame
    {
        get;
        set
        {
            field = value;
            hideGame?.Invoke(!value);
        }
    }

    public void Init(Action done, Action<bool> hideGame) => App.Post(() =>
    {
        this.hideGame = hideGame;
        if (!IsInitialized && Profile is { loginType: LoginType.Facebook, fbAccessToken.Length: > 0 })
        {
            var token = EncryptionDecryptionManager.DecryptStr(Profile.fbAccessToken, addPading: false, useRandomKey: false).TrimEnd();
            Enter(new(Profile.s_facebook_id, token, Profile.s_name), FacebookHandler.permissions);
        }
        IsInitialized = true;
        done();
    });

    public void LogInWithReadPermissions(IReadOnlyList<string> permissions, Action done) => Ask(account =>
    {
        WasCanceled = account == null;
        if (account != null) Enter(account, permissions);
        done();
    }, () =>
    {
        WasCanceled = false;
        done();
    });

    public void LogOut() => CurrentAccessToken = null;

    public void API(string path, HttpMethod method, Action<FacebookResult> answer)
    {
        var user = CurrentAccessToken;
        Answer(() =>
        {
            if (user == null) answer(new(Error: "Nobody is logged in"));
            else if (method == HttpMethod.Delete) answer(new("""{"success":true}"""));
            else if (path.Contains("friends")) FetchFriends(answer);
            else answer(new(Json.Write(new Datum { id = user.UserId, name = userName })));
        }, () => answer(new(Error: Refusal)));
    }

    /// <summary>The usual invitation goes to the clipboard instead, and the empty answer says that nobody was invited.</summary>
    public void AppRequest(FacebookInvite invite, Action<FacebookResult> answer) => Answer(() =>
    {
        GameUtility.NativeAllShare();
        answer(new());
    }, () => answer(new(Error: Refusal)));

    void Enter(ProviderAccount account, IReadOnlyList<string> permissions)
    {
        CurrentAccessToken = new(account.Id, account.Token, permissions);
        userName = account.Name;
    }

    // An error would mean that the permission is gone, and log the player out: a server that is away just doesn't answer.
    void FetchFriends(Action<FacebookResult> answer) => new Call(FriendsPath).Send<FriendsAnswer>(this, friends =>
    {
        if (friends != null) answer(new(Json.Write(friends.d)));
    });

    sealed class FriendsAnswer
    {
        public FaceBookFriendData d = new();
    }
}
