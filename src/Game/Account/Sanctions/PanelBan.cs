/*
 * Fills the shared notice popup for a ban. The base class takes the next record from the queue,
 * stores it in Shown and then calls Fill, so the texts, the verdict and the reports here follow
 * from Shown. Showing, leaving and asking for help are reported under different keys with the same
 * two values.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>The player's name, picture or chat is banned, for some days or for good.</summary>
public sealed class PanelBan : SanctionNotice
{
    static readonly Dictionary<Sanctioned, (string Title, string Message)> Texts = new()
    {
        [Sanctioned.Name] =
            ("PROFILE NAME BANNED", "We have banned you as many players have reported you for offensive profile name."),
        [Sanctioned.Profile] =
            ("PROFILE IMAGE BANNED", "We have banned you as many players have reported you for offensive profile image."),
        [Sanctioned.Chat] =
            ("CHAT BANNED", "We have banned you from chatting as many players have reported you for offensive chat."),
    };

    public PanelBan() : this(new QuietButton("BtnContactUs", "_Contact us") { Sign = MaterialIconKind.Email }) { }

    /// <summary>
    /// The button comes in as a parameter because it must be handed to the base constructor and
    /// also be wired here.
    /// </summary>
    PanelBan(QuietButton contact) : base(" ", contact) => contact.Clicked.Add(this, OnClickContactUs);

    bool IsForGood => Shown.banType == ReportBanType.PARAMENT;

    protected override void Fill()
    {
        // Name and picture come from the ban record, not from the current profile; without a
        // record an empty one stands in.
        var ban = Profile.ban ?? new();
        Window.Title = Texts[Subject].Title;
        Say(Texts[Subject].Message);
        // With Shown.day at 3, the pattern gives "BAN FOR 3 DAYS".
        var verdict = IsForGood ? "PERMANENTLY BANNED" : Phrase.Of("BAN FOR {0} DAYS", Shown.day);
        ShowItem(ban.name, ban.image, MaterialIconKind.Cancel, Palette.Ruby, verdict);
        ReportBan(FirebaseConstants.keyBannedShown);
    }

    protected override void OnLeaving() => ReportBan(FirebaseConstants.keyBannedPopupClose);

    void OnClickContactUs()
    {
        if (!Needs.Internet()) return;
        ReportBan(FirebaseConstants.keyBannedPopupContactUs);
        SupportMail.OpenFromNotice();
    }

    void ReportBan(string key) => Report(key, SubjectKey, IsForGood ? "permanent" : Shown.day);
}
