namespace Strivane.Game;

/// <summary>Raises a striker by one level for coins. Its picture dances until the server is asked.</summary>
public sealed class UpgradeButton : PrimaryButton
{
    const float DanceTime = 0.9f;

    readonly Node picture;
    readonly bool isOnChestCard;
    EquipmentItemData? striker;
    Delayed? asking;
    Tween? dance;
    int wanted;
    int attempts; // only the last one's answer counts
    bool awaitsUpgrade;

    /// <param name="isOnChestCard">Too few coins are only told: the store would end the chest's reveal.</param>
    public UpgradeButton(Node picture, bool isOnChestCard = false) : base("BtnUpgrade", "_Upgrade")
    {
        this.picture = picture;
        this.isOnChestCard = isOnChestCard;
        Clicked.Add(this, OnUpgradeCardClicked);
    }

    /// <summary>The picture dances, and the server will be asked at the end of it.</summary>
    public bool IsToAsk => asking is { Pending: true };

    /// <summary>The server has answered: whether the striker has risen.</summary>
    public Signal<bool> Upgraded { get; } = new();

    static GameManager Hub => GameManager.Instance;
    static Sound_handler Sounds => Sound_handler.Instance;

    /// <summary>Shows the price of the next level; hidden while the cards don't suffice for it.</summary>
    public void Offer(EquipmentItemData? item)
    {
        striker = item is { CanUpgrade: true } ? item : null;
        Active = striker != null;
        Interactable = !awaitsUpgrade;
        if (striker != null) ShowPrice("coin", Constant.ViewFormatPrize(striker.GetCurrentUpgrade()!.upgradeCurrency.amount));
    }

    public void PopUp()
    {
        if (!Visible) return;
        Sounds.Play_ClickSound();
        ScaleTo(0, 1, 0.2f, Ease.OutBack);
    }

    /// <summary>Another striker is shown, or none. What was clicked counts: the server is asked at once.</summary>
    public void Forget()
    {
        if (IsToAsk) Upgrade();
        attempts++;
        dance?.Stop();
        Dance(0);
        awaitsUpgrade = Active = false;
    }

    void OnUpgradeCardClicked()
    {
        var item = striker;
        if (item == null) return;
        App.Log.Info($"Upgrading card {item.title}");
        if (!Needs.Server()) return;
        if (!Hub.CheckForSufficientCoin(item.GetCurrentUpgrade()!.upgradeCurrency.amount, isOnChestCard)) return;
        awaitsUpgrade = true;
        Interactable = false;
        Sounds.Play_GachaCardUpgradeDanceAnimSound();
        dance = Count(0, 1, DanceTime, Dance, Ease.InOutCubic);
        wanted = item.id;
        asking = After(DanceTime, Upgrade);
    }

    void Dance(float at)
    {
        picture.Rotation = -720 * at % 360;
        picture.Scale = 1 + 0.16f * MathF.Sin(MathF.PI * at);
    }

    void Upgrade()
    {
        var attempt = ++attempts;
        Cancel(asking);
        Sounds.Play_GachaCoinDeductSound();
        SocketEquipment.Instance.UpgradeStrikerCard(wanted, EquipmentItemType.STRIKER, isDone =>
        {
            if (!Alive || attempt != attempts) return;
            awaitsUpgrade = false;
            if (isDone)
            {
                Sounds.Play_GachaCardUpgradeCompleteAnimSound();
                picture.ScaleTo(1.2f, 1, 0.4f, Ease.OutBack);
            }
            Upgraded.Raise(isDone);
        });
    }
}
