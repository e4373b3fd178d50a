using SkiaSharp;

namespace Strivane.Game.Modes.Practice;

/// <summary>The pile of one colour in the tray, with its count: a press takes a puck from it, a short tap lays one.</summary>
public sealed class SBPuckDragHandler : Node
{
    readonly SBPuckPlacement puckPlacement;
    readonly Image puck;
    readonly Label count;
    float time;

    public SBPuckDragHandler(string name, CarromItemTag colour, string picture, SBPuckPlacement puckPlacement) : base(name)
    {
        (Colour, this.puckPlacement, Touchable) = (colour, puckPlacement, true);
        Add(puck = new Image("Puck") { Picture = picture, Place = Place.At(0, 0, 104, 104) });
        var badge = Add(new Box("Badge") { Fill = Palette.Ivory, Radius = 23, Shadow = Palette.Low, Place = Place.At(42, -38, 46, 46) });
        badge.Add(count = new Label($"{name}Count") { Style = Letter.Badge.Centered, Color = Palette.OnIvory });
    }

    public CarromItemTag Colour { get; }

    /// <param name="left">The pucks in the pile.</param>
    /// <param name="invites">The board is empty: the pile pulses.</param>
    public void Show(int left, bool invites) => (count.Text, puck.Active, Pulses) = ($"{left}", left > 0, invites);

    bool Pulses { get; set; }

    protected override void OnFrame(float frameTime) => puck.Scale = Pulses ? 1 + 0.05f * MathF.Sin((time += frameTime) * 4) : 1;

    protected override void Draw(Painter painter) => painter.Ring(new SKPoint(Width / 2, Height / 2), 48, 3, Palette.WellLine);

    protected override void OnPress(Touch touch) => puckPlacement.GrabPuck(this, touch);
}
