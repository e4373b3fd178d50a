/*
 * Announces a buddy who is online and leads from the banner to choosing a table for a challenge.
 * ChallengeButtonAction goes there directly, or through ExitFlow if the mode panel is already
 * open. The banner also leaves by itself when a gacha popup opens or the menu starts searching for
 * a player.
 */
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>The banner of a buddy who has come online, with a short way to challenge that buddy.</summary>
public sealed class FriendsOnlineNotificationUI : NotificationView
{
    const FirebaseManager.AnalyticsNotificationType Kind = FirebaseManager.AnalyticsNotificationType.FriendOnline;

    public FriendsOnlineNotificationUI() : base("FriendsOnlineNotification")
    {
        Buttons.Add(new SecondaryButton("ChallengeButton", "_Challenge") { TextSize = 33, Place = Place.At(0, 0, 236, 96) })
            .Clicked.Add(this, ChallengeButtonAction);
        AddCloseButton();
    }

    NotificationGameFriendsOnline playerOnlineInfo => (NotificationGameFriendsOnline)notificationScript;

    static FirebaseManager Reports => GameManager.Instance.firebaseManager;
    static LoadUnloadOnlineModePannel? Navigator => LoadUnloadOnlineModePannel.GetInstance();

    public void ChallengeButtonAction()
    {
        // Without a menu, or if the server check fails, the click does nothing and the banner
        // stays.
        if (Navigator is not { } menu || !Needs.Server()) return;
        // Read once before ExitFlow moves the menu, as the same answer decides below how the
        // banner leaves.
        var isChoosing = menu._OnlineCurrState == State.OnlineSelectModePanel;
        if (isChoosing) Run(ExitFlow(menu));
        else ChallengeCell.ChooseTableFor(playerOnlineInfo.playerId, playerOnlineInfo.playerId);
        // ExitFlow runs on this node and still needs its notification, so in that case the banner
        // is only disabled, and the routine destroys the notification at its end.
        ExitNotification(isOnlyDisable: isChoosing);
        Reports.FireNotificationClicked(Kind);
    }

    public void ExitNotificationImmediate() => ExitNotification(seconds: 0.1f);

    public void GachaPopupOpen(bool isOpen)
    {
        if (isOpen) ExitNotificationImmediate();
    }

    protected override void InitializeData()
    {
        Title.Text = playerOnlineInfo.playerName;
        Text.Text = "_Is online now";
        SetProfilePic(playerOnlineInfo);
        Reports.FireNotificationShown(Kind);
    }

    protected override void OnWake() => GachaService.Instance.Events.IsPopupOpen.Add(this, GachaPopupOpen);

    protected override void OnFrame(float time)
    {
        base.OnFrame(time);
        // Checked each frame; a missing menu gives null and closes the banner too.
        if (Navigator?._OnlineCurrState is null or State.SearchingPlayerPannel) ExitNotification();
    }

    // The panel reads whom it is for when it opens, so it is left and entered again.
    IEnumerable<Wait> ExitFlow(LoadUnloadOnlineModePannel menu)
    {
        menu.OnlineTransitionToState(State.MainMenuScreen, AnimationType.LEFTENTRY);
        // The panel is entered again only after the move to the main menu is over, so the two
        // transitions don't overlap.
        yield return Wait.Until(() => !menu.inTransition);
        ChallengeCell.ChooseTableFor(playerOnlineInfo.playerId, playerOnlineInfo.playerId);
        yield return Wait.Seconds(0.3f);
        // Completes the exit that ChallengeButtonAction left at disabling; without it the
        // notification would not be destroyed by this flow.
        notificationScript.DestroyNotification();
    }

    [Preview("banner-buddy-online")]
    static Node Online() => MenuPreviews.Open(State.MainMenuScreen, static _ =>
    {
        // The queue would wait for the menu's own scene.
        var banner = SocketOnlineBuddyNotification.GetOnlineBuddyNotificationInfo(new() { s_name = "Leela", s_profile = "2", level = 14 });
        HeaderNotificationManager.Instance.AddNotificationToList(banner);
        banner.PopInNotification();
    });
}
