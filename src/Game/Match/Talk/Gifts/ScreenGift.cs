using Newtonsoft.Json;

namespace Strivane.Game;

/// <summary>The gifts that can be sent at a table. It changes no balance: the server charges, and says what is left.</summary>
public sealed class ScreenGift : TrayScreen
{
    const int Others = 3;

    readonly OnlineScene game;
    readonly Func<int> coins;
    readonly List<GiftCell> cells = [];
    readonly Node title, everybody;
    readonly HudUIHeader purse;
    readonly Shelf giftParent;
    readonly Switch tglSendAll;
    List<GiftDetails> gifts = [];
    bool sendAll;

    /// <param name="coins">Those that the player can spend in this match; all that he has, unless it is said.</param>
    public ScreenGift(OnlineScene game, Func<int>? coins = null) : base(game, Screens.ScreenGift, tailAt: null)
    {
        this.game = game;
        this.coins = coins ?? (static () => Hub.dataManager.GetCoins());
        Content.Add(title = new Node("Title"));
        title.Add(new Label("Text", "_Send a gift") { Style = Letter.Title, Color = Palette.Ivory, Place = Place.Fill(84, 0, 0, 0) });
        Content.Add(purse = new HudUIHeader());
        Content.Add(giftParent = new Shelf());
        Content.Add(everybody = new Well("SendAll", 0.5f) { Radius = 28, Active = false });
        everybody.Add(new Label("Text", "_To all three")
        {
            Style = Letter.Segment,
            Color = Palette.Ivory,
            Place = Place.Fill(24, 0, 136, 0),
        });
        everybody.Add(tglSendAll = new Switch("tglSendAll") { Place = Place.Right(-68, 0, 112, 60) }).Changed.Add(this, OnToggleSendAll);
    }

    /// <summary>See <see cref="GiftButton.Target"/>.</summary>
    internal string Target { get; set; } = "";

    static GameManager Hub => GameManager.Instance;

    public static int PriceOf(GiftDetails gift, bool sendAll) => sendAll ? Others * gift.amt : gift.amt;

    public void SetupUI()
    {
        var stored = App.Settings.GetString(Constant.giftConfig);
        if (ItemsOf(stored) is not { Count: > 0 } items)
        {
            game.ShowToast(stored == "" ? "Failed to fetch gift config" : "Failed to load gift, please try again");
            Leave();
            return;
        }
        var giftCollection = new GiftCollection();
        gifts = items;
        foreach (var gift in gifts)
        {
            var art = giftCollection.Find(gift.id);
            if (art == null) continue;
            cells.Add(giftParent.Put(new GiftCell($"CellGift{gift.id}")));
            cells[^1].Setup(gift, art.sprite);
            cells[^1].OnGiftSend.Add(this, OnGiftSend);
        }
        everybody.Active = game.Join.players.Count > 2;
    }

    public void OnClickClose() => OnBack();

    public void OnToggleSendAll(bool isSelected)
    {
        sendAll = isSelected;
        foreach (var cell in cells) cell.SetupAmountText(sendAll);
    }

    public void OnGiftSend(int id)
    {
        var gift = gifts.Find(gift => gift.id == id)!;
        var left = gift.cType == 0 ? coins() : Hub.dataManager.GetCash();
        if (left < PriceOf(gift, sendAll))
        {
            game.ShowToast(Constant.strNotEnoughCashCoin);
            return;
        }
        // On a line that is down it would be lost without a word, and reported as spent.
        if (!game.NeedsLine()) return;
        SocketGift.EmitGift(id, GiftButton.Target, sendAll);
        Hub.firebaseManager.FireGift(id, sendAll, game.Join.lobbyId, gift.amt, gift.cType);
        OnClickClose();
    }

    protected override void OnWake()
    {
        Picture[] frames = [.. Enumerable.Repeat<Picture>("gift-box", 30), .. Enumerable.Repeat<Picture>("gift-box-open", 20), "gift-box"];
        title.Add(new GiftBoxAnimator(frames) { Place = Place.Left(38, 2, 76, 76) });
    }

    protected override void OnShow()
    {
        tglSendAll.On = false;
        if (cells.Count == 0) SetupUI();
        if (!Visible) return;
        base.OnShow();
        purse.SetCoins(coins());
    }

    protected override bool IsOpenedBy(Button button) => button.Parent is GiftButton gifts && gifts.receiverId == Target;

    protected override void StandBeside(float height)
    {
        title.Active = true;
        title.Place = Place.Box(18, 18, 316, Control);
        purse.X = 4;
        purse.Y = height / 2 - 140;
        giftParent.Place = Place.Fill(10, 182, 10, everybody.Active ? 104 : 8);
        everybody.Place = Place.Box(18, height - 102, 404, 84);
    }

    protected override void StandBelow(float height)
    {
        title.Place = everybody.Place = Place.Box(40, 42, 440, Control);
        title.Active = !everybody.Active;
        purse.X = 192;
        purse.Y = height / 2 - 80;
        giftParent.Place = Place.Fill(32, 130, 32, 0);
    }

    static List<GiftDetails>? ItemsOf(string stored)
    {
        try { return stored == "" ? null : Json.Read<GiftConfig>(stored).d?.items; }
        catch (JsonException) { return null; }
    }

    sealed class Shelf() : Picker("giftParent", narrowestCell: 170, cellHeight: null)
    {
        public GiftCell Put(GiftCell cell) => Cells.Add(cell);
    }
}
