/*
 * Fills the lists of buddies and recent opponents from what the sockets hold, and only while their
 * tab is the open one. The remove mode belongs to the panel, and SwitchGameTabButton hands it on
 * to the cells, so it must run again after each refill. Removal takes two steps: a cell calls
 * AskToRemove, which keeps the record and opens the question, and the answer "yes" sends the call
 * and hides the row.
 */
using Material.Icons;

namespace Strivane.Game;

// The tabs of the buddies and of the recent opponents, those who are online first; and parting with a buddy.
public sealed partial class PVPChallengePanel
{
    readonly CellPool<GameCell, Buddy> listOfGameCell;
    readonly CellPool<RecentCell, Buddy> listOfRecentCell;
    readonly CellPool<PendingBuddyCell, PendingBuddy> listOfPendingBuddy;

    // The record and not its cell, because a new list may give the cell to another buddy while the question is open.
    Buddy? removeBuddyData;

    public bool isRemoveButtonIntoGame { get; private set; }

    /// <summary>
    /// Made when a removal is first asked about, and used again for later ones.
    /// </summary>
    RemoveBuddyQuestion panelRemoveBuddyConfirm =>
        field ??= AddDialog(new RemoveBuddyQuestion(OnClickRemoveBuddyYES, OnClickRemoveBuddyNO));

    public void UpdateGameListUI()
    {
        if (_ScrollViewEnabled != ScrollViewEnabled.Game) return;
        // Read before Show, which makes the list active. A list that is only now opening starts
        // without the remove mode, while news to an open one keep it.
        var isNews = gameList.Active;
        gameList.Show(listOfGameCell, Sockets.eventMyBuddyList.classData.d.buddies);
        SwitchGameTabButton(isNews && isRemoveButtonIntoGame);
    }

    public void UpdateRecentListUI()
    {
        if (_ScrollViewEnabled == ScrollViewEnabled.Recent) recentList.Show(listOfRecentCell, Sockets.eventRecentList.classData.d.buddies);
    }

    public void ActiveRecentBuddyListCellOnMax(string buddyId)
    {
        if (_ScrollViewEnabled == ScrollViewEnabled.Recent) listOfRecentCell.Reactivate(cell => cell.GetID() == buddyId);
    }

    public void OnSearchGameValueChanged(string text) => gameList.Filter(text);

    public void OnClickBtnGameEditRemove() => SwitchGameTabButton(!isRemoveButtonIntoGame);

    public void SwitchGameTabButton(bool removeMode)
    {
        isRemoveButtonIntoGame = removeMode;
        btnRemove.Sign = removeMode ? MaterialIconKind.Check : MaterialIconKind.AccountMinus;
        // Refilled cells show their challenge button, so all of them are set here even if the mode
        // hasn't changed.
        foreach (var cell in listOfGameCell.Cells) cell.SetButtonVisibility(removeMode);
    }

    public void AskToRemove(GameCell cell)
    {
        removeBuddyData = cell.dataRef;
        panelRemoveBuddyConfirm.Ask(removeBuddyData);
    }

    public void OnClickRemoveBuddyYES()
    {
        // Without a record or the server the question stays open and nothing is sent.
        if (removeBuddyData is not { _id: var id } || !Needs.Server()) return;
        Sockets.socketRemoveBuddy.RemoveBuddyAPI(id);
        // The cell is looked up by id because the list may have been refilled since the question;
        // if the buddy is no longer in it, there is nothing to hide.
        listOfGameCell.Cells.FirstOrDefault(cell => cell.GetID() == id)?.DeactiveMe();
        // Activation is counted and not Active, because a search may hide buddies who are still
        // there. Removing the only buddy brings up the note.
        gameList.Note.Active = !listOfGameCell.Cells.Any(static cell => cell.Activation);
        panelRemoveBuddyConfirm.Close();
    }

    public void OnClickRemoveBuddyNO() => panelRemoveBuddyConfirm.Close();

    sealed class RemoveBuddyQuestion : Dialog
    {
        readonly Avatar picture;
        readonly Label name;

        public RemoveBuddyQuestion(Action yes, Action no) : base("PanelRemoveBuddyConfirm", "_Remove this buddy?", Popup.Question)
        {
            Stays = true;
            Active = false;
            Window.Body.Gap = 28;
            Window.Body.Add(picture = new Avatar { Place = Place.At(0, 0, 200, 200) });
            Window.Body.Add(name = new Label("Name") { Verbatim = true, Style = Letter.BannerTitle.Centered, Color = Palette.Ivory });
            name.Place = Place.TopWide(0, 60);
            Window.Say("_You can't challenge each other then.");
            var btnYes = new DangerButton("BtnYes", "_Remove");
            var btnNo = new PrimaryButton("BtnNo", "_Keep");
            Window.Body.Add(new ButtonRow(btnYes, btnNo));
            btnYes.Clicked.Add(this, yes);
            btnNo.Clicked.Add(this, no);
        }

        public void Ask(Buddy buddy)
        {
            name.Text = buddy.s_name;
            ProfilePictureLoader.SetupProfilePicture(buddy.s_profile, picture, 256, buddy.loginType);
            // Name and picture are set before the window opens, so it doesn't show the buddy asked
            // about before.
            Reopen();
        }
    }
}
