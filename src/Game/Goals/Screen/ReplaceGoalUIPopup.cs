/*
 * Runs as a short exchange with its caller: SetPrice gives the price, then ReplaceGoal shows the
 * goal, stores the callback and opens the dialog. Confirming checks the connection, closes the
 * dialog, tests the purse and hands the result to the callback. Nothing is deducted or replaced
 * here; that is left to whoever gets the answer.
 */
namespace Strivane.Game.GOALS;

/// <summary>Asks before a goal is replaced, and tells the price. The server takes it.</summary>
public sealed class ReplaceGoalUIPopup : Dialog
{
    readonly Image icon;
    readonly Label name;
    readonly PushButton btnReplace = new PrimaryButton("BtnConfirm", "_Replace");
    RefreshConfig price = new();
    Action<bool>? onReplaceGoalPurchased;

    public ReplaceGoalUIPopup() : base("ReplaceGoal", "_Another goal?", Popup.Question)
    {
        Stays = true;
        Active = false;
        var stage = Window.Body.Add(RewardLook.Stage(Place.TopWide(0, 300)));
        icon = stage.Lit(null, 170, 120);
        name = stage.Line("Name", "", Letter.Title, Palette.Ivory, 250);
        Window.Say("_A new goal takes its place.", "_What you have done for this one is lost.");
        var btnCancel = new QuietButton("BtnCancel", "_Cancel");
        Window.Body.Add(new ButtonRow(btnCancel, btnReplace) { Even = false });
        btnCancel.Clicked.Add(this, Close);
        btnReplace.Clicked.Add(this, PurchaseReplaceGoal);
    }

    /// <summary>
    /// Both the button's label and the later purse check use this config, so it must be set before
    /// the dialog opens.
    /// </summary>
    public void SetPrice(RefreshConfig config)
    {
        price = config;
        btnReplace.ShowPrice(config.Picture, Constant.ViewFormatPrize(config.value));
    }

    /// <param name="callback">Told whether the purse covers the price; not told if the player says no.</param>
    public void ReplaceGoal(Goal goal, Action<bool> callback)
    {
        icon.Picture = GoalLook.GetGoalIconForList(goal.icon);
        name.Text = GoalLook.NameOf(goal);
        // Overwrites the callback of the previous goal, so it has to be set before the dialog can
        // be confirmed.
        onReplaceGoalPurchased = callback;
        Reopen();
    }

    public void PurchaseReplaceGoal()
    {
        // Offline, the dialog stays open and the callback isn't called, so the player can confirm
        // again.
        if (!Needs.Internet()) return;
        var hub = GameManager.Instance;
        Close();
        var isPaidFor = price.IsCash
            ? hub.CheckForSufficientCash(price.value)
            : hub.CheckForSufficientCoin(price.value, isOkButton: false);
        // A purse that falls short is reported too, as false, with the dialog already closed.
        onReplaceGoalPurchased?.Invoke(isPaidFor);
    }
}
