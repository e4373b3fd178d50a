/*
 * Fills the shared notice popup for a ban that has ended. The base class picks the record and
 * calls Fill, which chooses the texts by subject, shows the item with a check mark and no verdict,
 * and reports the showing.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>A ban has ended.</summary>
public sealed class PanelUnban : SanctionNotice
{
    static readonly Dictionary<Sanctioned, (string Title, string Top, string Bottom)> Texts = new()
    {
        [Sanctioned.Name] = ("PROFILE NAME BAN REMOVED", "Ban on profile name is removed now. Enjoy playing Strivane.",
            "Kindly always use socially appropriate name as your profile name."),
        [Sanctioned.Profile] = ("PROFILE PICTURE BAN REMOVED", "Ban on profile picture is removed now. Enjoy playing Strivane.",
            "Kindly always use socially appropriate picture as your profile picture."),
        [Sanctioned.Chat] = ("CHAT BAN REMOVED", "Ban on chat is removed now. Enjoy playing Strivane.",
            "Please be polite and don't abuse during chatting."),
    };

    public PanelUnban() : this(new QuietButton("BtnContactUs", "_Contact us") { Sign = MaterialIconKind.Email }) { }

    PanelUnban(QuietButton contact) : base(" ", contact) => contact.Clicked.Add(this, OnClickContactUs);

    /// <summary>
    /// The base sends this number through ClearWarning once no further notice of this kind waits; 8
    /// stands for the end of a ban, in place of the default 3.
    /// </summary>
    protected override int Acknowledgement => 8;

    protected override void Fill()
    {
        Window.Title = Texts[Subject].Title;
        Say(Texts[Subject].Top, Texts[Subject].Bottom);
        // Unlike the ban notice, this shows the name and picture of the current profile.
        ShowItem(Profile.s_name, Profile.s_profile, MaterialIconKind.Check, Palette.TealFace);
        Report(FirebaseConstants.keyUnbanShown, SubjectKey);
    }

    static void OnClickContactUs()
    {
        if (Needs.Internet()) SupportMail.OpenFromNotice();
    }
}
