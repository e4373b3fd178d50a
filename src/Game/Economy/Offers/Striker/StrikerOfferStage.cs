namespace Strivane.Game;

/// <summary>The offered striker on the equipment's stage, as its cards would make it. Once bought, it can be upgraded here.</summary>
sealed class StrikerOfferStage : Node
{
    const float CellWidth = 1000, Fit = OfferSheet.Wide / CellWidth;

    public StrikerOfferStage(int striker, bool isBought) : base("StrikerStage")
    {
        Place = Place.TopWide(0, Fit * CellEquipment.StageHeight);
        var cell = Add(new CellEquipment(isStage: true) { Scale = Fit, Place = Place.At(0, 0, CellWidth, CellEquipment.StageHeight) });
        cell.Init(striker, EquipmentItemType.STRIKER, panel: null).HideBtn(isBought);
        cell.ShowPreview();
    }
}
