using Material.Icons;

namespace Strivane.Game.Modes.Legacy;

/// <summary>A strip of cards that a swipe or an arrow moves by one.</summary>
public abstract class StripPicker : Node
{
    protected const float MoveTime = 0.5f, Small = 0.75f;
    const float ShortestSwipe = 25, CardSide = 360;

    /// <summary>Where the pointer went down and came up.</summary>
    public float start, end;

    protected StripPicker(string name, float step, IEnumerable<string> pictures) : base(name)
    {
        Place = Place.At(0, 0, App.ColumnWidth, 460);
        Touchable = true;
        Clips = true;
        Add(Strip = new Node("Strip"));
        foreach (var (i, picture) in pictures.Index())
        {
            var card = Strip.Add(new Surface($"Card{i}") { Scale = Small, Place = Place.At(i * step, 0, CardSide, CardSide) });
            card.Add(new Image("Picture") { Picture = picture, Place = Place.Fill(40, 40, 40, 40) });
            card.Add(new Box("Outline") { Border = Palette.TealLine, BorderWidth = 6, Radius = card.Radius, Active = false });
        }
        var btnLeft = Add(new IconButton("BtnLeft", MaterialIconKind.ChevronLeft) { Place = Place.Left(72, 0, 96, 96) });
        var btnRight = Add(new IconButton("BtnRight", MaterialIconKind.ChevronRight) { Place = Place.Right(-72, 0, 96, 96) });
        btnLeft.Clicked.Add(this, OnClickLeft);
        btnRight.Clicked.Add(this, OnClickRight);
    }

    protected Node Strip { get; }

    protected virtual bool TakesSwipes => true;

    public abstract void OnClickLeft();
    public abstract void OnClickRight();

    /// <summary>Puts the strip where the stored choice is.</summary>
    public abstract void RestoreSelection();

    /// <summary>Brings the next card (1) or the one before (-1) to the middle, if the strip may move that way.</summary>
    protected abstract void Move(int cards);

    protected override void OnWake() => RestoreSelection();

    protected override void OnPress(Touch touch)
    {
        if (TakesSwipes) start = touch.Position.X;
    }

    protected override void OnRelease(Touch touch)
    {
        if (!TakesSwipes) return;
        end = touch.Position.X;
        if (Math.Abs(end - start) > ShortestSwipe) Move(Math.Sign(start - end));
    }

    [Preview("older-pickers")]
    static Node AllThree()
    {
        var screen = new Node();
        screen.Add(new Background());
        App.Current.Settings.Set("CarpetSelectedNo", 2);
        screen.Add(new P1PicPicker()).Y = 500;
        screen.Add(new swipe()).Y = 0;
        screen.Add(new SwipeCoin()).Y = -500;
        return screen;
    }
}
