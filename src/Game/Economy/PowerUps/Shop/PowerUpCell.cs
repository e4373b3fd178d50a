/*
 * Builds the card of one pack, whose currency decides for good whether its button buys or plays a
 * video. Both ways end in Purchase, which hands the pack to PurchasePowerups and says whether a
 * video has paid. A video card also has a label that takes the button's place when no video is
 * left; it is updated on showing and whenever the counts or the profile change.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>One pack, with its price or a video for it. A tap on its picture shows what the power-up does.</summary>
public sealed class PowerUpCell : Button
{
    public const float Wide = 284;

    readonly PowerUpKind kind;
    readonly ObjectOfGetPowerupsJson objectOfGetPowerupsJson;
    /// <summary>
    /// Filled by LoadData, which the constructor calls only after kind and pack are set, for it
    /// reads both.
    /// </summary>
    PushButton button = null!;
    /// <summary>
    /// Null on a pack for coins or cash, which is how the other methods tell a video pack.
    /// </summary>
    Label? usedUp;

    public PowerUpCell(PowerUpType type, ObjectOfGetPowerupsJson pack) : base($"Pack_{type}_{pack.id}")
    {
        kind = PowerUpKind.Of(type);
        objectOfGetPowerupsJson = pack;
        Place = Place.At(0, 0, Wide, 340);
        Add(new CardFace { Shadow = Palette.Low });
        LoadData();
        Clicked.Add(this, OnClickPreview);
    }

    static GameManager Hub => GameManager.Instance;

    PowerUpWindow Window => FindUp<PowerUpWindow>()!;

    public void OnClickPreview() => Hub.onPreviewPowerUp.Raise(kind.Type, kind.Picture);

    public void OnClickBuy()
    {
        if (!Needs.Internet()) return;
        var pack = objectOfGetPowerupsJson;
        var profile = Hub.dataManager.PlayerProfileData;
        // A pack of 50 coins lacks 20 when 30 are held; with 80 held the result is -30, and zero
        // or less goes on to buy.
        var missing = pack.currency switch
        {
            PackCurrency.Coins => pack.amount - profile.coins,
            PackCurrency.Cash => pack.amount - profile.cash,
            _ => 0,
        };
        Window.Rest();
        if (missing <= 0) Purchase(includeTag: false);
        else if (GameUtility.IsInMenu) LeadToStore();
        else Window.ShowNotEnoughCurrency(pack.currency, missing);
    }

    // The queue holds one claim for a pack, so a second video would bring nothing: the first is asked for again.
    public void OnClickWatch()
    {
        if (App.Input.Fingers > 1 || !Needs.Internet()) return;
        // Asked before the daily limit, so a pack already paid for can still be claimed when no
        // video is left.
        if (PurchasePowerups.IsOwed((int)kind.Type, $"{objectOfGetPowerupsJson.id}")) Purchase(includeTag: true);
        else if (PowerUpManager.HasVideoLeft) Window.WatchVideo(() => Purchase(includeTag: true));
        else ShowVideoOffer();
    }

    protected override void OnWake()
    {
        // Only a video pack listens: an answer to a purchase or use, or a fresh profile, can
        // change how many videos are left.
        if (usedUp == null) return;
        PowerUpManager.instance.OnPowerupsValueChanged.Add(this, ShowVideoOffer);
        SessionManager.Instance.onProfileFetched.Add(this, ShowVideoOffer);
    }

    protected override void OnShow() => ShowVideoOffer();

    // The cell keeps its place, so that no pack for coins slides under the pointer.
    void ShowVideoOffer()
    {
        // From here on exactly one of button and label is active.
        if (usedUp == null) return;
        button.Active = PowerUpManager.HasVideoLeft;
        usedUp.Active = !button.Active;
    }

    /// <summary>
    /// With includeTag the claim is queued before anything is sent, so it outlasts a call that
    /// can't go out. No callback is given, so PurchasePowerups itself tells the player the outcome.
    /// </summary>
    void Purchase(bool includeTag) =>
        PowerUpManager.instance.purchasePowerups.PurchasePowerUp((int)kind.Type, $"{objectOfGetPowerupsJson.id}", includeTag);

    void LeadToStore()
    {
        var pack = objectOfGetPowerupsJson;
        var data = Hub.dataManager;
        // Only a cell inside the equipment panel has a tab to set; elsewhere this step is skipped.
        if (FindUp<PanelEquipment>() is { } equipment) equipment.CurrentEquipmentTab = EquipmentTab.POWERUP;
        var isCash = pack.currency == PackCurrency.Cash;
        OutOfCoins.Tell(pack.amount - (isCash ? data.GetCash() : data.GetCoins()), isCash);
    }

    void LoadData()
    {
        var pack = objectOfGetPowerupsJson;
        // The more there are, the wider they fan out.
        for (var pair = pack.reward switch { < 2 => 0, < 10 => 1, _ => 2 }; pair >= 0; pair--)
            foreach (var side in pair == 0 ? [0] : (int[])[-1, 1])
            {
                // A reward of 10 starts at pair 2: two pictures of 96 at 82 to either side, two of
                // 120 at 52, and last one of 164 in the middle.
                var size = pair == 0 ? 164 : 144 - 24 * pair;
                Add(new Image("ImgPowerup") { Picture = kind.Picture, Place = Place.Top(side * (22 + 30 * pair), -104, size, size) });
            }
        var title = Phrase.Of(pack.currency == PackCurrency.Video ? "_GET {0}" : "_BUY {0}", pack.reward);
        Add(new Label("TxtTitle", title) { Style = Letter.Title.Centered, Color = Palette.Ivory, Place = Place.TopWide(-218, 44, 12) });
        button = pack.currency == PackCurrency.Video ? WatchButton() : BuyButton(pack);
        button.TextSize = 32;
        button.Place = Place.Box(20, 252, 244, 72);
        Add(button).Clicked.Add(this, pack.currency == PackCurrency.Video ? OnClickWatch : OnClickBuy);
        if (pack.currency != PackCurrency.Video) return;
        Add(usedUp = new Label("TxtUsedUp", "_No more videos today")
        {
            Style = Letter.Caption.Centered,
            Wrap = true,
            Color = Palette.Muted,
        });
        usedUp.Place = button.Place;
    }

    static PushButton WatchButton() => new QuietButton("btnWatch", "_Watch") { Sign = MaterialIconKind.Video };

    static SecondaryButton BuyButton(ObjectOfGetPowerupsJson pack) => new("btnBuy", Constant.ViewFormatPrize(pack.amount))
    {
        Picture = pack.currency == PackCurrency.Cash ? "cash" : "coin",
        Spends = true,
    };
}
