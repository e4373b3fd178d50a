/*
 * Fills the shared notice popup for a warning and offers a way to the profile editor. The base
 * class sets Shown and calls Fill, and calls OnLeaving when Next is tapped, before it takes
 * another record. Reports go through ReportWarning, which checks the record first.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>Others have reported the player; nothing is banned yet.</summary>
public sealed class PanelWarning : SanctionNotice
{
    /// <summary>
    /// Fill indexes this by subject, so a new value of Sanctioned needs an entry here or the lookup
    /// throws.
    /// </summary>
    static readonly Dictionary<Sanctioned, string> Messages = new()
    {
        [Sanctioned.Name] = "Your behaviour has violated our social guidlines. Change your profile name to avoid being blocked.",
        [Sanctioned.Profile] = "Your behaviour has violated our social guidlines. Change your profile image to avoid being blocked.",
        [Sanctioned.Chat] = "Your behaviour has violated our social guidlines. Please be polite during chatting to avoid blocking.",
    };

    /// <summary>
    /// Kept because Fill switches it for every record: the same panel may show a name warning and
    /// then a chat warning.
    /// </summary>
    readonly QuietButton btnEditProfile;

    public PanelWarning() : this(new QuietButton("BtnEditProfile", "_Edit profile") { Sign = MaterialIconKind.Pencil }) { }

    PanelWarning(QuietButton edit) : base("_Warning", edit)
    {
        btnEditProfile = edit;
        edit.Clicked.Add(this, OnClickEditProfile);
    }

    protected override void Fill()
    {
        Say(Messages[Subject]);
        ShowItem(Profile.s_name, Profile.s_profile, MaterialIconKind.ExclamationThick, Palette.Ruby);
        // A chat warning concerns behaviour, and there is nothing in the profile to edit for it.
        btnEditProfile.Active = Subject != Sanctioned.Chat;
        ReportWarning(FirebaseConstants.keyConductSummaryShown);
    }

    protected override void OnLeaving() => ReportWarning(FirebaseConstants.keyConductSummaryNext);

    void OnClickEditProfile()
    {
        ReportWarning(FirebaseConstants.keyConductSummaryEdit);
        FlashTo(MainMenuUIPanelState.GuestLoginScreen);
    }

    // A tap may come while the panel is handing over to the next notice, which may be no warning.
    void ReportWarning(string key)
    {
        // The range test relies on the warnings standing next to one another in ReportType, from
        // name to chat.
        if (Shown.reportType is >= ReportType.Warning_Name and <= ReportType.Warning_Chat) Report(key, SubjectKey);
        else App.Log.Info("Invalid report type in PanelWarning");
    }
}
