/*
 * Builds on ThankYouPanel to show the bought cards with the striker turning into view. Setup has
 * to come before the panel is shown, as OnShow reads the card to fill the sheet. OnShow also asks
 * for the equipment again and refreshes the main menu.
 */
namespace Strivane.Game;

/// <summary>Reveals the striker whose cards were bought, and leads to it in the equipment.</summary>
public sealed class PanelStrikerOfferPurchaseSuccessful : ThankYouPanel
{
    RewardCard card = new();

    public PanelStrikerOfferPurchaseSuccessful() : this(new QuietButton("BtnCheckItem", "_Show me")) { }

    /// <summary>
    /// The button goes through this private constructor because it is needed twice: by the base for
    /// the row, and here for its click.
    /// </summary>
    PanelStrikerOfferPurchaseSuccessful(QuietButton btnCheckItem) : base(btnCheckItem) => btnCheckItem.Clicked.Add(this, CheckItem);

    public void Setup(RewardCard received) => card = received;

    protected override void OnShow()
    {
        Sheet.Show(PanelStrikerOffer.GoodsOf(card.inventoryId, card.cardReceived), new StrikerOfferStage(card.inventoryId, isBought: true));
        Sheet.Line = GameManager.Instance.dataManager.appJSONData.strikerIAPOffer.offerPurchaseDescription;
        // Must follow Sheet.Show, which creates the stage where Hero is found.
        PlayCardOpenAnim();
        SocketEquipment.GetEquipment();
        MainMenuButtons.Instance?.SetUI();
        base.OnShow();
    }

    protected override void OnClickOk() => Close();

    void PlayCardOpenAnim()
    {
        const float seconds = 0.7f, delay = 0.2f;
        var striker = Sheet.Hero!;
        // Starts invisible and half a turn back, and so remains through the delay of 0.2 seconds.
        // The growth and the turn then run together for 0.7.
        striker.Scale = 0;
        striker.Rotation = -180;
        striker.ScaleTo(1, seconds, Ease.OutBack, delay);
        striker.TurnTo(0, seconds, Ease.OutCubic, delay);
        Sound_handler.Instance.Play_GachaCardOutOfTheChestSound();
    }

    void CheckItem()
    {
        Close();
        // Skipped if there is no equipment panel yet; the tab is opened either way.
        PanelEquipment.Instance?.SnapToElement(card.inventoryId, EquipmentItemType.STRIKER);
        PanelEquipment.Open(EquipmentTab.STRIKER);
    }
}
