using Material.Icons;
using SkiaSharp;
using static Strivane.Game.RewardLook;

namespace Strivane.Game;

/// <summary>The face of a card: large as it comes out, a tile in the summary, or a thumb in the row below the chest.</summary>
sealed class CardElement : Surface
{
    static readonly (string Name, SKColor Color, Fill Face)[] tiers =
    [
        ("_COMMON", Palette.OnTeal, Palette.TileTeal), ("_RARE", Palette.Rare, Palette.TileBlue), ("_EPIC", Palette.Epic, Palette.Rivals),
    ];

    readonly GachaCard card;
    ProgressBar? bar;

    CardElement(GachaCard card, float width, float height, float radius) : base("Card", card.CardType switch
    {
        CardType.INVENTORY => TierOf(card).Face,
        CardType.WALLET => Palette.PanelChosen,
        _ => Palette.TilePlum,
    }) => (this.card, Radius, Place) = (card, radius, Place.At(0, 0, width, height));

    RewardCard Reward => card.Reward;
    bool IsItem => card.CardType == CardType.INVENTORY;
    bool IsMystery => card.CardType == CardType.MISTRY;
    string Title => IsMystery ? "_Mystery card" : IsItem ? card.Item?.title ?? "" : card.IsCash ? "_Cash" : "_Coins";
    float Share => Reward.maxCardCount <= 0 || card.Opens ? 1 : Math.Min(1, (float)Reward.cardCount / Reward.maxCardCount);
    bool IsNews => card.Opens || (!card.IsLocked && Reward.maxCardCount > 0 && Reward.cardCount >= Reward.maxCardCount);

    public static CardElement Large(GachaCard card, Action watch)
    {
        var face = new CardElement(card, 580, 780, 52) { Border = Palette.Brass, BorderWidth = 10 };
        face.Add(new Box("Light") { Fill = Palette.LampGlow, Place = Place.Top(0, -280, 540, 520) });
        face.Picture(300, 280);
        face.Line("CardName", face.Title, Letter.ScreenTitle.At(62), Palette.Ivory, 524);
        if (face.IsMystery) face.Offer(watch, Place.Bottom(0, 116, 420, 112));
        else if (!face.IsItem) face.Line("CardDescription", $"+{Constant.ViewFormatPrize(card.RewardValue)}", Letter.Score, ColorOf(card.IsCash), 650);
        else
        {
            face.Add(new Well("Tier") { Radius = 28, Place = Place.Top(0, -74, 200, 56) }).Line("Text", TierOf(card).Name, Letter.CardTitle, TierOf(card).Color, 28);
            var pieces = card.Reward.cardReceived;
            face.Line("CardCount", pieces == 1 ? "_1 new card" : Term("_{0} new cards", pieces), Letter.Row, Palette.OnPlate, 600);
            face.Progress(Place.Top(0, -668, 420, 28), face.Standing(), Letter.Condition, 718);
        }
        return face;
    }

    public static CardElement Tile(GachaCard card, Action watch)
    {
        var face = new CardElement(card, 310, 340, 36);
        face.Picture(150, 108);
        face.Line("CardName", face.Title, Letter.Title, Palette.Ivory, 220);
        if (face.IsMystery) face.Offer(watch, Place.Bottom(0, 52, 260, 68));
        else if (!face.IsItem) face.Line("CardDescription", $"+{Constant.ViewFormatPrize(card.RewardValue)}", Letter.ItemTitle, ColorOf(card.IsCash), 284);
        else
        {
            face.Add(new Badge($"x{card.Reward.cardReceived}", counts: true, 52) { X = -36, Y = -20 });
            face.Progress(Place.Top(0, -264, 240, 20), face.Standing(), Letter.Tab, 304);
        }
        return face;
    }

    public static CardElement Thumb(GachaCard card)
    {
        var face = new CardElement(card, 124, 156, 28);
        face.Picture(76, face.IsMystery ? 78 : 58);
        if (!face.IsMystery) face.Line("Amount", $"{(face.IsItem ? card.Reward.cardReceived : card.RewardValue)}", Letter.CardTitle, Palette.Ivory, 124);
        return face;
    }

    /// <summary>The bar runs from where the item stood before.</summary>
    public void FillBar()
    {
        bar?.FillTo(Share, 0.6f);
        if (bar != null) Sound_handler.Instance.Play_GachaCardBarIncreaseBarFilledSound();
    }

    public void ShowFull() => bar?.Share = Share;

    static (string Name, SKColor Color, Fill Face) TierOf(GachaCard card) => tiers[Math.Clamp(card.Reward.cardType, 0, tiers.Length - 1)];

    string Standing() =>
        card.Opens ? "_Unlocked!"
        : card.IsLocked ? Term("_{0} of {1} to unlock", Reward.cardCount, Reward.maxCardCount)
        : IsNews ? "_Ready to upgrade!"
        : Reward.maxCardCount > 0 ? Term("_{0} of {1} for level {2}", Reward.cardCount, Reward.maxCardCount, Reward.level + 1)
        : "_Complete";

    void Picture(float size, float y)
    {
        var place = Place.Top(0, -y, size, size);
        if (IsItem) Add(new ItemPicture("CardImage") { Place = place }).Show(card.Itemtype, Reward.inventoryId);
        else if (IsMystery) Add(new Icon("CardImage", MaterialIconKind.HelpCircle) { Color = Palette.Prize, Place = place });
        else Add(new Image("CardImage") { Picture = size > 100 ? Heap(card.RewardValue, card.IsCash) : card.IsCash ? "cash" : "coin", Place = place });
    }

    void Progress(Place place, string text, TextStyle style, float y)
    {
        var before = Reward.maxCardCount <= 0 || card.Opens ? 0 : Math.Clamp((float)(Reward.cardCount - Reward.cardReceived) / Reward.maxCardCount, 0, 1);
        Add(bar = new ProgressBar { Share = before, Place = place });
        this.Line("Standing", text, style, IsNews ? Palette.Prize : Palette.OnPlate, y);
    }

    void Offer(Action watch, Place place) =>
        Add(new SecondaryButton("WatchAdButton", "_Reveal") { Sign = MaterialIconKind.Video, Place = place }).Clicked.Add(this, watch);
}
