namespace Strivane.Game;

/// <summary>Tells how much is missing above a screen that can't be left for the store.</summary>
sealed class OutOfCoinsNote : Dialog
{
    public OutOfCoinsNote() : base("OutOfCoinsNote", "_NOT ENOUGH COIN", Popup.Question)
    {
        new MissingMoney(Window).Show();
        var btnOk = new PrimaryButton("BtnOkNow", "_OK");
        Window.Body.Add(new ButtonRow(btnOk));
        btnOk.Clicked.Add(this, Close);
    }
}
