namespace Strivane.Game;

/// <summary>What the stand-ins of all three providers share: the dialog that asks who the player is.</summary>
public abstract class LocalProvider(Provider provider) : StandIn($"{provider.Name}SignIn", Outcome.Success)
{
    protected string Refusal => $"{provider.Name} refuses";

    protected static APIPlayerProfileData Profile => GameManager.Instance.dataManager.PlayerProfileData;

    /// <param name="answer">Told the account, or null when the player closes the dialog.</param>
    /// <param name="refused">Told instead when the provider won't be asked.</param>
    protected void Ask(Action<ProviderAccount?> answer, Action refused) => Answer(() =>
    {
        App.Find<ProviderDialog>()?.Dismiss();
        App.Root.Add(new ProviderDialog(provider, answer));
    }, refused);
}
