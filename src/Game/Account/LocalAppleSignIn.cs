namespace Strivane.Game;

/// <summary>Stands in for Apple on desktops.</summary>
public sealed class LocalAppleSignIn() : StandIn("AppleSignIn", Outcome.Refusal), IAppleSignIn
{
    public AppleUser User { get; set; } = new("a1", "token", "Zola");

    public void SignIn(Action<AppleUser> answer) => Answer(() => answer(User), () => answer(new(error: "Apple can't be asked here")));
}
