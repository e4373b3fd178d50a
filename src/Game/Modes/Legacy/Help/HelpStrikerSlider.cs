namespace Strivane.Game.Modes.Legacy;

/// <summary>The help scene's slider without its behaviour; its value is the striker's x.</summary>
public class HelpStrikerSlider : Node
{
    protected readonly PlacementSlider sliderStriker;

    public HelpStrikerSlider(Picture striker) : base("StrikerSlider") => Add(sliderStriker = new("Slider", striker)
    {
        Place = Place.Fill(),
        Least = -BoardMeasures.BaselineReach,
        Most = BoardMeasures.BaselineReach,
    });
}
