namespace Strivane.Game;

// A queue of the handler's own, with one banner, for players who are signed in with Facebook.
// The game itself sends its news to the header's queue instead.
public sealed partial class PVPNotificationHandler
{
    public const float expireTimeOfChallengeRequest = 15, expireTimeOfGameRequest = 30;
    const float NoticeTime = 2, SlideTime = 0.5f, RetryTime = 5, LockTime = 0.3f, ShownY = -160, HiddenY = 500;

    /// <summary>The first is the one on the screen.</summary>
    public readonly List<SendChallengeCallbackData> allNotification = [];

    public bool blockedNotificationStatus;

    QueuedChallenge? banner;
    Routine? countdown;
    bool isAnimating, isLeaving;

    QueuedChallenge rectTransformOfBG => banner ??= Add(new QueuedChallenge(this) { Y = HiddenY });

    /// <summary>Queues a record in the place of those that it makes stale.</summary>
    public void RemoveOldRequest(SendChallengeCallbackData argData)
    {
        var ignoresStatus = argData.roomMode is TeamUpRoomMode.PRIVATE_4_FRIENDS or > TeamUpRoomMode.FB_4_FRIEDS;
        // The one on the screen stays first until it has slid away.
        var shown = isAnimating ? allNotification.FirstOrDefault() : null;
        allNotification.RemoveAll(entry => entry != shown && IsStale(entry));
        if (shown != null && IsStale(shown)) OnClose();
        allNotification.Add(argData);
        Show();

        bool IsStale(SendChallengeCallbackData entry) => entry.senderId == argData.senderId && entry.receiverId == argData.receiverId
            && (ignoresStatus || entry.notificationStatus == argData.notificationStatus);
    }

    public void Show()
    {
        Cancel(NextNotificationInLoop);
        if (Hub.dataManager.PlayerProfileData.loginType != LoginType.Facebook || isAnimating) return;
        CheckIfSameGame();
        if (allNotification.Count == 0) return;
        if (!ThirdParty.Instance.IsInternetAvailable() || !Needs.IsConnected || IsNotificationBlockedOnUI())
        {
            Every(RetryTime, NextNotificationInLoop);
            return;
        }
        isAnimating = true;
        allNotification.Sort(static (one, other) => one.notificationStatus - other.notificationStatus);
        CreateCurentNotification();
        NotificationIn(null);
    }

    public void NextNotificationInLoop()
    {
        if (!IsNotificationBlockedOnUI()) Show();
    }

    public bool IsNotificationBlockedOnUI()
    {
        var isAnswering = Hub._CodeBase != CodeBase.Legacy && Hub.IsOneRespondedMode();
        var facebook = FacebookHandler.GetInstance();
        var mustAllowFriends = facebook is { fbPermissions.Permissions.Count: > 0 } && !facebook.CheckIfPerUserFriendAdded();
        blockedNotificationStatus = isAnswering
            || mustAllowFriends
            || PopupPriority.Instance!.CheckAnyActiveScreen()
            || RunningMatch.IsOverOnline
            || HeaderNotificationManager.SceneHolds()
            || SessionManager.Instance.IsForceUpdateAvailable()
            || SessionManager.Instance.IsUnderMaintenanceAvailable();
        return blockedNotificationStatus;
    }

    public void CheckIfSameGame()
    {
        if (GameUtility.GetActiveScene() != SceneState.OMP) return;
        var running = RunningMatch.Scene is OnlineScene online ? online.Join._id : MySocketManager.Instance.joinGame.data._id;
        allNotification.RemoveAll(entry => entry.gameId == running);
    }

    public void CreateCurentNotification()
    {
        var first = allNotification[0];
        rectTransformOfBG.Show(first);
        Stop(countdown);
        countdown = Run(IEnumeratorExpritation(first.notificationStatus switch
        {
            ChallengeBanner.Accepted => expireTimeOfGameRequest,
            ChallengeBanner.Received => expireTimeOfChallengeRequest,
            _ => NoticeTime,
        }));
    }

    public void RemoveCurentNotification()
    {
        if (allNotification.Count > 0) allNotification.RemoveAt(0);
    }

    public IEnumerable<Wait> IEnumeratorExpritation(float argTime)
    {
        var line = rectTransformOfBG.CountDown(argTime);
        try { yield return Wait.Seconds(argTime); }
        finally { line.Stop(); }
        OnClose();
    }

    public void MoveToY(float argTime, float argY, Action<bool>? callback) =>
        rectTransformOfBG.MoveTo(0, argY, argTime, Ease.Linear).Then(() => callback?.Invoke(true));

    public void NotificationIn(Action<bool>? callback) => MoveToY(SlideTime, ShownY, callback);

    public void NotificationOut(Action<bool>? callback) => MoveToY(SlideTime, HiddenY, callback);

    /// <summary>Takes the question whether to leave the match away, and the queue's banner.</summary>
    public void OnClose()
    {
        HandleIssueOnExpired();
        if (!isAnimating || isLeaving) return;
        isLeaving = true;
        Stop(countdown);
        NotificationOut(_ =>
        {
            isAnimating = false;
            isLeaving = false;
            RemoveCurentNotification();
            Show();
        });
    }

    public void OnClickHide()
    {
        OnClose();
        EnableDisableButton(false);
    }

    public void EnableDisableButton(bool enable)
    {
        foreach (var button in rectTransformOfBG.Buttons.Children.OfType<Button>()) button.Interactable = enable;
        if (!enable) After(LockTime, () => EnableDisableButton(true));
    }

    public void OnClickGameAccept()
    {
        if (!Needs.Server()) return;
        var answer = FirstAnswer();
        if (answer == null) return;
        if (!answer.CanPay())
        {
            if (!ChallengeAnswer.CanPayLater) OnClose();
        }
        else if (RunningMatch.Exists) Ask(new(answer.Challenge, OnClickLeaveGame, OnClickResumeGame));
        else OnChallengeAccepted();
        EnableDisableButton(false);
    }

    public void OnClickGameDecline()
    {
        if (!Needs.Server()) return;
        FirstAnswer()?.Decline();
        OnClose();
        EnableDisableButton(false);
    }

    public void OnClickLeaveGame()
    {
        objQuitPopup?.Close();
        var answer = FirstAnswer();
        answer?.LeaveMatch();
        answer?.Accept();
        OnClose();
    }

    public void OnClickResumeGame()
    {
        objQuitPopup?.Close();
        OnClickGameDecline();
    }

    public void OnChallengeAccepted()
    {
        FirstAnswer()?.Accept();
        OnClose();
    }

    ChallengeAnswer? FirstAnswer() => allNotification is [var first, ..] && !isLeaving ? new(first) { ReportsAccept = false } : null;
}
