using SkiaSharp;

namespace Strivane.Game.Modes.Practice;

/// <summary>The pile of one colour in the tray, with its count: a press takes a puck from it, a short tap lays one.</summary>
public sealed class SBPuckDragHandler : Node
{
    readonly SBPuckPlacement puckPlacement;
    readonly Image puck;
    readonly Label count;
    readonly Heartbeat pulse;

    public SBPuckDragHandler(string name, CarromItemTag colour, string picture, SBPuckPlacement puckPlacement) : base(name)
    {
        Colour = colour;
        this.puckPlacement = puckPlacement;
        Touchable = true;
        Add(puck = new Image("Puck") { Picture = picture, Place = Place.At(0, 0, 104, 104) });
        puck.Add(pulse = new Heartbeat(0.05f));
        var badge = Add(new Box("Badge") { Fill = Palette.Ivory, Radius = 23, Shadow = Palette.Low, Place = Place.At(42, -38, 46, 46) });
        badge.Add(count = new Label($"{name}Count") { Style = Letter.Badge.Centered, Color = Palette.OnIvory });
    }

    public CarromItemTag Colour { get; }

    /// <param name="left">The pucks in the pile.</param>
    /// <param name="invites">The board is empty: the pile pulses.</param>
    public void Show(int left, bool invites)
    {
        count.Text = $"{left}";
        puck.Active = left > 0;
        pulse.Active = invites;
    }

    protected override void Draw(Painter painter)
    {
        const int dashes = 14;
        var ring = SKRect.Create(Width / 2 - 46, Height / 2 - 46, 92, 92);
        var color = Colour == CarromItemTag.Q ? Palette.RubyLine : Palette.Muted;
        for (var dash = 0; dash < dashes; dash++) painter.Arc(ring, 4, dash * 360f / dashes, 180f / dashes, color.Fade(0.6f));
    }

    protected override Cursor Cursor => Cursor.Hand;
    protected override Contour Contour => new(SKRect.Create(Width / 2 - 52, Height / 2 - 52, 104, 104), 52);

    protected override void OnPress(Touch touch) => puckPlacement.GrabPuck(this, touch);
    protected override bool OnStep(Key key, bool shift) => puckPlacement.OnKey(this, key, shift);
}
