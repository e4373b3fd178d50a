namespace Strivane.Game;

/// <summary>Tells how much is missing above a screen that can't be left for the store, or above an open popup.</summary>
sealed class OutOfCoinsNote : Dialog
{
    public OutOfCoinsNote(bool leadsToStore) : base("OutOfCoinsNote", "_NOT ENOUGH COIN", Popup.Question)
    {
        new MissingMoney(Window).Show();
        var btnOk = leadsToStore ? new PrimaryButton("BtnBuyNow", "_Store") : new PrimaryButton("BtnOkNow", "_OK");
        var btnBack = new QuietButton("BtnBack", "_Not now") { Active = leadsToStore };
        Window.Body.Add(new ButtonRow(btnBack, btnOk));
        btnBack.Clicked.Add(this, Close);
        btnOk.Clicked.Add(this, leadsToStore ? OnClickStore : Close);
    }

    void OnClickStore()
    {
        if (!Needs.Server()) return;
        Close();
        PopupPriority.Instance!.WithdrawOpen();
        OutOfCoins.GoToStore();
    }
}
