namespace Strivane.Game;

/// <summary>A popup after buying: the offer's sheet under falling petals. Its button, its cross and the back key do the same.</summary>
public abstract class ThankYouPanel : PriorityPanel
{
    /// <param name="before">Further buttons, left of "OK".</param>
    protected ThankYouPanel(params PushButton[] before)
    {
        var btnOk = new PrimaryButton("BtnOk", "_OK");
        Add(Sheet = new OfferSheet("_It's yours!", [.. before, btnOk]));
        btnOk.Clicked.Add(this, OnClickBack);
        Sheet.Close!.Clicked.Add(this, OnClickBack);
    }

    protected OfferSheet Sheet { get; }

    protected static StoreData LastGrant => SessionManager.Instance.StoreClass.d;

    protected abstract void OnClickOk();

    protected internal override void OnClickBack()
    {
        if (!Closing) OnClickOk();
    }

    protected override void OnShow()
    {
        if (!GameUtility.IsLowerMemorySize()) Add(new Petals());
        Cue.Bought.Play();
    }

    protected override void OnHide() => FindDown<Petals>()?.Destroy();
}
