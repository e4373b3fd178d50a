/*
 * Asks for confirmation and starts the deletion. The dialog is made once, hidden, and refreshes
 * the picture when shown. Delete puts up the loading popup and then calls the server; the answer
 * comes back through OnDeleteAccount, which ends the loading.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>Asks whether the account is really to be deleted.</summary>
public sealed class DeleteAccountPanel : Dialog
{
    const int LoadingPriority = 100;

    readonly Avatar picture;

    public DeleteAccountPanel() : base("DeleteAccountPanel", "_Delete your account?", Popup.Question)
    {
        Stays = true;
        Active = false;
        Window.Body.Add(picture = new Avatar { Place = Place.At(0, 0, 240, 240) });
        picture.Add(new Disc("Mark", MaterialIconKind.Delete, 84, 50, Palette.Ruby) { Place = Place.BottomRight(-28, 36, 84, 84) });
        Window.Say("_All goes with it", "_Until then you can keep it");
        var delete = new DangerButton("BtnDelete", "_Delete");
        var later = new PrimaryButton("BtnLater", "_Keep it");
        Window.Body.Add(new ButtonRow(delete, later));
        delete.Clicked.Add(this, OnPressDelete);
        later.Clicked.Add(this, Close);
    }

    // For as long as it lives: the answer must end the waiting also when the question has gone.
    protected override void OnWake() => SessionManager.Instance.OnDeleteAccount.Add(this, HandleOnDeleteAccount);

    protected override void OnShow()
    {
        base.OnShow();
        picture.ShowOwn(256);
    }

    static void OnPressDelete()
    {
        // Without internet nothing starts, so no loading popup is left waiting for an answer.
        if (!Needs.Internet()) return;
        GameManager.Instance.firebaseManager.FireDeleteAccount(FirebaseConstants.keyConfirmDeleteAccount);
        // The loading popup is queued before the call, so that it is already known when the answer
        // asks for its end.
        PopupPriority.Instance?.AddPriorityState(LoadingPriority, PriorityPanelState.SimpleLoading, PopupAnimationType.TopEntry);
        SessionManager.Instance.DeleteAccount();
    }

    /// <summary>
    /// With entry false this takes the loading popup away again instead of bringing it in.
    /// </summary>
    static void HandleOnDeleteAccount() => PopupPriority.Instance?.ShowPopup(new(PriorityPanelState.SimpleLoading, entry: false));
}
