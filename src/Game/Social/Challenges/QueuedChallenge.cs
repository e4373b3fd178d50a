using Material.Icons;

namespace Strivane.Game;

/// <summary>The one banner of the handler's own queue: a challenge with its buttons, or a notice in two lines.</summary>
sealed class QueuedChallenge : Notification
{
    readonly ChallengeLines transformGame;
    readonly IconButton btnChallengeDecline, btnChallengeAccept, btnRequestAccepted;

    public QueuedChallenge(PVPNotificationHandler handler) : base("BG", "avatar-nobody")
    {
        Add(transformGame = new ChallengeLines());
        AddButton("BtnClose", MaterialIconKind.ChevronUp, handler.OnClickHide, Palette.Ghost);
        btnChallengeDecline = AddButton("BtnChallengeDecline", MaterialIconKind.Close, handler.OnClickGameDecline);
        btnChallengeDecline.Purpose = "_Not now";
        btnChallengeAccept = AddButton("BtnChallengeAccept", MaterialIconKind.Check, handler.OnClickGameAccept, Palette.Secondary);
        btnRequestAccepted = AddButton("BtnRequestAccepted", MaterialIconKind.Play, handler.OnClickGameAccept, Palette.Primary);
        btnChallengeAccept.Spends = btnRequestAccepted.Spends = true;
    }

    public void Show(SendChallengeCallbackData challenge)
    {
        var kind = challenge.notificationStatus;
        ProfilePictureLoader.SetupProfilePicture(challenge.s_profile, Avatar, 256, challenge.loginType);
        btnRequestAccepted.Active = kind == ChallengeBanner.Accepted;
        btnChallengeAccept.Active = kind == ChallengeBanner.Received;
        btnChallengeDecline.Active = kind == ChallengeBanner.Received;
        Buttons.Active = kind is ChallengeBanner.Accepted or ChallengeBanner.Received;
        transformGame.Active = Buttons.Active;
        transformGame.Show(challenge, kind == ChallengeBanner.Accepted ? Constant.strGameMsgAccept : Constant.strGameMsgChallenge);
        Title.Text = kind switch
        {
            ChallengeBanner.CantPlay or ChallengeBanner.Sent => challenge.name,
            ChallengeBanner.Expired => Phrase.Of(Constant.strInfoMsgExpired),
            ChallengeBanner.Lapsed => Phrase.Of(Constant.strInfoMsgUserLeft, challenge.name),
            _ => "",
        };
        Text.Text = kind switch
        {
            ChallengeBanner.CantPlay => Constant.strInfoMsgCantPlay,
            ChallengeBanner.Sent => Constant.strInfoMsgRequestSent,
            ChallengeBanner.Expired or ChallengeBanner.Lapsed => Constant.strInfoMsgExpired,
            _ => "",
        };
        Arrange();
    }

    protected override void OnArrange()
    {
        base.OnArrange();
        transformGame.Place = ChallengeLines.Beside(this);
    }
}
