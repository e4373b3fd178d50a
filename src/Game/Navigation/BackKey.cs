namespace Strivane.Game;

/// <summary>Hands each press of the back key to one receiver: the uppermost thing that is open at that moment.</summary>
public sealed class BackKey() : Node("BackKey")
{
    /// <summary>Nothing lies above the screens: the key is theirs.</summary>
    public Signal Screens { get; } = new();

    protected override void OnWake() => App.Back.Add(this, Dispatch);

    void Dispatch()
    {
        if (GameUtility.GetActiveScene() == SceneState.LOADER) return;
        if (App.Root.All().LastOrDefault(static node => node is ITakesBack && node.Visible) is ITakesBack uppermost)
            uppermost.OnClickBack();
        else Screens.Raise();
    }
}
