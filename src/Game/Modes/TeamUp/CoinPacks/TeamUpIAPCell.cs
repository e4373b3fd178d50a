/*
 * Lays out one coin pack whose buy button sells the given id; SetReward fills in the amount
 * afterwards.
 */
namespace Strivane.Game.Modes.TeamUp;

/// <summary>A pack of coins on the result of the teams, with its price.</summary>
public sealed class TeamUpIAPCell : Surface
{
    const int Pictures = 6;

    readonly Figure txtReward;

    public TeamUpIAPCell(string mID, int index) : base(mID, Palette.PanelLocked)
    {
        Place = Place.TopWide(0, 168);
        // Packs beyond the sixth share the last picture: index 0 gives coins-1, index 7 gives
        // coins-6.
        Add(new Image("ImagePack") { Picture = $"coins-{Math.Min(index + 1, Pictures)}", Place = Place.Left(100, 0, 144, 144) });
        Add(txtReward = new Figure("TextReward", Letter.BannerTitle) { Place = Place.Left(200, 0, 0, 60) });
        Add(new BuyButton(Palette.Secondary) { TextSize = 36, Place = Place.Right(-154, 0, 260, 96) }).Sell(mID);
    }

    public void SetReward(int reward) => txtReward.Text = Constant.ViewFormatPrize(reward);
}
