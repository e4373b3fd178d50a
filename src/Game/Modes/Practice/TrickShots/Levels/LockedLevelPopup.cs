/*
 * Tells a player who tapped a locked level how many stars it needs and how many they have. One
 * popup serves all levels: SetLockedLevelInfo rewrites its texts and then shows it.
 */
namespace Strivane.Game.Modes.Practice;

/// <summary>Says how many stars open a level.</summary>
public sealed class LockedLevelPopup : Dialog
{
    readonly Figure txtRequired;
    readonly Label txtOwned;

    public LockedLevelPopup() : base("PanelLockInfo", " ", Popup.Question)
    {
        Stays = true;
        Active = false;
        Window.Body.Add(new Image("Lock") { Picture = "lock", Place = Place.At(0, 0, 200, 200) });
        var star = new Image("Star") { Picture = "star-full" };
        Window.Body.Add(txtRequired = new Figure("TxtNeedStar", star, 76, Letter.ScreenTitle, Palette.Ivory));
        txtRequired.Place = Place.At(0, 0, 0, 76);
        // The blank text only creates the label, which is kept here so that each opening can fill
        // in the stars owned.
        txtOwned = Window.Say(" ").FindDown<Label>()!;
        var btnCloseLockLevelPopup = new PrimaryButton("BtnOK", "_OK");
        Window.Body.Add(new ButtonRow(btnCloseLockLevelPopup));
        btnCloseLockLevelPopup.Clicked.Add(this, Close);
    }

    /// <summary>
    /// The index counts from 0, so index 6 is titled as level 7.
    /// </summary>
    public void SetLockedLevelInfo(int index, int owned)
    {
        Window.Title = Phrase.Of("LEVEL {0}", index + 1);
        txtRequired.Text = Phrase.Of("Need {0}", TrickShotProgress.Levels[index].requiredStar);
        txtOwned.SetTerm("_You have {0}", $"{owned}");
        Active = true;
    }
}
