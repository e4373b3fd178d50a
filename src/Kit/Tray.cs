using System.Numerics;

namespace Strivane.Kit;

/// <summary>A sheet that comes up from the lower edge. A tap outside, a drag down or the back key closes it.</summary>
public sealed class Tray : Node, ITakesBack
{
    const float Time = 0.25f, DragCloses = 120;

    readonly Sheet sheet;
    readonly Button outside;
    bool closing;

    /// <param name="name">The node's name.</param>
    /// <param name="height">How high it stands.</param>
    /// <param name="veil">Off over a match: the game goes on above it.</param>
    public Tray(string name, float height, bool veil = true) : base(name)
    {
        Layer = 1;
        Add(outside = veil ? new Dim(0.5f) : new Button("Outside") { Silent = true });
        Add(sheet = new Sheet(this) { Place = Place.BottomWide(height / 2, height) });
        Content = sheet.Add(new Node("Content") { Place = Place.Column() });
        outside.Clicked.Add(this, Close);
    }

    /// <summary>The 1080 units in the middle, below the handle.</summary>
    public Node Content { get; }

    public Signal Closed { get; } = new();

    public void Close()
    {
        if (closing) return;
        closing = true;
        Closed.Raise();
        outside.FadeTo(0, Time);
        sheet.MoveTo(0, -sheet.Height / 2 - 40, Time, Ease.InQuad).Then(Destroy);
    }

    protected override void OnShow()
    {
        sheet.Y = -sheet.Height / 2 - 40;
        sheet.MoveTo(0, sheet.Height / 2, Time);
        outside.Alpha = 0;
        outside.FadeTo(1, Time);
    }

    void ITakesBack.OnClickBack() => Close();

    /// <summary>The sheet itself, which can be pulled down.</summary>
    sealed class Sheet : Node
    {
        readonly Tray tray;

        public Sheet(Tray tray) : base("Sheet")
        {
            this.tray = tray;
            Touchable = true;
            Add(new Box("Ground") { Fill = Palette.Popup, Radius = 56, Shadow = Palette.High, EdgeLight = Palette.BrightLight, Place = Place.Fill(-4, 0, -4, -60) });
            Add(new Box("Handle") { Fill = Palette.GhostLine.Fade(0.7f), Radius = 4, Place = Place.Top(0, -22, 88, 8) });
        }

        protected override void OnDrag(Touch touch) => Y = Height / 2 + Math.Min(0, Pulled(touch).Y);

        protected override void OnRelease(Touch touch)
        {
            if (Pulled(touch).Y < -DragCloses) tray.Close();
            else MoveTo(0, Height / 2, Time);
        }

        protected override void OnCancel(Touch touch) => MoveTo(0, Height / 2, Time);

        static Vector2 Pulled(Touch touch) => touch.Position - touch.Start;
    }
}
