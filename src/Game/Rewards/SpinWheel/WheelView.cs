using SkiaSharp;

namespace Strivane.Game;

/// <summary>The wheel itself, 1000 across: slices, rim and lamps that turn, and the pointer that every pin flicks.</summary>
public sealed class WheelView : Node
{
    public const float wheelRotationTime = 4;
    const int numberOfRotations = 12, Lamps = 18;
    const float Radius = 424, lightsDelay = 0.15f, Swing = 25;

    /// <summary>Seconds between two pins from which on each is heard by itself.</summary>
    const float SingleTicks = 0.07f;

    readonly Node centre, slices, labels, veil, hook;
    readonly Node[] lights;
    List<SpinWheelItems> values = [];

    public WheelView() : base("Wheel")
    {
        Add(new Box("Shade") { Fill = Palette.SoftShade, Place = Place.At(8, -28, 1080, 1080) });
        Add(centre = new Node("RotationCenter"));
        centre.Add(slices = new Slices(this));
        centre.Add(labels = new Node("TextRoot"));
        centre.Add(new Image("Rim") { Picture = "wheel-rim", Radius = 500, Hole = 376 });
        lights = [centre.Add(new Node("Lights1")), centre.Add(new Node("Lights2"))];
        for (var i = 0; i < Lamps; i++)
        {
            var place = Around(i * 360f / Lamps, 458, 90, 90);
            lights[i % 2].Add(new Image("Lamp") { Picture = "wheel-lamp", Place = place });
        }
        Add(new Image("Light") { Picture = "wheel-light" });
        Add(new Image("Hub") { Picture = "wheel-hub", Place = Place.At(0, 0, 290, 290) });
        Add(veil = new Box("Veil") { Fill = Palette.Veil.Fade(0.5f), Radius = 490, Active = false, Place = Place.Box(10, 10, 980, 980) });
        Add(hook = new Image("Hook") { Picture = "wheel-pointer", Place = Place.Box(430, -80, 140, 184).Around(0.5f, 1 - 62 / 184f) });
    }

    /// <summary>The slice that the pointer is on.</summary>
    public int AtPointer => ((int)MathF.Round(-centre.Rotation / Step) % wheelSections + wheelSections) % wheelSections;

    /// <summary>Degrees by which it is turned, anticlockwise.</summary>
    public float Angle { get => centre.Rotation; set => centre.Rotation = value; }

    int wheelSections => Math.Max(1, values.Count);
    float Step => 360f / wheelSections;

    /// <summary>Builds the slices of a table, the first at the top.</summary>
    public void LoadWheelitems(List<SpinWheelItems> table)
    {
        centre.Rotation = 0;
        if (values == table) return;
        values = table;
        slices.Redraw();
        labels.DestroyChildren();
        foreach (var (i, slice) in values.Index())
        {
            var label = labels.Add(new Node($"Slice{i}") { Place = Around(i * Step, 330, 120, 150), Rotation = i * Step });
            var amount = label.Line("Text", Constant.ViewFormatPrize(slice.val), Letter.BannerTitle.At(42), Palette.Ivory, 28);
            amount.Place = Place.Top(0, -28, 120, 54);
            label.Add(new Image("Icon") { Picture = slice.type == 0 ? "coin" : "cash", Place = Place.Top(0, -102, 72, 72) });
        }
    }

    /// <summary>The angle at which a slice rests under the pointer, counted from a quarter turn.</summary>
    public float GetStopAtOffset(int stopIndex) => stopIndex * (360 / wheelSections) - 90;

    /// <summary>Lights every other lamp; or none, and all but the pointer is veiled.</summary>
    public void ShowLights(bool on)
    {
        veil.Active = !on;
        lights[0].Active = on;
        lights[1].Active = false;
    }

    /// <summary>The lit lamps go out, and the others are lit.</summary>
    public void SwapLights() => LightEveryOther(isFirst: !lights[0].Active);

    /// <summary>Runs out on a slice: a whirr at first, then pin by pin.</summary>
    public IEnumerable<Wait> RotateWheel(int stopIndex)
    {
        var sounds = Sound_handler.Instance;
        var from = centre.Rotation;
        var to = -90 - GetStopAtOffset(stopIndex) - numberOfRotations * 360;
        sounds.Play_SpinStartSound();
        sounds.Play_SpinSound();
        try
        {
            var time = 0f;
            var lastPin = 0f;
            while (time < wheelRotationTime)
            {
                yield return Wait.Frame;
                var before = AtPointer;
                time += App.FrameTime;
                centre.Rotation = float.Lerp(from, to, SpeedCurve(Math.Min(1, time / wheelRotationTime)));
                LightEveryOther(isFirst: (int)(time / lightsDelay) % 2 == 0);
                if (AtPointer == before) continue;
                MoveHook(isSlow: time > wheelRotationTime / 2 && time - lastPin > SingleTicks);
                lastPin = time;
            }
        }
        finally { sounds.Stop_SpinSound(); }
        sounds.Play_SpinStopSound();
        lights[0].Active = lights[1].Active = true;
        labels.Children.ElementAtOrDefault(stopIndex)?.ScaleTo(1.5f, 1, 0.8f, Ease.OutBack);
    }

    // It gathers speed for a moment, and spends the last third of its time on the last few slices.
    public static float SpeedCurve(float t) => 1 - MathF.Pow(1 - t, 4.2f) * (1 + 3 * t * MathF.Pow(1 - t, 4));

    static Place Around(float degrees, float radius, float width, float height)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return Place.At(-sin * radius, cos * radius, width, height);
    }

    void LightEveryOther(bool isFirst)
    {
        lights[0].Active = isFirst;
        lights[1].Active = !isFirst;
    }

    void MoveHook(bool isSlow)
    {
        hook.Rotation = Swing;
        hook.TurnTo(0, 0.2f, Ease.OutBack);
        if (!isSlow) return;
        Sound_handler.Instance.Stop_SpinSound();
        Sound_handler.Instance.Play_PinSound();
    }

    sealed class Slices(WheelView wheel) : Node("ImageRoot")
    {
        protected override void Draw(Painter painter)
        {
            var middle = new SKPoint(Width / 2, Height / 2);
            for (var i = 0; i < wheel.values.Count; i++)
            {
                using var builder = new SKPathBuilder();
                builder.AddPoly([middle, .. Enumerable.Range(0, 7).Select(part => Edge(i - 0.5f + part / 6f))], close: true);
                using var path = builder.Detach();
                painter.Shape(path, Palette.Slices[i % Palette.Slices.Count]);
            }
            for (var i = 0; i < wheel.values.Count; i++) painter.Line(middle, Edge(i - 0.5f), 3, Palette.Brass);

            SKPoint Edge(float slice)
            {
                var place = Around(slice * wheel.Step, Radius, 0, 0);
                return new(middle.X + place.X, middle.Y - place.Y);
            }
        }
    }
}
