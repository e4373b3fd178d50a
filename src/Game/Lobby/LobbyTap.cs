namespace Strivane.Game;

/// <summary>The lobby tab that the menu opened.</summary>
public enum LobbyTap
{
    OneVOne,
    TwoVTwo,
    VIP,
    SANDBOX,
    None,
}
