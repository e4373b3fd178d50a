/*
 * Shows a challenge with its buttons and passes the player's choice to a ChallengeAnswer, which
 * does the talking with the server. Accepting goes through the VIP check into PlayButtonAction,
 * which checks the fee and, during a match, asks before leaving it. The answer's Settled signal
 * closes the hidden banner; OnFrame closes it when no answer was begun or the place no longer
 * suits. InitializeData must run before any button is used, because it creates the answer.
 */
using Material.Icons;
using Report = Strivane.Game.FirebaseManager.AnalyticsNotificationChallengeType;

namespace Strivane.Game;

/// <summary>
/// The banner of a challenge that can be answered: a friend's, or the player's own that was accepted.
/// Once answered it is hidden, and stays until the answer has settled.
/// </summary>
public sealed class ChallengePvpNotificationUI : NotificationView
{
    readonly ChallengeLines transformGame;
    readonly IconButton closeButton, declineButton, acceptButton, playButton;
    ChallengeAnswer answer = null!;
    /// <summary>
    /// Null until the player is asked about leaving a match, and OnFrame's test fails on null.
    /// </summary>
    QuitPanelScript? quitPanelUI;
    /// <summary>
    /// The text given to App.Calls, kept so that OnDestroy ends that same call.
    /// </summary>
    string? call;

    public ChallengePvpNotificationUI() : base("ChallengePvpNotification")
    {
        Title.Active = false;
        Text.Active = false;
        Add(transformGame = new ChallengeLines());
        closeButton = AddButton("BtnClose", MaterialIconKind.ChevronUp, CloseButtonAction, Palette.Ghost);
        declineButton = AddButton("BtnChallengeDecline", MaterialIconKind.Close, DeclineButtonAction);
        declineButton.Purpose = "_Not now";
        acceptButton = AddButton("BtnRequestAccepted", MaterialIconKind.Check, AcceptButtonAction, Palette.Secondary);
        playButton = AddButton("PlayButton", MaterialIconKind.Play, PlayButtonAction, Palette.Primary);
        acceptButton.Spends = playButton.Spends = true;
    }

    NotificationChallengePvp challengePvpInfo => (NotificationChallengePvp)notificationScript;
    SendChallengeCallbackData Challenge => challengePvpInfo.sendChallengeCallbackData;

    public void AcceptButtonAction()
    {
        if (IsShownNotif || !Needs.Server()) return;
        // In these scenes popups wait for the menu. The table asks for the microphone by itself.
        var hasNoPopups = GameUtility.GetActiveScene() is SceneState.OMP or SceneState.CHALLENGE;
        // The order matters: VipDoor.Opens is reached just for a VIP challenge outside these two
        // scenes. If it returns false the banner stays, and AcceptAgain carries on once the door
        // has its result. A player who isn't a guest goes straight on, even in a match.
        if (Challenge.IsVip && VipDoor.IsGuest && hasNoPopups) GameManager.Instance.toastMsg.ShowToast(Constant.strLoginRequiredToast);
        else if (!Challenge.IsVip || hasNoPopups || VipDoor.Opens(this, AcceptAgain, AcceptAgain)) PlayButtonAction();
        else AutoPopOut(); // its time begins anew: the question takes some
    }

    public void PlayButtonAction()
    {
        if (IsShownNotif || !Needs.Server()) return;
        // CanPay tells the player himself when coins are short. With 300 coins and a fee of 500,
        // the banner stays usable in the menu so that he can get more and accept again; elsewhere
        // it closes.
        var canPay = answer.CanPay();
        if (!canPay && ChallengeAnswer.CanPayLater)
        {
            AutoPopOut(); // its time begins anew
            return;
        }
        if (!canPay) ExitNotification();
        else if (RunningMatch.Exists) QuitMessage();
        else OnChallengeAccepted();
        DisableAllButton();
    }

    public void DeclineButtonAction()
    {
        if (IsShownNotif || !Needs.Server()) return;
        answer.Tell(Report.Decline);
        ExitNotification(isOnlyDisable: true);
        answer.Decline();
        DisableAllButton();
    }

    /// <summary>Also works when the banner has gone and only its question still stands.</summary>
    public void OnChallengeAccepted()
    {
        ExitNotification(isOnlyDisable: true);
        // Drop sends nothing and settles with 0 seconds, so a required update ends the challenge
        // here and the banner goes.
        if (SessionManager.Instance.IsHardUpdateAvailable()) answer.Drop();
        else answer.Accept();
    }

    /// <summary>
    /// The quit question's refusal; QuitMessage has already hidden the banner. Without a server the
    /// answer is never begun, and OnFrame removes the banner once the question is closed.
    /// </summary>
    public void OnClickGameDecline()
    {
        if (Needs.Server()) answer.Decline();
    }

    protected override void InitializeData()
    {
        // An accepted challenge offers play alone; any other kind offers accept and decline. The
        // close button is there for both.
        var isAccepted = challengePvpInfo.typeNotification == NotificationType.PvpGlobalRequestAccepted;
        playButton.Active = isAccepted;
        acceptButton.Active = !isAccepted;
        declineButton.Active = !isAccepted;
        var news = isAccepted ? Constant.strGameMsgAccept : Constant.strGameMsgChallenge;
        transformGame.Show(Challenge, news);
        SetProfilePic();
        Arrange();
        Cue.Asked.Play();
        App.Calls = call = Phrase.Of(news, GameUtility.FilterName(Challenge.name));
        answer = new(Challenge);
        // The answer chooses the delay: 0.7 seconds after a decline the server has taken, 0 after
        // a drop.
        answer.Settled.Add(this, seconds => After(seconds, () => ExitNotification()));
        if (Challenge.IsMine) ReportShown();
    }

    protected override void OnDestroy() => App.EndCall(call);

    /// <summary>
    /// The lines get what the picture and buttons leave: a banner 1000 wide with buttons of 300
    /// gives 1000 - 180 - 300 - 52 = 468.
    /// </summary>
    protected override void OnArrange() => transformGame.Place = ChallengeLines.Beside(this);

    protected override void OnFrame(float time)
    {
        base.OnFrame(time);
        // The question whether to leave the match was closed without an answer.
        var isGivenUp = quitPanelUI is { IsOpen: false } && answer.Parent == null;
        // The player has gone where no banner is shown.
        var isOutOfPlace = !IsShownNotif && (HeaderNotificationManager.SceneHolds() || challengePvpInfo.IsOutdated);
        if (isGivenUp || isOutOfPlace) ExitNotification();
        // A challenge stays among the requests, but a friend's yes is found nowhere else: after the result it comes once more.
        if (isOutOfPlace && Challenge.IsMine && RunningMatch.Exists) PVPNotificationHandler.RepeatYes(Challenge);
    }

    void AcceptAgain(bool isGranted)
    {
        // Goes through the whole accept again, since connection, coins or scene may have changed
        // during the question. A refusal leaves the banner to its own time.
        if (isGranted) AcceptButtonAction();
    }

    void QuitMessage()
    {
        ExitNotification(isOnlyDisable: true);
        quitPanelUI = PVPNotificationHandler.instance.Ask(new(Challenge, Leave, OnClickGameDecline) { challengePvpNotificationUI = this });

        void Leave()
        {
            // Must precede the accept: it sets the flag that makes the answer wait for the menu
            // and a connection before it is sent, and that makes Settle release the held menu.
            answer.LeaveMatch();
            OnChallengeAccepted();
        }
    }

    void DisableAllButton()
    {
        foreach (var button in new[] { closeButton, declineButton, acceptButton, playButton }) button.Interactable = false;
    }

    void SetProfilePic() => ProfilePictureLoader.SetupProfilePicture(Challenge.s_profile, Avatar, PictureSize, Challenge.loginType);

    void ReportShown()
    {
        // Other kinds of notification give null, which is logged and not reported.
        Report? type = challengePvpInfo.typeNotification switch
        {
            NotificationType.PvpGlobalRequestReceived or NotificationType.PvpTeamUpRequestReceived => Report.Challenge,
            NotificationType.PvpGlobalRequestAccepted => Report.Accept,
            NotificationType.PvpGlobalCantPlay => Report.Decline,
            _ => null,
        };
        var is1v1 = Challenge.roomMode is TeamUpRoomMode.GLOBLE or TeamUpRoomMode.PRIVATE_2_VS_GLOBLE or TeamUpRoomMode.FB_2_VS_GLOBLE;
        if (type == null) App.Log.Info("Not firing analytics event for challenge due to type mismatch");
        else SocketPVPChallenge.Report(Challenge.gameType, is1v1, $"{Challenge.LobbyIndexFromID(Challenge.lobbyId)}", type.Value);
    }

    /// <summary>
    /// The two previews cover both sets of buttons: accept with decline here, play in the next.
    /// </summary>
    [Preview("banner-challenge", After = 4)]
    static Node Received() => Over(new NotificationChallengePvp(Sample("4"), 30), NotificationType.PvpGlobalRequestReceived);

    [Preview("banner-challenge-accepted", After = 4)]
    static Node Accepted() => Over(new NotificationChallengePvp(Sample("1", isVip: 1), 30), NotificationType.PvpGlobalRequestAccepted);

    static SendChallengeCallbackData Sample(string lobby, int isVip = 0) => new()
    {
        name = "Leela",
        s_profile = "2",
        senderId = "leela",
        lobbyId = lobby,
        gameType = GameType.blackAndWhite,
        isVipLobby = isVip,
    };
}
