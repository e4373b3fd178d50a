namespace Strivane.Game;

/// <summary>A screen on the way from the menu to an online table. It slides in.</summary>
public abstract class LobbyScreen : MenuPanel
{
    protected static OMPGameType Kind => Hub.ompGameType;
    protected static AppJSONData Configuration => Hub.dataManager.appJSONData;

    protected override void OnShow() => Navigator.DisplayEntryAnimation(AnimationType.LEFTENTRY, OnLoad);

    /// <summary>It stands.</summary>
    protected virtual void OnLoad() { }

    protected static void Tell(string text) => Hub.toastMsg.ShowToast(text);
}
