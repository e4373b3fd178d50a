namespace Strivane.Game;

/// <summary>Apple's answer to a sign-in: who the player is, or what went wrong.</summary>
public sealed record AppleUser(string userId = "", string idToken = "", string displayName = "", string error = "")
{
    /// <summary>The player has closed the window.</summary>
    public static AppleUser Canceled { get; } = new(error: "Canceled");
}
