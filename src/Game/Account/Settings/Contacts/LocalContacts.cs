/*
 * Lets the permission flow run on a computer. A dialog plays the part of the system's question,
 * its outcome is kept in one setting, and the Get methods hand prepared answers to
 * PermissionHandler, or a refusal.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>
/// Stands in for a phone's contacts: one question for all permissions, and empty answers. The machine's own addresses are never read.
/// </summary>
public sealed class LocalContacts() : StandIn("Contacts", Outcome.Success), IContacts
{
    const string AllowedKey = "ContactsAllowed";

    /// <summary>
    /// An empty list still counts as an answer: PermissionHandler stops waiting for mail, but finds
    /// no address in it.
    /// </summary>
    public string Email { get; set; } = """{"email":[]}""";
    public string PhoneNumber { get; set; } = "";

    public bool IsAsking => App.Find<Question>() != null;

    /// <summary>
    /// The permission's name is ignored, so one yes grants whatever is asked for afterwards.
    /// </summary>
    public bool IsGranted(string permission) => App.Settings.GetInt(AllowedKey) == 1;

    public void Request(string permission)
    {
        // While a question is open, a further request is dropped instead of stacking a second
        // dialog.
        if (!IsGranted(permission) && !IsAsking) App.Root.Add(new Question(() => App.Settings.Set(AllowedKey, 1)));
    }

    public void GetEmail() => Answer(() => PermissionHandler.Instance.ReceiveFromEmail(Email), Refuse);

    public void GetPhoneNumber() => Answer(() => PermissionHandler.Instance.ReceiveFromPhoneNumber(PhoneNumber), Refuse);

    public void GetUniqueID() => Answer(static () => PermissionHandler.Instance.ReceiveFromUniqueID(""), Refuse);

    public void ShowToast(string message) => GameManager.Instance.toastMsg.ShowToast(message);

    static void Refuse() => PermissionHandler.Instance.ReceiveFromAndroid("The contacts can't be read");

    sealed class Question : Dialog
    {
        public Question(Action allowed) : base("ContactsQuestion", "_Contact details", Popup.Question)
        {
            Window.Body.Add(new Disc("Picture", MaterialIconKind.CardAccountMail, 200, 116));
            Window.Say("_May we have them?", "_A computer has none");
            var btnDeny = new QuietButton("BtnDeny", "_No");
            var btnAllow = new QuietButton("BtnAllow", "_Allow");
            Window.Body.Add(new ButtonRow(btnDeny, btnAllow));
            btnDeny.Clicked.Add(this, Close);
            // The yes must be stored by the time the dialog is gone, since PermissionHandler looks
            // at it soon after. A no stores nothing, so a later request asks again.
            btnAllow.Clicked.Add(this, allowed);
            btnAllow.Clicked.Add(this, Close);
        }
    }
}
