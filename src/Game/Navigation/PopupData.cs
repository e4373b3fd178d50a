namespace Strivane.Game;

/// <summary>Asks the queue to open a popup, or to close it. The smallest <see cref="Priority"/> opens first.</summary>
public sealed record PopupData(
    PriorityPanelState state, bool entry, PopupAnimationType popupAnimationType = PopupAnimationType.Default, int Priority = 0);
