using System.Diagnostics.CodeAnalysis;

namespace Strivane.Game;

/// <summary>Signs in with Google, and tells whoever asked last.</summary>
public sealed class SigninGoogle() : Node("SigninGoogle")
{
    const float AnswerDelay = 1, ConfigureTime = 1;

    Action<GoogleUser?>? Oncallback;
    Routine? answering;
    GoogleSignInConfiguration? configuration;

    /// <summary>The player has closed the last sign-in's window: it hasn't failed.</summary>
    public bool WasCanceled { get; private set; }

    IGoogleSignIn Google => App.Get<IGoogleSignIn>();
    static FirebaseManager Reports => GameManager.Instance.firebaseManager;

    /// <param name="callback">Told the user, or null; without one, the last one is told again.</param>
    public void OnSignIn(Action<GoogleUser?>? callback = null)
    {
        if (!IsConfigured(() => OnSignIn(callback))) return;
        Start(Google.SignIn, configuration, callback);
        Reports.LoginClick(FirebaseConstants.keyLoginGoogle);
    }

    public void OnSignInSilently(Action<GoogleUser?>? callback)
    {
        if (IsConfigured(() => OnSignInSilently(callback))) Start(Google.SignInSilently, configuration, callback);
    }

    public void OnGamesSignIn()
    {
        if (IsConfigured(OnGamesSignIn)) Start(Google.SignIn, configuration with { UseGameSignIn = true, RequestIdToken = false }, null);
    }

    public void OnSignOut()
    {
        Reports.Logout(FirebaseConstants.keyLoginGoogle);
        Google.SignOut();
    }

    public void OnDisconnect() => Google.Disconnect();

    /// <summary>For a log-out: an answer that came after it would sign the player in again.</summary>
    internal void DropAnswer() => Stop(answering);

    protected override void OnWake()
    {
        ConfigurationGoogleSignin();
        App.Scenes.Changed.Add(this, _ => Oncallback = Oncallback.IfAlive());
    }

    void ConfigurationGoogleSignin() =>
        configuration = new(App.Settings.GetString("GoogleWebClientId", "strivane"), RequestIdToken: true, UseGameSignIn: false);

    /// <summary>Whether Google can be asked; if not yet, <paramref name="again"/> is called a moment later.</summary>
    [MemberNotNullWhen(true, nameof(configuration))]
    bool IsConfigured(Action again)
    {
        if (configuration != null) return true;
        App.Root.Run(ReConfigureFlow(again));
        return false;
    }

    IEnumerable<Wait> ReConfigureFlow(Action again)
    {
        ConfigurationGoogleSignin();
        yield return Wait.Seconds(ConfigureTime);
        again();
    }

    void Start(
        Action<GoogleSignInConfiguration, Action<GoogleSignInResult>> signIn,
        GoogleSignInConfiguration asked,
        Action<GoogleUser?>? callback)
    {
        var tell = Oncallback = callback ?? Oncallback;
        try
        {
            signIn(asked, result => OnAuthenticationFinished(result, tell));
        }
        catch (Exception fault)
        {
            App.Log.Error("  Exception Handled: " + fault.Message); // nobody is told: the button comes back by itself
        }
    }

    void OnAuthenticationFinished(GoogleSignInResult result, Action<GoogleUser?>? tell)
    {
        if (result.User is { } user)
        {
            DropAnswer();
            answering = Run(DeleyInGoogleLogin(user, tell));
            return;
        }
        var isFault = result.Status != "" || result.Message != "";
        WasCanceled = !isFault;
        DebugResponse(!isFault ? "Canceled"
            : result.Status == "" ? $"Got Unexpected Exception?!?{result.Message}"
            : $"Got Error: {result.Status}    :Message:   {result.Message}");
        tell?.Invoke(null);
        if (isFault) Reports.LoginFail(FirebaseConstants.keyLoginGoogle);
    }

    static IEnumerable<Wait> DeleyInGoogleLogin(GoogleUser user, Action<GoogleUser?>? tell)
    {
        yield return Wait.Seconds(AnswerDelay);
        tell?.Invoke(user);
        Reports.FireFirstTimeFTUE(FirebaseConstants.ftueKeyGoogleLogin);
        Reports.Login(FirebaseConstants.keyLoginGoogle);
    }

    void DebugResponse(string text) => App.Log.Info(" Response: " + text);
}
