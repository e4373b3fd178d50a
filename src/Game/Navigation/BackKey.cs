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
        if (App.Root.All().OfType<Overlay>().LastOrDefault(static overlay => overlay.Visible) is { } overlay) overlay.OnClickBack();
        else if (PopupPriority.Instance is { } popups && popups.CheckAnyActiveScreen()) popups.OnclickEscPriority();
        else Screens.Raise();
    }
}
