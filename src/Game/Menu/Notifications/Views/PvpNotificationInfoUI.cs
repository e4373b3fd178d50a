/*
 * Fills a banner from a challenge's data with a name, a line of text and a profile picture. IsSent
 * picks the player for both name and picture, so the two agree, while the notification's type
 * picks the text. The record is read by a cast, so notificationScript must hold a
 * NotificationChallengePvpInfo before InitializeData runs.
 */
namespace Strivane.Game;

/// <summary>The banner that tells what has become of a challenge.</summary>
public sealed class PvpNotificationInfoUI() : NotificationView("PvpNotificationInfo")
{
    NotificationChallengePvpInfo challengePvpInfo => (NotificationChallengePvpInfo)notificationScript;

    /// <summary>A sent challenge shows who gets it; all others show who has sent it.</summary>
    bool IsSent => challengePvpInfo.typeNotification == NotificationType.PvpGlobalRequestSent;

    /// <summary>
    /// A type without a line here gives an empty text, not an exception.
    /// </summary>
    public static string GetDescriptionBasedOntype(NotificationType type) => type switch
    {
        NotificationType.PvpGlobalRequestSent => Constant.strInfoMsgRequestSent,
        NotificationType.PvpGlobalCantPlay => Constant.strInfoMsgCantPlay,
        NotificationType.PvpGlobalNotifExpire => Constant.strInfoMsgExpired,
        _ => "",
    };

    public void SetProfilePic(SendChallengeCallbackData challengeData) => ProfilePictureLoader.SetupProfilePicture(
        IsSent ? challengeData.r_profile : challengeData.s_profile, Avatar, PictureSize, challengeData.loginType);

    protected override void InitializeData()
    {
        var challenge = challengePvpInfo.sendChallengeCallbackData;
        Title.Text = IsSent ? challenge.r_name : challenge.name;
        Text.Text = GetDescriptionBasedOntype(challengePvpInfo.typeNotification);
        SetProfilePic(challenge);
    }

    /// <summary>
    /// A sent challenge takes name and picture from the r_ fields, so the sample sets just those.
    /// </summary>
    [Preview("banner-challenge-sent")]
    static Node Sent() =>
        Over(new NotificationChallengePvpInfo(new() { r_name = "Kabir", r_profile = "3" }, 3.5f), NotificationType.PvpGlobalRequestSent);
}
