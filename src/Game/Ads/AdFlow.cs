namespace Strivane.Game;

/// <summary>The way through the free rewards for watching videos.</summary>
public static class AdFlow
{
    /// <summary>It was entered from the prompt after a lost online match.</summary>
    public static bool IsActivatedFromMatchLoss
    {
        get => AdController.instance.IsFlowAfterMatchLoss;
        set => AdController.instance.IsFlowAfterMatchLoss = value;
    }
}
