namespace Strivane.Game;

/// <summary>What the lists of Start/ hold. A way into a feature shows itself only when what it leads to is there.</summary>
public static class Built
{
    public static bool Has(MainMenuUIPanelState panel) => IntroSceneCanvas.GetInstance()?.Has(panel) == true;
    public static bool Has(PriorityPanelState popup) => PopupPriority.Instance?.Has(popup) == true;
    public static bool Has(string scene) => App.Current.Scenes.Has(scene);

    /// <summary>Queues a popup if there is one of that kind.</summary>
    public static void Offer(int priority, PriorityPanelState popup, PopupAnimationType way = PopupAnimationType.Default)
    {
        if (Has(popup)) PopupPriority.Instance!.AddPriorityState(priority, popup, way);
    }
}
