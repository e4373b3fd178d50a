/*
 * Builds the face of a card in three sizes. Large, Tile and Thumb are the ways in: each runs the
 * private constructor and then adds a picture and whatever texts, bar or buttons suit the kind of
 * card, so the fields for these stay null on other faces. FillBar animates the amount or the bar
 * of a finished face. When the striker has risen a level, ShowLevel puts a new large face into the
 * same parent and destroys this one.
 */
using Material.Icons;
using SkiaSharp;
using static Strivane.Game.RewardLook;

namespace Strivane.Game;

/// <summary>The face of a card: large as it comes out, a tile in the summary, or a thumb in the row below the chest.</summary>
public sealed class CardElement : Surface
{
    const float FillDelay = 0.2f, FillTime = 0.6f;

    /// <summary>
    /// TierOf uses the number of the CardTier as the index, so the order here must follow that
    /// enum, and a new tier needs an entry of its own.
    /// </summary>
    static readonly (string Name, SKColor Color, Fill Face)[] cardMap =
    [
        ("_COMMON", Palette.OnTeal, Palette.TileTeal), ("_RARE", Palette.Rare, Palette.TileBlue), ("_EPIC", Palette.Epic, Palette.Rivals),
    ];

    /// <summary>
    /// Set together with standing in Progress, so wherever there is a bar there is also a standing.
    /// Money, mysteries and thumbs have neither.
    /// </summary>
    ProgressBar? bar;
    Label? amount, standing;
    /// <summary>
    /// Made only by Tile, and only for an item.
    /// </summary>
    Badge? cardCount;
    Button? watch;
    UpgradeButton? btnUpgrade;

    CardElement(GachaCard card, float width, float height, float radius) : base("Card", card.CardType switch
    {
        CardType.INVENTORY => TierOf(card).Face,
        CardType.WALLET => Palette.PanelChosen,
        _ => Palette.TilePlum,
    })
    {
        MyCard = card;
        // Starts with what this card brought; UpdateCardCount raises it after a merge.
        Pieces = card.CardReceived;
        Radius = radius;
        Place = Place.At(0, 0, width, height);
        if (Striker != null) card.Follow(Striker);
    }

    public GachaCard MyCard { get; }

    /// <summary>The card's own, or more once another has merged into it.</summary>
    public int Pieces { get; private set; }

    /// <summary>The player has clicked for an upgrade, and the server hasn't been asked yet.</summary>
    public bool IsToUpgrade => btnUpgrade is { IsToAsk: true };

    bool IsItem => MyCard.CardType == CardType.INVENTORY;

    /// <summary>The striker as the player has it now. The card shows it as the chest has left it.</summary>
    EquipmentItemData? Striker => IsItem && MyCard.Itemtype == EquipmentItemType.STRIKER
        ? GameManager.Instance.dataManager.equipmentDataRoot.GetEquipmentOnId(EquipmentItemType.STRIKER, MyCard.CellID)
        : null;

    string Title
    {
        get
        {
            // The mystery is tested first, as its title must not depend on its type.
            if (MyCard.CanWatchAd) return "_Mystery card";
            if (IsItem) return MyCard.Item?.title ?? "";
            return MyCard.IsCash ? "_Cash" : "_Coins";
        }
    }

    /// <summary>
    /// An unlocked item is news when its pieces suffice: 10 of 10 is, 9 of 10 isn't. A maximum of 0
    /// means that there is no next level, and must not count as reached.
    /// </summary>
    bool IsNews =>
        MyCard.Opens || (MyCard is { IsLocked: false, CardUpgradeMax: > 0 } && MyCard.CurrentCardUgrade >= MyCard.CardUpgradeMax);
    /// <summary>
    /// A maximum of 0 gives a full bar, which also avoids a division by zero.
    /// </summary>
    float Share => MyCard.CardUpgradeMax <= 0 || MyCard.Opens ? 1 : (float)MyCard.CurrentCardUgrade / MyCard.CardUpgradeMax;

    /// <summary>
    /// The bar's start, found by taking the new pieces off again: with 12 of 20 after 5 new ones it
    /// runs from 7 / 20 = 0.35 to 0.6. A newly unlocked item runs from empty to full, and one
    /// without a next level stays full. Max keeps the start at zero when more pieces came than are
    /// counted now.
    /// </summary>
    float ShareBefore
    {
        get
        {
            if (MyCard.Opens) return 0;
            if (MyCard.CardUpgradeMax <= 0) return 1;
            return Math.Max(0, (float)(MyCard.CurrentCardUgrade - Pieces) / MyCard.CardUpgradeMax);
        }
    }

    public static SKColor ColorOf(GachaCard card) => card.CardType == CardType.INVENTORY ? TierOf(card).Color : Palette.Prize;
    public static Fill Light(SKColor color) => Fill.Glow((0, color), (0.4f, color.Fade(0.55f)), (1, color.Fade(0)));

    /// <summary>What all cards look like from behind; it fills its parent.</summary>
    public static Surface Back(float radius, float starSize)
    {
        var back = new Surface("Back", Palette.TilePlum)
        {
            Radius = radius,
            Border = Palette.Brass.Fade(0.6f),
            BorderWidth = starSize / 30,
        };
        back.Add(new Icon("Star", MaterialIconKind.OctagramOutline)
        {
            Color = Palette.Brass.Fade(0.7f),
            Place = Place.At(0, 0, starSize, starSize),
        });
        return back;
    }

    public static CardElement Large(GachaCard card)
    {
        var face = new CardElement(card, 580, 780, 52) { Border = Palette.Brass, BorderWidth = 10 };

        // The upgrade's button takes the foot of the card, and all else moves up.
        var rise = face.Striker is { CanUpgrade: true } ? 112 : 0;
        // The divisions are whole-numbered. With the button, rise is 112, so middle is 280 - 44 =
        // 236 and the picture's size 300 - 74 = 226.
        var middle = 280 - 2 * rise / 5;
        face.Add(new Box("Light") { Fill = Palette.LampGlow, Place = Place.Top(0, -middle, 540, 520) });
        // Two squares, one turned by 45 degrees, make an eight-pointed star.
        foreach (var angle in (float[])[0, 45])
            face.Add(new Box("Square")
            {
                Border = Palette.Ivory.Fade(0.12f),
                BorderWidth = 3,
                Rotation = angle,
                Place = Place.Top(0, -middle, 330 - rise, 330 - rise),
            });
        var picture = face.Picture(300 - 2 * rise / 3, middle);
        face.Line("CardName", face.Title, Letter.ScreenTitle.At(62), Palette.Ivory, 524 - rise);
        if (card.CanWatchAd) face.Offer(Place.Bottom(0, 116, 420, 112));
        else if (!face.IsItem) face.Money(Letter.Score, 650);
        else
        {
            var tier = face.Add(new Well("Tier") { Radius = 28, Place = Place.Top(0, -74, 200, 56) });
            tier.Line("Text", TierOf(card).Name, Letter.CardTitle, ColorOf(card), 28);
            var pieces = face.Pieces == 1 ? "_1 new card" : Phrase.Of("_{0} new cards", face.Pieces);
            face.Line("CardCount", pieces, Letter.Row, Palette.OnPlate, 600 - rise);
            // Place.Top counts downwards as negative and Line as positive, so rise is added in the
            // one and subtracted in the other. Both move up: the bar from 668 to 556 below the
            // top, its text from 718 to 606.
            face.Progress(Place.Top(0, rise - 668, 420, 28), Letter.Condition, 718 - rise);
            // A rise above zero means that the striker can be upgraded, as found above.
            if (rise > 0) face.OfferUpgrade(picture);
        }
        if (card.CardTier != CardTier.Common) face.Add(new Shine(52));
        return face;
    }

    public static CardElement Tile(GachaCard card)
    {
        var face = new CardElement(card, 310, 340, 36);
        face.Picture(150, 108);
        face.Line("CardName", face.Title, Letter.Title, Palette.Ivory, 220);
        if (card.CanWatchAd) face.Offer(Place.Bottom(0, 52, 260, 68));
        else if (!face.IsItem) face.Money(Letter.ItemTitle, 284);
        else
        {
            face.Add(face.cardCount = new Badge($"x{face.Pieces}", counts: true, 52) { X = -36, Y = -20 });
            face.Progress(Place.Top(0, -264, 240, 20), Letter.Tab, 304);
        }
        return face;
    }

    public static CardElement Thumb(GachaCard card)
    {
        var face = new CardElement(card, 124, 156, 28);
        // A mystery has no amount beneath it, so its picture sits at 78, half the height of 156.
        face.Picture(76, card.CanWatchAd ? 78 : 58);
        if (card.CanWatchAd) return face;
        var count = face.IsItem ? face.Pieces : card.RewardValue;
        face.Line("Amount", $"{count}", Letter.CardTitle, Palette.Ivory, 124);
        return face;
    }

    /// <summary>Money counts up; an item's bar runs from where it stood before, and good news jumps out at its end.</summary>
    public void FillBar()
    {
        amount?.Count(0, MyCard.RewardValue, FillTime, sum => amount.Text = Plus((int)MathF.Round(sum)), Ease.OutCubic);
        // Money and mysteries are done here, as they have no bar.
        if (bar == null) return;
        // Progress has built the bar with its final share, so it must be set back before it can
        // run.
        bar.Share = ShareBefore;
        // The text pops after 0.5 seconds, halfway through the bar's run, and the button after
        // 0.8, when the bar has arrived.
        if (IsNews) standing!.Pop(FillDelay + FillTime / 2);
        btnUpgrade?.Pop(FillDelay + FillTime);
        After(FillDelay, () =>
        {
            bar.FillTo(Share, FillTime);
            Sound_handler.Instance.Play_GachaCardBarIncreaseBarFilledSound();
        });
    }

    /// <summary>
    /// Only for the tile of an item, as other faces have no badge. Pieces is changed along with the
    /// text, so that a later merge adds to the new sum.
    /// </summary>
    public void UpdateCardCount(int count) => cardCount!.Text = $"x{Pieces = count}";

    static (string Name, SKColor Color, Fill Face) TierOf(GachaCard card) => cardMap[(int)card.CardTier];
    static string Plus(int sum) => $"+{Constant.ViewFormatPrize(sum)}";

    string Standing()
    {
        // The order matters. A card that opens its item also counts as news, and a locked one
        // would otherwise fall through to the text about levels. At level 3 with 4 of 10 pieces,
        // the last line speaks of level 4.
        if (MyCard.Opens) return "_Unlocked!";
        if (MyCard.IsLocked) return Phrase.Of("_{0} of {1} to unlock", MyCard.CurrentCardUgrade, MyCard.CardUpgradeMax);
        if (IsNews) return "_Ready to upgrade!";
        if (MyCard.CardUpgradeMax <= 0) return "_Complete";
        return Phrase.Of("_{0} of {1} for level {2}", MyCard.CurrentCardUgrade, MyCard.CardUpgradeMax, MyCard.CardLevel + 1);
    }

    Node Picture(float size, float y)
    {
        var place = Place.Top(0, -y, size, size);
        if (MyCard.CanWatchAd) return Add(new Icon("CardImage", MaterialIconKind.HelpCircle) { Color = Palette.Prize, Place = place });
        // The limit of 100 parts the sizes in use: the large face and the tile show a heap that
        // suits the sum, the thumb of 76 a plain coin or note.
        if (!IsItem) return Add(new Image("CardImage") { Picture = MoneyPicture(isLarge: size > 100), Place = place });
        var picture = Add(new ItemPicture("CardImage") { Place = place });
        picture.Show(MyCard.Itemtype, MyCard.CellID);
        return picture;
    }

    Picture MoneyPicture(bool isLarge)
    {
        if (isLarge) return Heap(MyCard.RewardValue, MyCard.IsCash);
        return MyCard.IsCash ? "cash" : "coin";
    }

    void Money(TextStyle style, float y) =>
        amount = this.Line("CardDescription", Plus(MyCard.RewardValue), style, RewardLook.ColorOf(MyCard.IsCash), y);

    void Progress(Place place, TextStyle style, float y)
    {
        Add(bar = new ProgressBar { Share = Share, Place = place });
        standing = this.Line("Standing", Standing(), style, IsNews ? Palette.Prize : Palette.OnPlate, y);
    }

    void OfferUpgrade(Node picture)
    {
        Add(btnUpgrade = new UpgradeButton(picture, isOnChestCard: true) { Place = Place.Bottom(0, 84, 440, 100) });
        btnUpgrade.Offer(Striker);
        btnUpgrade.Upgraded.Add(this, _ => ShowLevel());
    }

    // The next level takes more pieces than the player may have, so the whole card is made anew.
    void ShowLevel()
    {
        // The button is renewed even if the level hasn't changed, for the striker may have changed
        // otherwise.
        btnUpgrade!.Offer(Striker);
        // This also runs when the inventory changes for some other reason, and then the card must
        // stay as it is.
        if (Striker?.level <= MyCard.CardLevel) return;
        var next = Parent!.Add(Large(MyCard));
        next.FillBar();
        next.ScaleTo(1.08f, 1, 0.4f, Ease.OutBack);
        Destroy();
    }

    void Offer(Place place)
    {
        var button = watch = Add(new SecondaryButton("WatchAdButton", "_Reveal") { Sign = MaterialIconKind.Video, Place = place });
        button.Clicked.Add(this, () =>
        {
            // Switched off before the event is raised, so that a second click can't ask for the
            // video again. OnWake brings it back.
            button.Interactable = false;
            GachaService.Instance.Events.WatchAdsEvent.Raise();
        });
    }

    // Not in its constructor: only what is in the tree when it begins to listen stops listening with its scene.
    protected override void OnWake()
    {
        // The |= can only switch the button on: the mystery's own video does so, and news of
        // another video leaves the button as it was.
        if (watch != null)
            GachaService.Instance.Events.AdComplete.Add(this, video => watch.Interactable |= video == GachaSystem.MysteryVideo);

        // After a lost answer the new level comes with the player's other items.
        if (btnUpgrade != null)
            SocketEquipment.Instance.InventoryChanged.Add(this, () =>
            {
                if (btnUpgrade.Interactable) ShowLevel();
            });
    }
}
