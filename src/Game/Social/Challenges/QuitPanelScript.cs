namespace Strivane.Game;

/// <summary>Asks whether to leave the running match for a friend's challenge. Staying declines the challenge.</summary>
public sealed class QuitPanelScript : Dialog
{
    readonly Action leave, resume;
    readonly Label txtLocalMsg;
    readonly Figure txtOnlineMsg;

    public QuitPanelScript(SendChallengeCallbackData challenge, Action leave, Action resume)
        : base("PanelQuit", "_Leave the match?", Popup.Question)
    {
        Challenge = challenge;
        this.leave = leave;
        this.resume = resume;
        var friend = Window.Body.Add(new Node("Friend") { Place = Place.TopWide(0, 168) });
        var picture = friend.Add(new Avatar { Place = Place.At(0, 0, 168, 168) });
        var lines = Window.Body.Add(new Column("Text") { Gap = 14, Place = Place.TopWide(0, 0) });
        var playWith = lines.Add(new Label("TextPlayWith") { Style = Letter.Rank.Centered, Color = Palette.Ivory, Verbatim = true });
        playWith.Place = Place.TopWide(0, 52);
        playWith.Text = Phrase.Of("Play with {0}", GameUtility.FilterName(challenge.name));
        lines.Add(txtLocalMsg = new Label("TextLocalMsg") { Style = Letter.Body.Centered.Wrapped, Color = Palette.Muted, Grows = true });
        txtLocalMsg.Place = Place.TopWide(0, 0);
        lines.Add(txtOnlineMsg = new Figure("TextOnlineMsg", Letter.BannerTitle, "_Leaving costs your entry"));
        txtOnlineMsg.Place = Place.Top(0, 0, 0, 64);
        var leaveButton = new QuietButton("BtnLeave", "_Leave");
        var resumeButton = new PrimaryButton("BtnResume", "_Stay");
        Window.Body.Add(new ButtonRow(leaveButton, resumeButton));
        leaveButton.Clicked.Add(this, LeaveButtonAction);
        resumeButton.Clicked.Add(this, ResumeButtonAction);
        Window.Close!.Clicked.Add(this, Close);
        ProfilePictureLoader.SetupProfilePicture(challenge.s_profile, picture, 256, challenge.loginType);
    }

    public SendChallengeCallbackData Challenge { get; }

    /// <summary>The banner that waits behind the question, if it has one.</summary>
    public NotificationView? challengePvpNotificationUI { get; init; }

    public void ResumeButtonAction() => Answer(resume);

    public void LeaveButtonAction() => Answer(leave);

    protected override void OnShow()
    {
        base.OnShow();
        QuitMessage(GameUtility.GetActiveScene());
        RunningMatch.Scene?.Board?.Aim.Locks.While(this);
    }

    // The match goes on behind the question: its end makes leaving free, and a rematch costs the entry again. Once he has left, and the
    // question only fades, there is no match to ask any more.
    protected override void OnFrame(float time)
    {
        if (IsOpen) ShowCost();
    }

    // The first press ends the hidden banner, so that the next one can come; the second closes the question. Neither is an answer.
    protected override void OnClickBack()
    {
        if (challengePvpNotificationUI is { Alive: true, IsEnding: false } banner) banner.ExitNotification();
        else Close();
    }

    void QuitMessage(SceneState scene)
    {
        txtOnlineMsg.Text = scene == SceneState.OMP ? $"- {Constant.ViewFormatPrize(RunningMatch.Stake)}" : "";
        txtLocalMsg.Text = scene switch
        {
            SceneState.COMPUTER => "Computer wins on\n leaving",
            SceneState.LMP => Phrase.Of("_{0} wins on leaving", GameProperties.LocalPlayer2Name),
            SceneState.CHALLENGE => "Level fails on\n leaving",
            SceneState.SANDBOX => "_The board you have laid is not kept.",
            _ => "",
        };
        ShowCost();
    }

    void ShowCost()
    {
        txtOnlineMsg.Active = txtOnlineMsg.Text != "" && !RunningMatch.IsFree;
        txtLocalMsg.Active = txtLocalMsg.Text != "" && !RunningMatch.IsFree;
    }

    void Answer(Action answer)
    {
        if (!IsOpen) return;
        Close();
        answer();
    }

    [Preview("challenge-leave-match")]
    static Node Preview()
    {
        var root = new Background();
        var question = new QuitPanelScript(new() { name = "Leela", s_profile = "2" }, static () => { }, static () => { });
        root.Add(question).After(0.05f, () => question.QuitMessage(SceneState.COMPUTER));
        return root;
    }
}
