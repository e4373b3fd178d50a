using Material.Icons;
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>Tells the waiting sanctions of one kind, one after another, and hands over to the panel of the next kind.</summary>
public abstract class SanctionNotice : AccountScreen
{
    readonly SanctionItem banItem;
    readonly Label message, advice;

    protected SanctionNotice(string title, PushButton other)
    {
        Add(Window = new Popup("Window", title, close: false));
        Window.Body.Add(banItem = new SanctionItem());
        var lines = Window.Say(" ", " ");
        message = lines.Find<Label>("Line1")!;
        advice = lines.Find<Label>("Line2")!;
        var btnNext = new PrimaryButton("BtnNext", "_Next");
        other.TextSize = 38;
        Window.Body.Add(new ButtonRow(other, btnNext));
        btnNext.Clicked.Add(this, OnClickNext);
    }

    protected Popup Window { get; }

    /// <summary>The sanction that is shown.</summary>
    protected ReportData Shown { get; private set; } = new(ReportType.None, ReportBanType.None, 0);

    protected Sanctioned Subject => (Sanctioned)(((int)Shown.reportType + 2) % 3);

    /// <summary>What it is about, in the keys of the reports.</summary>
    protected string SubjectKey => Subject.ToString().ToLowerInvariant();

    /// <summary>What the server is told when the player has seen it.</summary>
    protected virtual int Acknowledgement => 3;

    /// <summary>Goes on to the friends, if they were what the player had asked for.</summary>
    internal static bool GoesOnToFriends()
    {
        if (!Canvas.isPVPBtnClicked || !Needs.Server()) return false;
        Canvas.OnClickPVP();
        return true;
    }

    protected override void OnShow()
    {
        if (NextPanel == State) ShowRecord();
        else After(0, GoOn); // the menu is still changing to this panel
    }

    protected abstract void Fill();

    protected virtual void OnLeaving() { }

    protected void Say(string text, string more = "")
    {
        message.Text = text;
        advice.Text = more;
        advice.Active = more != "";
    }

    protected void ShowItem(string name, string picture, MaterialIconKind mark, Fill color, string verdict = "") =>
        banItem.Show(Subject, name, picture, mark, color, verdict);

    protected static void Report(string key, params object[] values) => Reports.FireReportPlayerConductSummary(string.Format(key, values));

    static State? NextPanel => Hub.reportData.FirstOrDefault()?.reportType switch
    {
        null or ReportType.None => null,
        <= ReportType.Warning_Chat => State.PanelWarning,
        <= ReportType.Ban_Chat => State.PanelBan,
        _ => State.PanelUnban,
    };

    void ShowRecord()
    {
        Shown = Hub.reportData[0];
        Hub.reportData.RemoveAt(0);
        Hub.readReports.Add(Shown);
        Fill();
        Window.ScaleTo(0.9f, 1, 0.3f, Ease.OutBack);

        // The same word clears all warnings and bans, or all that have ended: said too early, it would cost him the others if he
        // closes the game here.
        if (NextPanel == State || NextPanel == State.PanelBan) return;
        Hub.readReports.Clear();
        SessionManager.Instance.ClearWarning(Acknowledgement);
    }

    void OnClickNext()
    {
        if (!IsCurrent) return;
        OnLeaving();
        GoOn();
    }

    void GoOn()
    {
        if (NextPanel == State) ShowRecord();
        else if (NextPanel is { } next) FlashTo(next);
        else
        {
            GoesOnToFriends();
            SlideTo(State.MainMenuScreen); // does nothing if the friends have opened instead
        }
    }
}
