using Kind = Strivane.Game.FirebaseManager.ReportPlayerType;

namespace Strivane.Game;

/// <summary>Reports a player at an online table. There is no rematch then, and who is reported for the chat is muted.</summary>
public abstract class ReportScreen : PopupScreen
{
    readonly OnlineScene game;
    readonly ReportForm form;

    protected ReportScreen(OnlineScene game) : base(game, Screens.ScreenReportPlayer, new Popup("ReportBox", "_Report a player"))
    {
        this.game = game;
        Popup.Body.Add(form = new ReportForm(type => new ReportPlayerBox(type, () => HasVoices), OnClickBtnSubmit));
    }

    /// <summary>The player whose card has led here.</summary>
    public EventJoinGame.PlayerInfo playerInfo { get; set; } = new();

    protected virtual bool HasVoices => false;

    public void OnClickBack() => GoBack();

    public void OnClickBtnSubmit()
    {
        if (!CanSend()) return;
        var issues = form.Issues;
        game.reportedPlayer.reportedPlayersList.Add(playerInfo.userId);
        if (issues.chat == 1) Mute();
        foreach (var kind in KindsOf(issues)) GameManager.Instance.firebaseManager.FireReportPlayer(kind);
        form.Send(playerInfo.userId);
        GoBack();
    }

    /// <summary>If not, the player is told why.</summary>
    protected virtual bool CanSend() => Needs.Internet();

    protected override void OnShow()
    {
        base.OnShow();
        form.Begin(playerInfo.name, playerInfo.s_profile, playerInfo.GetLoginType());
    }

    /// <summary>For the analytics: all three reasons have a name of their own.</summary>
    static IEnumerable<Kind> KindsOf(ReportedIssues issues)
    {
        if (issues.TotalIssues == 3) return [Kind.All];
        (Kind Kind, int Flag)[] reasons = [(Kind.Image, issues.profileImage), (Kind.Name, issues.profileName), (Kind.Chat, issues.chat)];
        return reasons.Where(static reason => reason.Flag == 1).Select(static reason => reason.Kind);
    }

    void Mute()
    {
        ((PlayerStatsScreen)game.pScreenController.GetScreenObj(Screens.ScreenPlayerStats)).OnclickChatOn();
        if (HasVoices) VcManager.instance?.MuteRemotePlayer(true);
    }
}
