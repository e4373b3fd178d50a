/*
 * Creates the parts of an equipment cell and lays them out in one of two forms, fixed at
 * construction by isStage. PlaceOnCard or PlaceOnStage sets styles and the places that don't
 * change; ShowMood then calls FitCard or FitStage for those that depend on what is shown. A stage
 * is fitted again on each resize, and PutWords arranges its texts and buttons. The fitting reads
 * the Active state of some parts, so that has to be settled before ShowMood is called.
 */
using Material.Icons;

namespace Strivane.Game;

// The parts of a cell, and where they stand on a card and on the stage.
public sealed partial class CellEquipment
{
    public const float StageHeight = 376;
    const float Right = 430, RightWidth = 530, Edge = 34;

    readonly bool isStage;
    /// <summary>
    /// Just one of face and ground is set: face on a card, ground on a stage.
    /// </summary>
    readonly CardFace? face;
    readonly ItemStage? ground;
    readonly ItemPicture picture = new("Picture");
    readonly Label textName = new("TextName") { Color = Palette.Ivory };
    readonly RarityLabel textCardName = new();
    readonly CardProgress levelProgress = new();
    readonly Label unlockTextInfo = new("UnlockTextInfo") { Color = Palette.Muted };
    readonly Button lockButton = new("Lock"), btnMagnify = new("BtnMagnify");
    readonly QuietButton btnEquip = new("BtnEquip", "_Use");
    readonly PriceButtons price = new(32);
    readonly Badge inNew = Badge.News(-44, -8, "_New", "InNew");
    readonly Node inUse, labelOwned = Ticked("LabelOwned", "_Owned");

    readonly Badge levelNumber = new("1", counts: true, height: 52) { Name = "LevelNumber" };
    /// <summary>
    /// Null on a card, so only the stage's layout may use it.
    /// </summary>
    readonly StrikerAttributes? attributes;
    readonly UpgradeButton btnUpgrade;
    readonly Disc upgradeMark = new("UpgradeMark", MaterialIconKind.ArrowUpBold, 52, 36, Palette.Primary.Face)
    {
        Color = Palette.OnMarigold,
    };
    readonly Label nextLevel = new("NextLevel") { Style = Letter.Caption.Wrapped, Color = Palette.OnFestive };
    readonly TrajectorySwitch trajectory = new();

    // What the words stand lower by: a preview has no row of cards.
    float lower;

    /// <summary>What each refresh hides, before it shows what fits.</summary>
    readonly Node[] changing;

    /// <param name="isStage">1000 wide, with a striker's values and its upgrade; else a card of a grid.</param>
    public CellEquipment(bool isStage = false) : base(isStage ? "Stage" : "Card")
    {
        this.isStage = isStage;
        Silent = isStage;
        if (isStage) Add(ground = new ItemStage("Ground"));
        else Add(face = new CardFace());
        inUse = isStage ? new Chip("InUse", "_In use", MaterialIconKind.Check) : Ticked("InUse", "_In use");
        btnUpgrade = new(picture) { TextSize = 34 };
        attributes = isStage ? new(Palette.OnFestive) : null;
        // A card adds only the upgrade mark. The stage's button, next-level text and trajectory
        // switch exist on a card as well, but are not among its children.
        Node[] strikers = attributes == null ? [upgradeMark] : [attributes, nextLevel, btnUpgrade, trajectory];
        changing =
        [
            levelProgress, levelNumber, unlockTextInfo, lockButton, btnMagnify, btnEquip, price, inUse, labelOwned, inNew, .. strikers,
        ];
        // Added after the face or ground, with the picture first, so that the texts, buttons and
        // marks come later in the child order than what they lie on.
        foreach (var part in (Node[])[picture, textName, textCardName, .. changing]) Add(part);
        lockButton.Add(new Disc("Disc", MaterialIconKind.Lock, 76, 42, Palette.Night.Fade(0.88f)));
        btnMagnify.Add(new Icon("Icon", MaterialIconKind.Magnify) { Color = Palette.Hint, Place = Place.At(0, 0, 38, 38) });
        if (isStage) PlaceOnStage();
        else PlaceOnCard();

        btnEquip.Clicked.Add(this, OnClickEquip);
        price.Clicked.Add(this, OnClickBuy);
        btnMagnify.Clicked.Add(this, OnClickMagnify);
        lockButton.Clicked.Add(this, OnClickLock);
        btnUpgrade.Upgraded.Add(this, OnStrikerUpgraded);
    }

    public float RaritySize { set => textCardName.Size = value; }

    /// <summary>How high a card of this kind is: some have a row for their cards.</summary>
    public static float HeightOf(EquipmentItemType kind) => kind is EquipmentItemType.AVATAR or EquipmentItemType.TRAIL ? 372 : 396;

    void PlaceOnCard()
    {
        textName.Style = Letter.CardTitle.Centered;
        unlockTextInfo.Style = Letter.Reason.Centered.Wrapped.At(26) with { Marks = true };
        // These four share one strip at the foot, so two of them shown together would overlap.
        foreach (var foot in (Node[])[btnEquip, price, inUse, labelOwned]) foot.Place = Place.BottomWide(50, 64, 24);
        unlockTextInfo.Place = Place.BottomWide(50, 72, 12);
        levelProgress.Place = Place.BottomWide(111, 40, 24);
        btnMagnify.Place = Place.TopRight(-38, -38, 60, 60);
        upgradeMark.Place = Place.TopLeft(42, -42, 52, 52);
        levelNumber.Place = Place.Top(62, -156, 52, 52);
    }

    void PlaceOnStage()
    {
        textName.Style = Letter.ItemTitle;
        unlockTextInfo.Style = Letter.Subtitle.Wrapped with { Marks = true };
        textName.SnugTo = 360;
        textCardName.Align = Align.Left;
        textCardName.Place = Place.Box(34, 20, 200, 40);
    }

    /// <summary>
    /// Sets lower before the fitting, because PutWords reads it.
    /// </summary>
    void ShowMood(bool isLocked, bool isInUse)
    {
        picture.Alpha = isLocked ? 0.38f : 1;
        textName.Color = isLocked && !isStage ? Palette.Muted : Palette.Ivory;
        face?.Mood = MoodOf(isLocked, isInUse);
        lower = isPreview ? 60 : 0;
        if (isStage) FitStage();
        else FitCard();
    }

    static CardMood MoodOf(bool isLocked, bool isInUse)
    {
        // Being in use outranks being locked.
        if (isInUse) return CardMood.Chosen;
        return isLocked ? CardMood.Locked : CardMood.Plain;
    }

    // Without a row of cards the picture takes its room.
    void FitCard()
    {
        // A card 396 high with a row of cards leaves 396 - 132 - 110 = 154 for the picture; an
        // avatar, 372 high and without the row, leaves 372 - 90 - 110 = 172. The lock is placed by
        // the same size and so stays on the middle of the picture.
        var below = levelProgress.Active ? 132 : 90;
        var size = HeightOf(equipmentItemType) - below - 110;
        picture.Place = Place.Top(0, -24 - size / 2, size, size);
        lockButton.Place = Place.Top(0, -24 - size / 2, 76, 76);
        textName.Place = Place.BottomWide(below + 55, 44, 12);
        textCardName.Place = Place.BottomWide(below + 18, 34, 12);
    }

    // Not at each change of its parts: some of them take a size of their own.
    protected override void OnResize()
    {
        // A card needs no new fit here, as FitCard reckons with HeightOf and not with its actual
        // height.
        if (isStage) FitStage();
    }

    void FitStage()
    {
        var item = ground!.ItemPlace;
        picture.Place = item;
        lockButton.Place = item with { Width = 76, Height = 76 };
        // The badge's distance from the picture's place grows with the ground: at a Growth of 1.5
        // it is 132 across and 117 along the height.
        levelNumber.Place = item with { X = item.X + 88 * ground.Growth, Y = item.Y - 78 * ground.Growth, Width = 52, Height = 52 };
        // An upright stage puts the words below the item over the full width less both edges, 932
        // of 1000; otherwise they stand in a column from 430 to 960.
        if (ground.IsUpright)
        {
            PutWords(Edge, Height - ItemStage.Words, Width - 2 * Edge, apart: 14);
            trajectory.Place = Place.TopRight(-190, -40, 330, 60);
        }
        else
        {
            PutWords(Right, 18, RightWidth, apart: 0);
            trajectory.Place = Place.Box(24, 304, 330, 60);
        }
    }

    // What there is to say and to press, from top to bottom, with the groups so much further apart.
    void PutWords(float left, float top, float width, float apart)
    {
        const float height = 84;
        // The cap equals the SnugTo of the name on the stage. The chip follows the name at a gap
        // of 24: a name 200 wide at left 430 puts it at 654.
        var nameWidth = Math.Min(360, textName.NaturalWidth);
        textName.Place = Place.Box(left, top + lower, nameWidth, 64).Around(0, 0.5f);
        inUse.Place = Place.Box(left + nameWidth + 24, top + 10, inUse.Width, 46);
        attributes!.Place = Place.Box(left, top + 68 + lower + apart, width, StrikerAttributes.Tall);
        unlockTextInfo.Place = Place.Box(left, top + 78 + apart, width, 100);
        levelProgress.Place = Place.Box(left, top + 196 + 2 * apart, width - 12, 40);
        // With the equip button shown, it takes 150 and the upgrade starts 20 after it, leaving
        // 360 of 530. Without it, both places span the full width.
        var beside = btnEquip.Active ? 170 : 0;
        // In the column form, top 18 and apart 0 give a foot at 270, which ends at 354 and so fits
        // into StageHeight.
        var foot = top + 252 + 3 * apart;
        btnEquip.Place = price.Place = labelOwned.Place = Place.Box(left, foot, btnEquip.Active ? beside - 20 : width, height);
        // The upgrade button and the next-level text share this place, so only one of them can be
        // shown at a time without overlapping.
        btnUpgrade.Place = nextLevel.Place = Place.Box(left + beside, foot, width - beside, height);
    }

    protected override void OnStateChanged()
    {
        // A card shrinks quickly while pressed and springs back more slowly, a little past its
        // size; a stage keeps its scale.
        if (!isStage) ScaleTo(Down ? 0.97f : 1, Down ? 0.08f : 0.16f, Down ? Ease.Linear : Ease.OutBack);
    }

    /// <summary>
    /// Has to be static, because the initializer of labelOwned calls it.
    /// </summary>
    static Node Ticked(string name, string text)
    {
        var state = new Node(name);
        var row = state.Add(new Row("Row") { Gap = 9, Place = Place.At(0, 0, 0, 44) });
        row.Add(new Icon("Tick", MaterialIconKind.Check) { Color = Palette.InUseText, Place = Place.At(0, 0, 36, 36) });
        row.Add(new Label("Text", text)
        {
            Style = Letter.TabChosen,
            Color = Palette.InUseText,
            SnugTo = 220,
            Place = Place.At(0, 0, 0, 44),
        });
        return state;
    }
}
