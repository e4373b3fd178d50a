namespace Strivane.Game;

/// <summary>
/// The device's permissions for the player's own addresses, and what reads them. It answers through <see cref="PermissionHandler"/>.
/// </summary>
public interface IContacts
{
    /// <summary>The player is being asked.</summary>
    bool IsAsking { get; }

    bool IsGranted(string permission);
    void Request(string permission);
    void GetEmail();
    void GetPhoneNumber();
    void GetUniqueID();
    void ShowToast(string message);
}
