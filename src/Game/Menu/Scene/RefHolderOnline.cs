namespace Strivane.Game;

/// <summary>What other features reach of the menu without knowing where it stands.</summary>
public sealed class RefHolderOnline() : Node("RefHolderOnline")
{
    public static RefHolderOnline? GetInstance() => App.Current.Find<RefHolderOnline>();

    public AdFlow? adFlowRef => App.Get<IntroSceneCanvas>().GetPanel(MainMenuUIPanelState.VideoAdsScreen) as AdFlow;
    public PopupManager popupManager => App.Get<PopupManager>();
    public CoinAnimator coinAnimator => CoinAnimator.Instance;
}
