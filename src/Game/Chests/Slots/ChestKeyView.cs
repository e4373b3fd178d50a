/*
 * Asks the player to confirm before keys are spent on a chest. SetUI takes the cost, compares it
 * with the keys held, writes both texts and shows the popup; the cost is kept so that OnOpen can
 * pass it on to AskToOpenChestViaKey. The help button shows a tip that goes away by itself after
 * HelpTime.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>Asks before keys are spent on a chest, and tells where they come from.</summary>
sealed class ChestKeyView : PopupView
{
    const float HelpTime = 2;

    readonly Label txtWallet, txtCost;
    readonly Box help = new("Help") { Fill = Palette.Ivory, Radius = 30, Shadow = Palette.Low, Place = Place.Box(24, 20, 592, 92) };
    readonly PushButton btnOpen = new PrimaryButton("BtnUseKeys", "_Open");
    int cost;

    public ChestKeyView() : base("KeyPopup", "_Use keys", Popup.Question)
    {
        var stage = Window.Body.Add(RewardLook.Stage(Place.TopWide(0, 300)));
        stage.Lit("key", 170, 120);
        txtWallet = stage.Line("TxtWallet", "", Letter.Title, Palette.Prize, 250);
        var btnHelp = stage.Add(new IconButton("BtnHelp", MaterialIconKind.HelpCircleOutline) { Place = Place.TopRight(-66, -66, 84, 84) });
        btnHelp.Clicked.Add(this, OnHelp);
        stage.Add(help).Line("Text", "_Every new level brings a key.", Letter.Speech, Palette.OnIvory, 46);
        // The label is the first child of what Say returns, and it is kept because SetUI writes
        // the cost into it later.
        txtCost = (Label)Window.Say("").Children[0];
        var btnCancel = new QuietButton("BtnCancel", "_Cancel");
        Window.Body.Add(new ButtonRow(btnCancel, btnOpen));
        btnCancel.Clicked.Add(this, Hide);
        btnOpen.Clicked.Add(this, OnOpen);
    }

    public void SetUI(int value)
    {
        var keys = GameManager.Instance.dataManager.GetKey();
        cost = value;
        // With 2 keys and a cost of 3 the button is idle; with 3 keys it isn't.
        btnOpen.Idle = keys < value;
        help.Active = false;
        txtWallet.Text = Phrase.Of("_{0} available", $"{keys:00}");
        txtCost.Text = cost == 1 ? "_Use 1 key to open the chest?" : Phrase.Of("_Use {0} keys to open the chest?", cost);
        ViewManager.Show(this);
    }

    /// <summary>
    /// Ends the timer of the help tip, which could otherwise cut short a tip opened in the next
    /// showing.
    /// </summary>
    protected override void OnHide() => CancelAll();

    void OnOpen() => System.AskToOpenChestViaKey(cost);

    void OnHelp()
    {
        // A second tap while the tip is up starts no second timer.
        if (help.Active) return;
        help.Active = true;
        help.Pop();
        After(HelpTime, () => help.Active = false);
    }
}
