namespace Strivane.Game;

/// <summary>The queue of the banners at the head of the screen.</summary>
public sealed class HeaderNotificationManager() : Node("HeaderNotificationManager")
{
    public static HeaderNotificationManager Instance => App.Current.Get<HeaderNotificationManager>();

    /// <summary>An invitation was accepted: the menu goes straight on to the search.</summary>
    public bool AcceptBtnClicked { get; set; }
}
