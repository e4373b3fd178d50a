/*
 * Shows what a chest on sale holds, with a button to buy it. Init must run for each chest, as it
 * sets rewardProperty, which both SetUI and the button read.
 */
namespace Strivane.Game;

/// <summary>What a chest on sale holds.</summary>
sealed class UIPurchasableChestInfoPopup : PremiumChestInfoViewBase
{
    readonly Image m_ChestIcon;
    readonly PushButton m_PurchaseButton = new SecondaryButton("BtnBuyChest", "") { Picture = "cash", Spends = true };

    public UIPurchasableChestInfoPopup() : base("ChestInfo", stageHeight: 360)
    {
        m_ChestIcon = Stage.Lit(null, 320, 180);
        Window.Body.Add(new ButtonRow(m_PurchaseButton));
        // Added once for the life of the popup: rewardProperty is read at the click, so the event
        // carries the chest that Init was given last.
        m_PurchaseButton.Clicked.Add(this, () => Service.Events.PurchaseChestByCashEventHandler.Raise(rewardProperty));
    }

    public void Init(PurchasableChestProperty? chest)
    {
        if (chest == null)
        {
            // A null chest is logged, and the popup keeps its former chest and isn't shown.
            App.Log.Error("Reward Property cannot be null!!");
            return;
        }
        rewardProperty = chest;
        SetUI();
        ViewManager.Show(this);
    }

    protected override void SetUI()
    {
        base.SetUI();
        m_ChestIcon.Picture = UIGachaChestType.PictureOf(rewardProperty.name);
        m_PurchaseButton.Text = Constant.ViewFormatPrize(rewardProperty.property.amount);
    }
}
