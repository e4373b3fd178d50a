/*
 * A button that starts hidden and is switched on by UpdateIcon if the striker offer is active.
 * UpdateIcon also runs when the STRIKER_ICON bundle has been downloaded. While shown, the button
 * pulses to draw the eye, and a click queues the offer panel if the internet check passes.
 */
namespace Strivane.Game;

/// <summary>The main screen's way to the striker offer, with the striker's picture and name.</summary>
public sealed class StrikerOfferButton : PushButton
{
    const float RestSeconds = 4;

    public StrikerOfferButton() : base("BtnStrikerOffer", "", Palette.Danger)
    {
        Place = Place.At(0, 0, 250, 84);
        Active = false;
        TextSize = 34;
        Clicked.Add(this, OpenOffer);
    }

    /// <summary>Shows it while the offer stands.</summary>
    public void UpdateIcon()
    {
        var data = GameManager.Instance.dataManager;
        var offer = data.appJSONData.strikerIAPOffer;
        Active = offer.IsOfferActive();
        if (!Active) return;
        Picture = data.GetSpriteStriker(offer.id);
        // An unknown striker leaves the text as it was and is logged, while the button stays
        // visible with its picture.
        if (data.equipmentDataRoot.GetEquipmentOnId(EquipmentItemType.STRIKER, offer.id) is { } striker) Text = striker.title;
        else App.Log.Info("Failed to fetch equipment title in striker IAP offer");
    }

    protected override void OnWake() => ABHandler.Instance.ABDownloaded.Add(this, tag =>
    {
        if (tag == ABTAG.STRIKER_ICON) UpdateIcon();
    });

    protected override void OnShow() => Run(CallForAttention());

    /// <summary>
    /// Endless by design of the loop: every 4 seconds it swells to 1.06 and shrinks back. The loop
    /// doesn't wait for the two steps, but they take 0.5 seconds together and so end before the
    /// next round.
    /// </summary>
    IEnumerable<Wait> CallForAttention()
    {
        while (true)
        {
            yield return Wait.Seconds(RestSeconds);
            ScaleTo(1.06f, 0.25f, Ease.InOutSine).Then(() => ScaleTo(1, 0.25f, Ease.InOutSine));
        }
    }

    static void OpenOffer()
    {
        if (Needs.Internet()) PopupPriority.Offer(0, PriorityPanelState.PanelStrikerOffer);
    }
}
