/*
 * Holds one button for each way to pay and shows the one that fits the item's currency. The four
 * raise the same Clicked signal, which doesn't tell which was pressed, so the receiver goes by the
 * item's currency itself.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>The button that pays for an item, whichever its currency is.</summary>
public sealed class PriceButtons : Node
{
    readonly PushButton btnCash, btnCoin, btnWatchVideo, btnPass;

    public PriceButtons(float textSize) : base("Price")
    {
        btnCash = new SecondaryButton("BtnCash") { Picture = "cash", Spends = true };
        btnCoin = new SecondaryButton("BtnCoin") { Picture = "coin", Spends = true };
        btnWatchVideo = new SecondaryButton("BtnWatchVideo") { Sign = MaterialIconKind.Video };
        btnPass = new QuietButton("BtnPass", "_Season pass");
        foreach (var button in (PushButton[])[btnCash, btnCoin, btnWatchVideo, btnPass])
        {
            Add(button).TextSize = textSize;
            // Clicked is already there, because property initialisers run before the body of the
            // constructor.
            button.Clicked.Add(this, Clicked.Raise);
        }
    }

    public Signal Clicked { get; } = new();

    /// <summary>Hides itself if the item isn't sold here.</summary>
    public void Show(EquipmentItemData item)
    {
        // Both texts are set without asking for the currency, as the button that doesn't fit is
        // hidden below.
        btnCash.Text = btnCoin.Text = Constant.ViewFormatPrize(item.amount);
        btnWatchVideo.Text = item.VideoProgress;
        // Null for any other currency; then no button matches and the whole node is hidden.
        var fitting = item.currencyType switch
        {
            EuipmentCurrencyType.CASH => btnCash,
            EuipmentCurrencyType.COIN => btnCoin,
            EuipmentCurrencyType.VIDEO => btnWatchVideo,
            EuipmentCurrencyType.SEASON_PASS => btnPass,
            _ => null,
        };
        // For an item in coins only btnCoin equals fitting, so the other three go out of sight,
        // including one left from an earlier item.
        foreach (var button in Children) button.Active = button == fitting;
        Active = fitting != null;
    }
}
