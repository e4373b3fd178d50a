/*
 * Draws a prize as a coin beside its formatted amount, and sizes both from the pill's height
 * whenever it is arranged.
 */
namespace Strivane.Game;

/// <summary>The coins that a match is played for.</summary>
public sealed class PrizePill : Box
{
    readonly Image coin;
    readonly Label amount;

    public PrizePill(int prize) : base("imgLobbyamount")
    {
        Fill = Palette.PrizeGround;
        Border = Palette.Brass;
        BorderWidth = 2.5f;
        Shadow = Palette.Middle;
        Add(coin = new Image("Coin") { Picture = "coin" });
        Add(amount = new Label("txtLobbyAmount") { Color = Palette.Coins });
        Prize = prize;
    }

    public int Prize { set => amount.Text = Constant.ViewFormatPrize(value); }

    protected override void OnArrange()
    {
        Radius = Height / 2;
        // The first value is the coin's middle: at a height of 100 it spans 15.5 to 88.5, and the
        // amount starts at 95, clear of it.
        coin.Place = Place.Left(0.52f * Height, 0, 0.73f * Height, 0.73f * Height);
        amount.Style = Letter.BannerTitle.Centered.At(Height / 2);
        amount.Place = Place.Fill(0.95f * Height, 0, 0.25f * Height, 0);
    }
}
