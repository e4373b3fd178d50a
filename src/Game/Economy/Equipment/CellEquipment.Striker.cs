namespace Strivane.Game;

// A striker's level, its values and its upgrade.
public sealed partial class CellEquipment
{
    const float DanceTime = 0.9f, PreviewTime = 0.5f;

    Routine? upgrading;
    Tween? dance;
    bool awaitsUpgrade;

    static Sound_handler Sounds => Sound_handler.Instance;

    void SetStrikerData(EquipmentItemData item, bool isAnimate)
    {
        levelNumber.Active = item is { IsLocked: false, level: > 0 };
        levelNumber.Text = $"{item.level}";
        if (isPreview) SetStrikerAdditionalDataForPreview(item);
        else SetStrikerAdditionalData(item, isAnimate);
    }

    void SetStrikerAdditionalData(EquipmentItemData item, bool isAnimate)
    {
        var next = item.GetCurrentUpgrade();
        var filling = ShowCards(item, item.IsLocked ? item.cardRequired : next?.cardRequired ?? 0, isAnimate);
        if (item.IsLocked || next == null) return;
        attributes?.Active = true;
        attributes?.Show(item.PreviousUpgrade(), item.CanUpgrade ? next : null);
        trajectory.Show(item);
        nextLevel.Active = !item.CanUpgrade;
        nextLevel.Text = item.IsMaxedOut() ? "_At its highest level"
            : Phrase.Of("_Cards missing for level {1}: {0}", next.cardRequired - item.cardCount, item.level + 1);
        if (filling == null) ShowUpgradeButton();
        else filling.Then(SetupUpgradeButtonAfterAnim);
    }

    /// <summary>What the player's cards, with those of the offer, would make of the striker.</summary>
    void SetStrikerAdditionalDataForPreview(EquipmentItemData item)
    {
        var offered = showBtn ? 0 : Data.appJSONData.strikerIAPOffer.cardCount;
        attributes?.Active = true;
        attributes?.Show(item.level < 1 ? item.GetCurrentUpgrade() : item.PreviousUpgrade(), item.ReachedWith(item.cardCount + offered));
        Cancel(CheckForUpgradeAfter);
        After(PreviewTime, CheckForUpgradeAfter);
    }

    void CheckForUpgradeAfter()
    {
        if (!showBtn) return;
        isPreview = showBtn = false;
        ShowUpgradeButton();
    }

    void ShowUpgradeButton()
    {
        if (itemData is not { CanUpgrade: true } item) return;
        btnUpgrade.ShowPrice("coin", Constant.ViewFormatPrize(item.GetCurrentUpgrade()!.upgradeCurrency.amount));
        btnUpgrade.Active = true;
        upgradeMark.Active = true;
        btnUpgrade.Interactable = !awaitsUpgrade;
    }

    void SetupUpgradeButtonAfterAnim()
    {
        ShowUpgradeButton();
        if (!btnUpgrade.Visible) return;
        Sounds.Play_ClickSound();
        btnUpgrade.ScaleTo(0, 1, 0.2f, Ease.OutBack);
    }

    void OnUpgradeCardClicked()
    {
        if (itemData is not { CanUpgrade: true } item) return;
        App.Log.Info($"Upgrading card {item.title}");
        if (!Needs.Server()) return;
        if (!Hub.CheckForSufficientCoin(item.GetCurrentUpgrade()!.upgradeCurrency.amount, isOkButton: false)) return;
        awaitsUpgrade = true;
        btnUpgrade.Interactable = false;
        Sounds.Play_GachaCardUpgradeDanceAnimSound();
        dance = Count(0, 1, DanceTime, Dance, Ease.InOutCubic);
        upgrading = Run(Upgrade(item.id));
    }

    void Dance(float at)
    {
        picture.Rotation = -720 * at % 360;
        picture.Scale = 1 + 0.16f * MathF.Sin(MathF.PI * at);
    }

    IEnumerable<Wait> Upgrade(int id)
    {
        yield return Wait.Seconds(DanceTime);
        Sounds.Play_GachaCoinDeductSound();
        SocketEquipment.Instance.UpgradeStrikerCard(id, equipmentItemType, isDone =>
        {
            if (Visible && cellID == id) OnStrikerUpgraded(isDone);
        });
    }

    void OnStrikerUpgraded(bool isDone)
    {
        awaitsUpgrade = false;
        UpdateCell(isDone);
        if (!isDone) return;
        Sounds.Play_GachaCardUpgradeCompleteAnimSound();
        levelNumber.ScaleTo(2, 1, 0.5f, Ease.OutBack);
        picture.ScaleTo(1.2f, 1, 0.4f, Ease.OutBack);
    }

    void EndUpgrade()
    {
        Stop(upgrading);
        dance?.Stop();
        Dance(0);
        awaitsUpgrade = btnUpgrade.Active = false;
    }
}
