namespace Strivane.Game;

/// <summary>Receives the challenges of friends.</summary>
public sealed class PVPNotificationHandler() : Node("PVPNotificationHandler")
{
    public static PVPNotificationHandler instance => App.Current.Get<PVPNotificationHandler>();

    /// <summary>An accepted challenge is on its way to its match: the menu opens nothing else meanwhile.</summary>
    public bool AcceptBtnClicked { get; set; }

    public bool CanShowAd { get; set; } = true;

    /// <summary>Closes the banner of a challenge; without challenges none is open.</summary>
    public void OnClose() { }
}
