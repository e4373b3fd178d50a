/*
 * Fills in the parts of a cell that a striker has and other kinds lack. UpdateCellData enters at
 * SetStrikerData, which takes the preview path or the ordinary one by isPreview. Both end at
 * ShowUpgradeButton, the first after a delay and if showBtn is set, the second at once or when the
 * card bar has filled.
 */
namespace Strivane.Game;

// A striker's level, its values and its upgrade.
public sealed partial class CellEquipment
{
    const float PreviewTime = 0.5f;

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
        // A locked striker counts towards its own cardRequired, an owned one towards the next
        // upgrade, and 0 stands in when there is none.
        var filling = ShowCards(item, item.IsLocked ? item.cardRequired : next?.cardRequired ?? 0, isAnimate);
        if (item.IsLocked || next == null) return;
        attributes?.Active = true;
        attributes?.Show(item.PreviousUpgrade(), item.CanUpgrade ? next : null);
        trajectory.Show(item);
        nextLevel.Active = !item.CanUpgrade;
        nextLevel.Text = item.IsMaxedOut() ? "_At its highest level"
            : Phrase.Of("_Cards missing for level {1}: {0}", next.cardRequired - item.cardCount, item.level + 1);
        // No tween means nothing to wait for; otherwise the button follows the bar.
        if (filling == null) ShowUpgradeButton();
        else filling.Then(SetupUpgradeButtonAfterAnim);
    }

    /// <summary>What the player's cards, with those of the offer, would make of the striker.</summary>
    void SetStrikerAdditionalDataForPreview(EquipmentItemData item)
    {
        // Once showBtn is set the bought cards are taken to be in item.cardCount, so adding the
        // offer would count them twice.
        var offered = showBtn ? 0 : Data.appJSONData.strikerIAPOffer.cardCount;
        attributes?.Active = true;
        attributes?.Show(item.level < 1 ? item.GetCurrentUpgrade() : item.PreviousUpgrade(), item.ReachedWith(item.cardCount + offered));
        // Cancelled first, so that a second refresh restarts the wait.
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
        btnUpgrade.Offer(itemData);
        // Read after Offer, which decides whether the button is there.
        upgradeMark.Active = btnUpgrade.Active;
    }

    void SetupUpgradeButtonAfterAnim()
    {
        ShowUpgradeButton();
        btnUpgrade.PopUp();
    }

    void OnStrikerUpgraded(bool isDone)
    {
        // Redrawn first, so that the number that bounces is the new level.
        UpdateCell(isDone);
        if (isDone) levelNumber.ScaleTo(2, 1, 0.5f, Ease.OutBack);
    }
}
