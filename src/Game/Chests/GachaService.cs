namespace Strivane.Game;

/// <summary>The player's chests.</summary>
public sealed class GachaService() : Node("GachaService")
{
    public static GachaService Instance => App.Current.Get<GachaService>();

    public GachaEvents Events { get; } = new();
}
