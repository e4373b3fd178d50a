/*
 * Lays out one chest on sale with its title and its reward rows, and picks one of two layouts from
 * its own shape whenever it is arranged. The rows are built for a fixed width of 636, so each
 * layout fits them by a zoom and not by a new width.
 */
namespace Strivane.Game;

/// <summary>A chest on sale with all that it promises: beside it or, on a card that is higher than wide, below it.</summary>
sealed class ChestOffer : Surface
{
    public const float High = 452;

    const float Edge = 16, ChestWidth = 300, Beside = 340, RewardsWidth = 636, RewardsHeight = 318, TitleHeight = 64;

    readonly UIPurchasableChest offered;
    readonly Label title;
    readonly ChestRewardRows rewards = new(RewardsWidth);

    public ChestOffer(PurchasableChestProperty chest) : base($"Offer{chest.name}", Palette.Panel)
    {
        Radius = 44;
        Add(offered = new UIPurchasableChest(chest, ChestWidth));
        Add(title = new Label("Inside", "_What is inside") { Style = Letter.Title.Centered, Color = Palette.Ivory });
        Add(rewards).Show(chest.property);
    }

    protected override void OnArrange()
    {
        if (Height > Width) StandAsCard();
        else LieAsStrip();
    }

    void LieAsStrip()
    {
        var room = Width - Beside - 24;
        offered.Place = Place.Box(Edge, Edge, ChestWidth, Height - 2 * Edge);
        title.Place = Place.Box(Beside, 28, room, TitleHeight);
        rewards.Zoom = room / RewardsWidth;
        // The box keeps its unzoomed width, so its left edge shifts to hold the two middles
        // together: in a room of 500 it starts at 272, and its middle is 590, which is 340 + 250.
        rewards.Place = Place.Box(Beside + (room - RewardsWidth) / 2, 110, RewardsWidth, RewardsHeight);
    }

    void StandAsCard()
    {
        rewards.Zoom = (Width - 2 * Edge) / RewardsWidth;
        // At a width of 480 the rows take 224 and this is 240; the title then fills 240 to 304,
        // and the chest gets what is above.
        var below = Edge + rewards.Zoom * RewardsHeight;
        rewards.Place = Place.Bottom(0, (Edge + below) / 2, RewardsWidth, RewardsHeight);
        title.Place = Place.BottomWide(below + TitleHeight / 2, TitleHeight, Edge);
        offered.Place = Place.Fill(Edge, Edge, Edge, below + TitleHeight);
    }
}
