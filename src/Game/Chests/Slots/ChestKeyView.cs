namespace Strivane.Game;

/// <summary>Asks before keys are spent on a chest, and tells where they come from.</summary>
sealed class ChestKeyView : Dialog
{
    public ChestKeyView(GachaSystem system, GachaChest chest) : base("KeyPopup", "_Use keys", Popup.Question)
    {
        var (keys, cost) = (GameManager.Instance.dataManager.GetKey(), chest.Rules.requiredUnlockKey);
        var stage = Window.Body.Add(RewardLook.Stage(Place.TopWide(0, 300)));
        stage.Lit("key", 170, 120);
        stage.Line("TxtWallet", RewardLook.Term("_{0} available", $"{keys:00}"), Letter.Title, Palette.Prize, 250);
        Window.Say(cost == 1 ? "_Use 1 key to open the chest?" : RewardLook.Term("_Use {0} keys to open the chest?", cost), "_Every new level brings a key.");
        var (btnCancel, btnOpen) = (new QuietButton("BtnCancel", "_Cancel"), new PrimaryButton("BtnUseKeys", "_Open") { Idle = keys < cost });
        Window.Body.Add(new ButtonRow(btnCancel, btnOpen));
        btnCancel.Clicked.Add(this, Close);
        btnOpen.Clicked.Add(this, () => system.AskToOpenChestViaKey(chest));
    }
}
