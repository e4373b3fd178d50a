namespace Strivane.Game;

/// <summary>How a payment ends.</summary>
public enum PaymentOutcome { Paid, Cancelled, Failed, NoAnswer }

/// <summary>Stands in place of an app store's window. It takes no money and says so, and the player chooses how the payment ends.</summary>
public sealed class PaymentDialog : Dialog
{
    readonly Action<PaymentOutcome> answer;

    /// <param name="price">What a store would ask.</param>
    /// <param name="hasMishaps">It also offers to fail, and never to answer.</param>
    /// <param name="answer">Told once how it ended.</param>
    public PaymentDialog(string price, bool hasMishaps, Action<PaymentOutcome> answer) : base("PaymentDialog", "_Pretend payment")
    {
        this.answer = answer;
        var well = Window.Body.Add(new Well("Bill") { Place = Place.TopWide(0, 240) });
        well.Add(new Box("Glow") { Fill = Palette.TealGlow, Place = Place.At(0, 0, 700, 240) });
        well.Add(new StruckLabel("TxtPrice", price, 52) { Place = Place.At(0, 48, 0, 64) });
        well.Add(new Label("TxtFree", "_No money is taken")
        {
            Style = Letter.ScreenTitle.Centered,
            Color = Palette.Mint,
            Place = Place.TopWide(-158, 76, 24),
        });
        Window.Say("_Strivane has no real payments.", "_Choose Paid, and the pack is yours for free.");
        if (hasMishaps)
            Window.Body.Add(new ButtonRow(
                Choice(new QuietButton("BtnFailed", "_Let it fail") { TextSize = 34 }, PaymentOutcome.Failed),
                Choice(new QuietButton("BtnNoAnswer", "_No answer") { TextSize = 34 }, PaymentOutcome.NoAnswer))
            { Place = Place.TopWide(0, 96) });
        Window.Body.Add(new ButtonRow(
            Choice(new QuietButton("BtnCancelled", "_Cancel"), PaymentOutcome.Cancelled),
            Choice(new PrimaryButton("BtnPaid", "_Paid") { Spends = true }, PaymentOutcome.Paid)));
    }

    protected override void OnClickBack() => End(PaymentOutcome.Cancelled);

    PushButton Choice(PushButton button, PaymentOutcome outcome)
    {
        button.Clicked.Add(this, () => End(outcome));
        return button;
    }

    void End(PaymentOutcome outcome)
    {
        if (!IsOpen) return;
        Close();
        answer(outcome);
    }

    [Preview("payment")]
    static Node Preview() => MenuPreviews.Open(MainMenuUIPanelState.Store, static menu =>
        menu.AddAbove(new PaymentDialog("$2.99", hasMishaps: false, static _ => { })));
}
