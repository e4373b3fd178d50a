namespace Strivane.Game;

/// <summary>The equipment screen as others see it. The menu has no such panel so far, and the ways to it stay away.</summary>
public sealed class PanelEquipment : Node
{
    /// <summary>The page on which it opens.</summary>
    public EquipmentTab CurrentEquipmentTab;

    public static bool IsBuilt => Built.Has(MainMenuUIPanelState.PanelEquipment);

    public static void Open(EquipmentTab tab)
    {
        if (IntroSceneCanvas.GetInstance()?.GetPanel(MainMenuUIPanelState.PanelEquipment) is not PanelEquipment panel) return;
        panel.CurrentEquipmentTab = tab;
        LoadUnloadOnlineModePannel.GetInstance()?.OnlineTransitionToState(MainMenuUIPanelState.PanelEquipment, AnimationType.LEFTENTRY);
    }
}
