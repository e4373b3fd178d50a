/*
 * Builds the three reason boxes and the two buttons, and turns the ticks into a ReportedIssues
 * value. Its owner calls Begin for the player in question, which fills the boxes and clears them;
 * the submit action passed in by the owner then calls Send with that player's id. The state of the
 * ticks lives only in the boxes and is read afresh through Issues.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>The form of every report, in the menu and at a table: three reasons to tick, and the button that sends them.</summary>
public sealed class ReportForm : Column
{
    /// <summary>
    /// Stands in the order of the values of ReportPlayerBoxType, as Flag uses the type as an index.
    /// </summary>
    readonly ReportBox[] boxes;
    readonly PushButton btnSelectAll, btnSubmit;

    public ReportForm(Func<ReportPlayerBoxType, ReportBox> box, Action submit) : base("imgContentBg")
    {
        Gap = 40;
        Place = Place.TopWide(0, 0);
        Add(new Label("Question", "_What is wrong?") { Style = Letter.Body.Centered, Color = Palette.Ivory, Place = Place.TopWide(0, 48) });
        var selection = Add(new Grid("Selection") { Columns = 3, GapX = 24, CellHeight = 290, Place = Place.TopWide(0, 290) });
        boxes = [.. Enum.GetValues<ReportPlayerBoxType>().Select(type => selection.Add(box(type)))];
        btnSelectAll = new QuietButton("btnSelectAll", "_All") { TextSize = 40 };
        btnSubmit = new PrimaryButton("btnSubmit", "_Send report");
        Add(new ButtonRow(btnSelectAll, btnSubmit) { Even = false });

        // Each tick by hand refreshes both buttons, so the form can't be submitted by its button
        // with nothing ticked.
        foreach (var reason in boxes) reason.Changed.Add(this, _ => SetSelecteAllTickMark());
        btnSelectAll.Clicked.Add(this, OnClickBtnSelectAll);
        btnSubmit.Clicked.Add(this, submit);
    }

    public ReportedIssues Issues => new(
        profileImage: Flag(ReportPlayerBoxType.ProfileImage),
        profileName: Flag(ReportPlayerBoxType.ProfileName),
        chat: Flag(ReportPlayerBoxType.Chat));

    /// <summary>Begins a report about a player, with nothing ticked.</summary>
    public void Begin(string name, string picture, LoginType loginType)
    {
        btnSelectAll.Active = GameManager.Instance.dataManager.appJSONData.settings.report_selectAll_on != 0;
        foreach (var box in boxes) box.SetInitialValues(name, picture, loginType);
        Select(false);
    }

    /// <summary>
    /// With one or two of three ticked this ticks the rest (2 &lt; 3 is true); only with all three
    /// ticked does it clear them.
    /// </summary>
    public void OnClickBtnSelectAll() => Select(Issues.TotalIssues < boxes.Length);

    public void SetSelecteAllTickMark()
    {
        btnSelectAll.Sign = Issues.TotalIssues == boxes.Length ? MaterialIconKind.CheckboxMarked : MaterialIconKind.CheckboxBlankOutline;
        btnSubmit.Interactable = Issues.TotalIssues > 0;
    }

    /// <summary>Counts the report against the day's limit, and sends it.</summary>
    public void Send(string userId)
    {
        // Counted before the server replies, whatever that reply is.
        ReportLimit.Count();
        SessionManager.Instance.ReportPlayer(userId, Issues.Reason);
        GameManager.Instance.analyticsPlayerReported = true;
    }

    int Flag(ReportPlayerBoxType type) => boxes[(int)type].On ? 1 : 0;

    void Select(bool all)
    {
        // The buttons are refreshed below even if no box changed its state, as when a form begins
        // that had nothing ticked.
        foreach (var box in boxes) box.SetSelection(all);
        SetSelecteAllTickMark();
    }
}
