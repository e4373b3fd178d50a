/*
 * Shows an item's card in two moods: still for a preview, with petals, sound and a growing picture
 * for a purchase. PanelEquipment.PreviewCard decides which and makes a new popup each time, so
 * nothing is reset here.
 */
namespace Strivane.Game;

/// <summary>An item that the player has just got, or wants a closer look at.</summary>
public sealed class PurchasedItemPopup : ItemDialog
{
    public PurchasedItemPopup(EquipmentItemType kind, EquipmentItemData item, bool isPreview)
        : base("PanelPurchasedPreview", isPreview ? "_PREVIEW" : "_UNLOCKED")
    {
        Show(kind, item);
        if (!isPreview)
        {
            Add(new Petals());
            Cue.Bought.Play();
            // Show must have come first, since this animates the figure of the item.
            Figure.ScaleTo(0, 1, 0.5f, Ease.OutBack, delay: 0.15f);
            if (kind == EquipmentItemType.AVATAR) Window.Say("_Choose it in your profile.");
        }
        var btnOK = new PrimaryButton("btnOK", "_OK");
        Window.Body.Add(new ButtonRow(btnOK));
        btnOK.Clicked.Add(this, () =>
        {
            Close();
            // Reported for avatars when OK is pressed, after a preview and a purchase alike.
            if (kind == EquipmentItemType.AVATAR) GameManager.Instance.firebaseManager.FirePreviewAvatar(item.title, item.Rarity);
        });
    }
}
