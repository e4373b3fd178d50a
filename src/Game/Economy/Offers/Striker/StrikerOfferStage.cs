using System.Numerics;

namespace Strivane.Game;

/// <summary>The offered striker on the equipment's stage, as its cards would make it. Once bought, it can be upgraded here.</summary>
sealed class StrikerOfferStage : CanvasPart
{
    const float CellWidth = 1000, Shown = OfferSheet.Wide / CellWidth;

    readonly CellEquipment cell;

    public StrikerOfferStage(int striker, bool isBought) : base("StrikerStage")
    {
        Place = Place.TopWide(0, Shown * CellEquipment.StageHeight);
        Add(cell = new CellEquipment(isStage: true) { Scale = Shown, Place = Place.At(0, 0, CellWidth, CellEquipment.StageHeight) });
        cell.Init(striker, EquipmentItemType.STRIKER, panel: null).HideBtn(isBought);
        cell.ShowPreview();
    }

    // On the smaller units of a wide window the smallest word would be hard to read.
    protected override void Fit(Vector2 canvas) => cell.RaritySize = IsWide ? 30 : Letter.Tab.Size;
}
