namespace Strivane.Game;

/// <summary>How the player is signed in.</summary>
public enum LoginType
{
    None,
    GuestLogin,
    Facebook,
    Apple,
    Google,
}
