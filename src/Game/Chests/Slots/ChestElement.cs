/*
 * Keeps one slot on screen in step with the service. SetUiState runs when the element is shown,
 * when the slots change and each second while its chest hatches; it looks the chest up by
 * SlotIndex every time and gives the niche one of four looks. The tuple in shown holds what was
 * drawn last, so a pass that finds the same type, state and time text leaves the niche alone.
 */
namespace Strivane.Game;

/// <summary>One slot with its chest and its clock. It is drawn anew only when what it says changes.</summary>
public sealed class ChestElement : Node
{
    readonly ChestSlot niche;
    (ChestType?, ChestState? State, string)? shown;
    Delayed? tick;

    public ChestElement(string name, int index) : base(name)
    {
        SlotIndex = index;
        Place = Place.At(0, 0, 246, 320);
        Add(niche = new ChestSlot("Niche"));
    }

    public int SlotIndex { get; }
    public Signal Clicked => niche.Clicked;
    public GachaChest? pChest => GachaService.Instance.GetChestInSlot(SlotIndex);

    public void Drop() => niche.Drop();

    protected override void OnWake() => GachaService.Instance.Events.ChestSlotsUpdateEventHandler.Add(this, SetUiState);

    protected override void OnShow() => SetUiState();

    void OnPropertyChanged(GachaChest chest)
    {
        if (chest.CanOpenChest()) App.Log.Info($"Chest haching time {chest.RemainingHatchTime()}");
        App.Log.Info($"Property getting changed {nameof(chest.State)} to {chest.State}");
    }

    void SetUiState()
    {
        var chest = pChest;
        // An update of the slots can come between two ticks, and without this it would start a
        // second clock beside the first.
        Cancel(tick);
        // A hidden element sets no new tick; OnShow starts the clock again.
        if (chest?.State == ChestState.HATCHING && Visible) tick = After(1, SetUiState);
        var time = chest == null ? "" : GachaUtils.GetTimeFormat(chest.ChestHatchingTime, full: false);
        // Before the first drawing shown is null, which equals no tuple, so an empty slot gets
        // drawn too.
        if (shown == (chest?.ChestType, chest?.State, time)) return;
        if (chest != null && shown?.State is { } before && before != chest.State) OnPropertyChanged(chest);
        shown = (chest?.ChestType, chest?.State, time);
        niche.Interactable = chest != null;
        if (chest == null)
        {
            niche.ShowEmpty("_Win a match for it");
            return;
        }
        var picture = UIGachaChestType.PictureOf(chest.ChestType);
        if (chest.State == ChestState.LOCKED) niche.ShowLocked(picture, time);
        else if (chest.State == ChestState.HATCHING) niche.ShowOpening(picture, time);
        else niche.ShowReady(picture, "_Open").Clicked.Add(this, Clicked.Raise);
    }
}
