namespace Strivane.Kit;

/// <summary>
/// A festive panel with a wooden stand in lamp light, the ground for a chosen item: 1000 by 376 with the stand on its left, or
/// upright with the stand above what there is to say.
/// </summary>
public sealed class ItemStage : Node
{
    /// <summary>What the words take of an upright stage, from below.</summary>
    public const float Words = 414;

    // As drawn: the item, with its middle above that of the picture, and what it takes with the stand.
    const float Item = 220, Above = 4, Drawn = 312, DrawnWidth = 400, Free = 60;

    readonly Image podium, stand;
    readonly Node light;

    public ItemStage(string name) : base(name)
    {
        Add(new Surface("Ground", Palette.Festive) { Radius = 44, EdgeLight = null });
        Add(podium = new Image("Podium") { Picture = "podium" });
        Add(light = new Node("Stand") { Clips = true, Active = false }).Add(stand = new Image("Picture") { Picture = "stand" });
        Add(new Box("Light") { Radius = 44, EdgeLight = Palette.BrassLight.Fade(0.6f) });
    }

    public bool IsUpright => Height > Width;

    /// <summary>How much larger than on the flat stage the item is.</summary>
    public float Growth => IsUpright ? Math.Min((Height - Words - Free) / Drawn, Width / DrawnWidth) : 1;

    /// <summary>Where the item stands.</summary>
    public Place ItemPlace
    {
        get
        {
            if (!IsUpright) return Place.Box(102, 64, Item, Item);
            var free = (Height - Words + Free - Growth * Drawn) / 2;
            return Place.Top(0, -free - Growth * Item / 2, Growth * Item, Growth * Item);
        }
    }

    protected override void OnArrange()
    {
        podium.Active = !IsUpright;
        light.Active = IsUpright;
        if (IsUpright) stand.Place = ItemPlace with { Y = ItemPlace.Y + Growth * Above, Width = Growth * 660, Height = Growth * 600 };
    }
}
