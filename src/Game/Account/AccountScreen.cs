namespace Strivane.Game;

/// <summary>A panel about the player's account that only its own buttons lead away from.</summary>
public abstract class AccountScreen : MenuPanel
{
    protected override void OnBackKey() => Hub.toastMsg.ShowToast(Constant.strBackKeyBlock);
}
