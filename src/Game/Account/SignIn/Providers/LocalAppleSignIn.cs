namespace Strivane.Game;

/// <summary>Stands in for Apple on desktops.</summary>
public sealed class LocalAppleSignIn() : LocalProvider(Provider.Apple), IAppleSignIn
{
    public void SignIn(Action<AppleUser> answer) => Ask(
        account => answer(account == null ? AppleUser.Canceled : new(account.Id, account.Token, account.Name)),
        () => answer(new(error: Refusal)));
}
