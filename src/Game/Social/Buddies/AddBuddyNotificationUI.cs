/*
 * Shows who asks to be a buddy and offers accept, decline and close. Both answers go through
 * Answer, which hands the request's id to EventAcceptDeclineRequest; closing sends no answer from
 * here.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>The banner of a buddy request. Left alone, or closed, the request waits in the friends' panel.</summary>
public sealed class AddBuddyNotificationUI : NotificationView
{
    public AddBuddyNotificationUI() : base("AddBuddyNotification")
    {
        AddButton("BtnChallengeDecline", MaterialIconKind.AccountCancel, DeclineButtonAction, Palette.Danger);
        AddButton("BtnChallengeAccept", MaterialIconKind.Check, AcceptButtonAction, Palette.Secondary);
        AddCloseButton();
    }

    /// <summary>
    /// The cast throws if the banner is opened with another kind of notification.
    /// </summary>
    NotificationAddBuddy addBuddyInfo => (NotificationAddBuddy)notificationScript;

    public void AcceptButtonAction() => Answer(AddBuddyStatus.ACCEPTED);
    public void DeclineButtonAction() => Answer(AddBuddyStatus.DECLINED);

    protected override void InitializeData()
    {
        Title.Text = addBuddyInfo.playerName;
        Text.Text = "_Wants to be your buddy";
        SetProfilePic(addBuddyInfo);
        Cue.Asked.Play();
    }

    /// <summary>
    /// The banner leaves without waiting for the server. Success or refusal is dealt with in
    /// EventAcceptDeclineRequest, so a failed answer doesn't bring this banner back.
    /// </summary>
    void Answer(AddBuddyStatus status)
    {
        MySocketManager.Instance.eventAcceptDeclineRequest.AcceptDeclineBuddyReq(addBuddyInfo.requestId, status);
        ExitNotification();
    }

    [Preview("banner-buddy-request")]
    static Node Asked() =>
        Over(new NotificationAddBuddy(1, "", "", "Harpreet", "6", 9, 5.5f, LoginType.GuestLogin), NotificationType.AddBuddyRequest);
}
