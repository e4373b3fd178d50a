using Material.Icons;

namespace Strivane.Game;

/// <summary>One emoji of a picker, with what it costs to send. It changes no balance: the server charges.</summary>
public class EmojiOption : Button
{
    readonly Image imgEmoji, cTypeImage;
    readonly Box btnPrice, lockPanel;
    readonly Label amountTxt;
    EquipmentItemData? emojiData;
    Action<EquipmentItemData>? onClickEmoji;

    public EmojiOption(string name) : base(name)
    {
        Add(new Box("Ground") { Fill = Palette.Night.Fade(0.42f), Radius = 28 });
        Add(imgEmoji = new Image("imgEmoji"));
        Add(btnPrice = new Box("btnPrice") { Fill = Palette.Night.Fade(0.92f), Radius = 18, Place = Place.Bottom(0, 16, 88, 36) });
        btnPrice.Add(cTypeImage = new Image("cTypeImage") { Place = Place.Left(17, 0, 32, 32) });
        btnPrice.Add(amountTxt = new Label("amountTxt")
        {
            Style = Letter.Badge.Centered,
            Color = Palette.Coins,
            Place = Place.Fill(34, 0, 6, 0),
        });
        Add(lockPanel = new Box("lockPanel") { Fill = Palette.Unearned, Radius = 28 });
        lockPanel.Add(new Icon("Lock", MaterialIconKind.Lock) { Color = Palette.Ivory, Place = Place.At(0, 14, 40, 40) });
        lockPanel.Add(new Label("titleText", "_Season")
        {
            Style = Letter.Note.Centered,
            Color = Palette.Ivory,
            Place = Place.BottomWide(22, 32),
        });
    }

    public Picture Picture { set => imgEmoji.Picture = value; }

    public int GetId() => emojiData?.id ?? -1;
    public int GetPrice() => emojiData?.spend.amt ?? 0;

    public void SetData(bool isOwn, EquipmentItemData emoji, Picture sprite, Action<EquipmentItemData> callBack)
    {
        emojiData = emoji;
        imgEmoji.Picture = sprite;
        onClickEmoji = callBack;
        UpdateUI(isOwn);
    }

    public void UpdateUI(bool isOwn)
    {
        Active = isOwn || GameProperties.isSeasonRunning;
        lockPanel.Active = !isOwn;
        btnPrice.Active = isOwn && GetPrice() > 0;
        imgEmoji.Place = btnPrice.Active ? Place.Fill(10, 2, 10, 32) : Place.Fill(8, 8, 8, 8);
        amountTxt.Text = $"{GetPrice():00}";
        cTypeImage.Picture = emojiData?.spend.type == 0 ? "coin" : "cash";
    }

    /// <summary>Whether the player can pay for it.</summary>
    public bool ValidatePremiumEmoji()
    {
        var profile = GameManager.Instance.dataManager.PlayerProfileData;
        return emojiData != null && (emojiData.spend.type == 0 ? profile.coins : profile.cash) >= emojiData.spend.amt;
    }

    public void OnClickReceived()
    {
        if (lockPanel.Active || onClickEmoji == null || !Needs.Internet()) return;
        if (GetPrice() > 0 && !ValidatePremiumEmoji()) GameManager.Instance.toastMsg.ShowToast(Constant.strNotEnoughCashCoin);
        else onClickEmoji(emojiData!);
    }

    protected override void OnClick() => OnClickReceived();
    protected override void OnStateChanged() => imgEmoji.ScaleTo(Down ? 0.86f : 1, Down ? 0.08f : 0.16f, Down ? Ease.Linear : Ease.OutBack);
}
