namespace Strivane.Game;

/// <summary>The player's chests.</summary>
public sealed class GachaService() : Node("GachaService")
{
    public static GachaService Instance => App.Current.Get<GachaService>();

    /// <summary>The view in which chests are bought is open.</summary>
    public bool IsBuyChestPanelOpen { get; set; }

    /// <summary>The chest of the first lesson is the chosen one.</summary>
    public bool IsFtueSlotSelected { get; set; }

    public GachaEvents Events { get; } = new();
}
