/*
 * Shows two hints in turn over the panel, and a note once a challenge has been sent. CheckForFTUE
 * picks the next hint that is due and ShowHint hides the menu's header and footer behind it.
 * CloseHint brings them back and calls CheckForFTUE again, which is how the second hint follows
 * the first. What has been explained is remembered in App.Settings.
 */
namespace Strivane.Game;

// What the panel explains, each thing once: the challenge button, the room code, and what becomes of a challenge.
public sealed partial class PVPChallengePanel
{
    const int Explained = 100;

    FriendsHint? hint;

    public void CheckForFTUE()
    {
        if (hint is { Active: true } || !Visible) return;
        var friend = Friends.FirstOrDefault();
        // IsNew marks the key as it asks, so the friend must be tested first: without one, the
        // challenge hint would be used up unseen. With a friend and both keys at 0, this hint
        // comes first, the room code after it closes, then nothing.
        if (friend != null && IsNew(Constant.prefasFTUEFBChallenge)) ShowHint(friend);
        else if (IsNew(Constant.prefasFTUERoomCode)) ShowHint(null);

        bool IsNew(string key)
        {
            if (App.Settings.GetInt(key) != 0) return false;
            App.Settings.Set(key, Explained);
            return true;
        }
    }

    void ShowHint(UserIdOnlineStatus? friend)
    {
        hint?.Destroy();
        Add(hint = new FriendsHint(friend, about: friend == null ? () => btnConnect : FirstFriend)).Clicked.Add(this, CloseHint);
        ShowFrame(false);
    }

    Node? FirstFriend() => fbFriendsList.Content.Children.FirstOrDefault(static cell => cell.Active);

    void CloseHint()
    {
        // Hidden before the check below, which returns at once while a hint is active.
        hint!.Active = false;
        ShowFrame(true);
        CheckForFTUE();
    }

    static void ShowFrame(bool isShown)
    {
        var menu = ItroGameController.GetInstance()!;
        menu.uiMainMenuFooter.Active = isShown;
        if (isShown) menu.uiMainMenuHeader.Show();
        else menu.uiMainMenuHeader.Hide();
    }

    void ShowChallengeSentFTUE()
    {
        if (App.Settings.GetInt(Constant.prefasChallengeSentCounter) != 1) return;
        App.Settings.Set(Constant.prefasChallengeSentCounter, 2);
        AddDialog(new ChallengeSentNote());
    }

    sealed class ChallengeSentNote : Dialog
    {
        public ChallengeSentNote() : base("PanelChallengeSentFTUE", "_Challenge sent", Popup.Question)
        {
            Window.Body.Add(new Image("Picture") { Picture = "goal-social", Place = Place.At(0, 0, 220, 220) });
            Window.Say("_When your friend accepts, a banner calls you to the table.", "_Until then, play whatever you like.");
            var btnOk = new PrimaryButton("BtnOk", "_OK");
            Window.Body.Add(new ButtonRow(btnOk));
            btnOk.Clicked.Add(this, Close);
        }
    }
}
