namespace Strivane.Game;

/// <summary>The shop of power-ups within a match, under the player's purse. The mode says how the way back goes.</summary>
public abstract class PowerUpStoreScreen : Node
{
    readonly CurrencyPill txtCoins, txtCash;

    protected PowerUpStoreScreen(MatchScene mainState, SceneState kind) : base(nameof(Screens.ScreenPowerupStore))
    {
        this.mainState = mainState;
        Active = false;
        Add(bg = new Node("ImageBG") { Touchable = true });
        bg.Add(new Background());
        bg.Add(Window = new PowerUpWindow(kind, top: 164));
        var header = Window.Page.Put(new Header("_Power-ups"));
        header.AddRight(txtCoins = new CurrencyPill("Coins", "coin", width: 220, plus: false));
        header.AddRight(txtCash = new CurrencyPill("CashObject", "cash", width: 170, plus: false));
        Add(panelPowerUpPreview = new PowerUpPreview());
        header.Back!.Clicked.Add(this, OnClickBack);
        panelPowerUpPreview.Back = Window.notEnoughCurrency.Back = OnClickBack;
    }

    public PowerUpWindow Window { get; }

    protected MatchScene mainState { get; }

    /// <summary>All that covers the match.</summary>
    protected Node bg { get; }

    protected PowerUpPreview panelPowerUpPreview { get; }

    static GameManager Hub => GameManager.Instance;

    /// <summary>The back button, and the back key.</summary>
    protected abstract void OnClickBack();

    /// <summary>Closes a popup, and tells whether it was open.</summary>
    protected static bool Closes(ShopDialog popup)
    {
        var wasOpen = popup.IsOpen;
        if (wasOpen) popup.Close();
        return wasOpen;
    }

    protected void ReturnToMatch() => mainState.ShowScreen(Screens.ScreenGameRunning);

    protected override void OnShow()
    {
        bg.Active = true;
        panelPowerUpPreview.Active = false;
        bg.Alpha = 0;
        bg.FadeTo(1, 0.25f);
        txtCoins.Amount = PowerUpManager.Profile.coins;
        txtCash.Amount = Hub.dataManager.GetCash();
        mainState.pScreenController.onBackKey.AddWhileShown(this, OnClickBack);
        Hub.powerUpManager.OnPowerupsValueChanged.AddWhileShown(this, SetUIOnActive);
        Hub.onPreviewPowerUp.AddWhileShown(this, panelPowerUpPreview.PreviewPowerUp);
    }

    void SetUIOnActive()
    {
        if (txtCoins.Amount != PowerUpManager.Profile.coins) txtCoins.CountTo(PowerUpManager.Profile.coins);
        if (txtCash.Amount != Hub.dataManager.GetCash()) txtCash.CountTo(Hub.dataManager.GetCash());
    }
}
