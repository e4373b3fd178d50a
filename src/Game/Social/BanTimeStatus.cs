namespace Strivane.Game;

/// <summary>Where a temporary ban stands.</summary>
public enum BanTimeStatus
{
    None,
    Running,
    Expaired,
}
