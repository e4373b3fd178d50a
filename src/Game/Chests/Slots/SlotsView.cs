/*
 * Builds one ChestElement for each slot index and passes taps on to GachaSystem. Each time the row
 * is shown, two timers start: one drops in the newest locked chest after a game, the other offers
 * the first-chest popup.
 */
namespace Strivane.Game;

/// <summary>The four niches on the main screen.</summary>
public sealed class SlotsView : Node
{
    readonly ChestElement[] elements;

    public SlotsView() : base("Chests")
    {
        var row = Add(new Row("Slots") { Gap = 9, Fits = false, Across = 0 });
        var indices = Enumerable.Range(0, GachaUtils.MAX_CHEST_SLOT);
        elements = [.. indices.Select(index => row.Add(new ChestElement($"Chest{index + 1}", index)))];
        // The system is looked up at each tap; while there is none, the tap does nothing.
        foreach (var element in elements) element.Clicked.Add(this, () => GachaService.Instance.pSystem?.ShowChestPopupPanel(element));
    }

    protected override void OnShow()
    {
        After(0.1f, PlayChestAppearAnimation);
        After(2, ShowUpdateInfo);
    }

    void ShowUpdateInfo()
    {
        if (!Visible || !GachaFTUE.IsDue) return;
        App.Log.Info("Displaying gacha FTUE popup");
        PopupPriority.Offer(101, PriorityPanelState.GachaFTUE);
    }

    void PlayChestAppearAnimation()
    {
        var locked = elements.Where(static element => element.pChest?.State == ChestState.LOCKED);
        // MaxBy gives null when no chest is locked, which the pattern below turns away.
        var newest = locked.MaxBy(static element => element.pChest!.pSlot.assignedAt);
        if (GameManager.Instance.mFromGameOverScreen && newest is { Visible: true })
        {
            newest.Drop();
            Sound_handler.Instance.Play_GachaChestDropMainMenuAnimSound();
        }
        // Cleared even when nothing was dropped, so a later visit doesn't replay the drop.
        GameManager.Instance.mFromGameOverScreen = false;
    }
}
