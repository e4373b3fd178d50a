namespace Strivane.Game.Modes.Legacy;

#pragma warning disable CS8981 // its name has always been in small letters

/// <summary>Picks a carpet. A card that has been in the middle keeps its outline until the choice is restored.</summary>
public sealed class swipe() : FivePicker(nameof(swipe), "CarpetSelectedNo", "CarpetNo",
    ["board", "board-2", "board-3", "board-4", "board-5"])
{
    public static swipe Instance => OnDemand.Get<swipe>();

    public Node _object => Strip;

    protected override void OnChosen(int card, bool isRestored)
    {
        foreach (var (i, other) in _object.Children.Index())
            if (i == card || isRestored) other.Find("Outline")!.Active = i == card;
    }
}
