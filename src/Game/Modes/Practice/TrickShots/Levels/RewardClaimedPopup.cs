/*
 * Shows the coins just collected, with a button to double them. TrickshotRewardPanel opens it
 * through Show, handles the doubling itself and calls HideDoubleUp once that request is answered.
 */
using Material.Icons;

namespace Strivane.Game.Modes.Practice;

/// <summary>Confirms a collected reward, and offers to double it.</summary>
public sealed class RewardClaimedPopup : Dialog
{
    readonly Label txtRewardClaimDesc;

    public RewardClaimedPopup() : base("rewardClaimedPanel", "_Reward received", Popup.Question)
    {
        Stays = true;
        Active = false;
        Window.Body.Add(new Image("Picture") { Picture = "coins-4", Place = Place.At(0, 0, 300, 300) });
        Window.Body.Add(txtRewardClaimDesc = new Label("txtRewardClaimDesc")
        {
            Style = Letter.ScreenTitle.Centered.Wrapped,
            Color = Palette.Coins,
            Place = Place.TopWide(0, 150),
        });
        var ok = new PrimaryButton("BtnOK", "_OK");
        Window.Body.Add(new ButtonRow(btnDoubleUp, ok));
        ok.Clicked.Add(this, Close);
    }

    /// <summary>
    /// Public so that the panel can attach its own click handler. The initializer runs before the
    /// constructor's body, which already puts the button in a row.
    /// </summary>
    public SecondaryButton btnDoubleUp { get; } = new("btnDoubleUp", "_Double") { Sign = MaterialIconKind.Video };

    public void Show(int coins)
    {
        txtRewardClaimDesc.Text = Phrase.Of("+{0} coins\ncollected", coins);
        // The popup is reused, and HideDoubleUp may have hidden the button for an earlier reward.
        btnDoubleUp.Active = true;
        Active = true;
    }

    public void HideDoubleUp() => btnDoubleUp.Active = false;
}
