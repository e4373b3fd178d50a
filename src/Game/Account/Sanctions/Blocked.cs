/*
 * Shows a popup with the reason for the block and ways to the terms and to support. The text is
 * set at each showing, from the profile's own message or else a standard one. Showing, leaving and
 * contacting support are each reported, the first only once.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>Tells a blocked player why no online game opens.</summary>
public sealed class Blocked : MenuPanel
{
    readonly Label message;

    public Blocked()
    {
        var popup = Add(new Popup("Window", "_Account blocked"));
        popup.Body.Add(new Image("Picture") { Picture = "banned", Place = Place.At(0, 0, 480, 336) });
        // Say is given a blank only to create the line; the label is kept so that OnShow can fill
        // it. It must be named "Line1".
        message = popup.Say(" ").Find<Label>("Line1")!;
        var btnTerms = new QuietButton("BtnTermsOfUse", "_Terms of use") { TextSize = 38 };
        var btnContact = new PrimaryButton("BtnContactUs", "_Contact us") { Sign = MaterialIconKind.Email, TextSize = 42 };
        popup.Body.Add(new ButtonRow(btnTerms, btnContact));
        btnTerms.Clicked.Add(this, PrivacyNotice.OnClickPrivacyPolicy);
        btnContact.Clicked.Add(this, OnClickContactUs);
        popup.Close!.Clicked.Add(this, OnClickBack);
    }

    protected override void OnShow()
    {
        message.Text = Profile.sCustomMessage != "" ? Profile.sCustomMessage : "_TextBlockedMsg";
        // The mark is kept in the settings, so later showings end here until it is cleared.
        if (App.Settings.GetInt(Constant.blockedEventFired) != 0) return;
        Reports.FireReportPlayerConductSummary(FirebaseConstants.keyProfileBlocked);
        App.Settings.Set(Constant.blockedEventFired, 1);
    }

    protected override void OnBackKey()
    {
        Reports.FireReportPlayerConductSummary(FirebaseConstants.keyProfileBlockedClose);
        FlashTo(MainMenuUIPanelState.MainMenuScreen);
    }

    static void OnClickContactUs()
    {
        // Without internet the tap is neither reported nor opens a mail.
        if (!Needs.Internet()) return;
        Reports.FireReportPlayerConductSummary(FirebaseConstants.keyProfileBlockedContactUs);
        SupportMail.OpenFromNotice();
    }
}
