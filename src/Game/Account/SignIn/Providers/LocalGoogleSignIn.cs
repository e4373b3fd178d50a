namespace Strivane.Game;

/// <summary>Stands in for Google on desktops. It stores nothing: who has signed in before is whom the profile names.</summary>
public sealed class LocalGoogleSignIn() : LocalProvider(Provider.Google), IGoogleSignIn
{
    bool signedOut;

    GoogleSignInResult Refused => new(Status: "Error", Message: Refusal);

    public void SignIn(GoogleSignInConfiguration configuration, Action<GoogleSignInResult> answer) => Ask(account =>
    {
        signedOut &= account == null;
        answer(new(account == null ? null : User(account, configuration)));
    }, () => answer(Refused));

    public void SignInSilently(GoogleSignInConfiguration configuration, Action<GoogleSignInResult> answer) => Answer(
        () => answer(signedOut || Profile.googleAccessToken == ""
            ? new(Status: "SignInRequired", Message: "Nobody is signed in")
            : new(User(new(Profile.google_id, Profile.googleAccessToken, Profile.s_name), configuration))),
        () => answer(Refused));

    public void SignOut() => signedOut = true;

    public void Disconnect() => SignOut();

    static GoogleUser User(ProviderAccount account, GoogleSignInConfiguration configuration) =>
        new(account.Id, configuration.RequestIdToken ? account.Token : "", account.Name, ImageUrl: account.Id);
}
