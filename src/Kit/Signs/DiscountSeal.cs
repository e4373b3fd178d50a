namespace Strivane.Kit;

/// <summary>A ruby seal that says by how many percent an offer is better.</summary>
public sealed class DiscountSeal : Image
{
    public DiscountSeal(string percent, string word) : base("ImgBestDeal")
    {
        Picture = "seal-ruby";
        Add(new Label("TxtValue", percent)
        {
            Style = Letter.BannerTitle.Centered,
            Color = Palette.Ivory,
            Place = Place.At(0, 14, 130, 56),
        });
        Add(new Label("TxtWord", word) { Style = Letter.Tab.Centered, Color = Palette.Ivory, Place = Place.At(0, -22, 124, 34) });
    }
}
