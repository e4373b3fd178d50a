namespace Strivane.Game;

/// <summary>Keeps taps away while the server is asked about a chest. A quick answer never shows it, and after ten seconds it can be closed.</summary>
sealed class UILoadingView : Node, ITakesBack
{
    const float Unseen = 0.3f, Patience = 10;

    readonly Action close;
    readonly Node veil;
    readonly PushButton closeBtn;

    public UILoadingView(Action close) : base("ChestLoading")
    {
        (this.close, Layer) = (close, Layers.Choices);
        Add(new Button("Shield") { Silent = true });
        Add(veil = new Node("Veil") { Alpha = 0 });
        veil.Add(new Dim());
        veil.Add(new Spinner("Loading") { Place = Place.At(0, 0, 120, 120) });
        Add(closeBtn = new QuietButton("BtnStopWaiting", "_Close") { Active = false, Place = Place.At(0, -180, 320, 96) });
        closeBtn.Clicked.Add(this, close);
    }

    public void OnClickBack()
    {
        if (closeBtn.Active) close();
        else GameManager.Instance.toastMsg.ShowToast(Constant.strBackKeyBlock);
    }

    protected override void OnShow()
    {
        veil.FadeTo(1, 0.2f, delay: Unseen);
        After(Patience, () => closeBtn.Active = true);
    }
}
