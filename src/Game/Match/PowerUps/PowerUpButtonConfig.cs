using Material.Icons;
using SkiaSharp;

namespace Strivane.Game;

/// <summary>The button of one power-up: its glyph and name, and on its corner how many there are, a plus, or a tick.</summary>
public sealed class PowerUpButtonConfig : PushButton
{
    public readonly PowerUpType type;

    readonly PowerUpKind kind;
    readonly Node content;
    readonly Icon iconImage;
    readonly Label title, textLock;
    readonly Badge count;
    readonly Disc addButton, tick;
    readonly Spinner waiting;

    public PowerUpButtonConfig(PowerUpType type) : base($"Btn_{type}", "", Palette.Quiet)
    {
        this.type = type;
        kind = PowerUpKind.Of(type);
        Add(content = new Node("Content"));
        content.Add(iconImage = new Icon("Glyph"));
        content.Add(waiting = new Spinner("Waiting") { Active = false, Scale = 0.3f, Place = Place.Top(0, -44, 200, 200) });
        content.Add(title = new Label("Name", kind.Name) { Style = Letter.Tapped.Centered, Place = Place.TopWide(-96, 36, 8) });
        content.Add(textLock = new Label("Lock")
        {
            Style = Letter.Badge.Centered.Wrapped,
            Color = Palette.Muted,
            Place = Place.Fill(4, 40, 4, 20),
        });
        Add(count = new Badge("", counts: true) { Name = "Count", X = -14, Y = -8 });
        Add(addButton = new Disc("AddButton", MaterialIconKind.Plus, 44, 30)
        {
            Shadow = Palette.Low,
            Place = Place.TopRight(-14, -8, 44, 44),
        });
        Add(tick = new Disc("Tick", MaterialIconKind.Check, 44, 30, Palette.TealLine) { Color = Palette.OnTick, Place = addButton.Place });
    }

    public PowerUpState state { get; private set; }

    /// <summary>What it says while it is locked.</summary>
    public string Condition { set => textLock.Text = value; }

    /// <summary>Locked, what it takes; else what it does, and what a click costs.</summary>
    public override string Purpose
    {
        get
        {
            if (state == PowerUpState.CantUse) return textLock.Text;
            var line = Phrase.Say(PowerUpBook.Read().About(type).line);
            return state == PowerUpState.InUse ? Phrase.Of("_{0}. One click uses one of {1}.", line, count.Text) : line;
        }
    }

    /// <param name="state">What it stands for.</param>
    /// <param name="powerUpCount">How many there are.</param>
    /// <param name="isOffered">It can be pressed now.</param>
    /// <param name="hasStore">When there are none, it leads to more.</param>
    /// <param name="isAwaited">It is pressed, but doesn't work yet: the server hasn't answered.</param>
    public void Show(PowerUpState state, int powerUpCount, bool isOffered, bool hasStore, bool isAwaited)
    {
        var isUsed = state == PowerUpState.IsActive && !isAwaited;
        var isEmpty = state == PowerUpState.ZeroCount;
        this.state = state;
        Interactable = isOffered;
        count.Text = $"{powerUpCount}";
        count.Active = state == PowerUpState.InUse;
        addButton.Active = isEmpty && hasStore;
        if (isUsed && !tick.Active) tick.ScaleTo(0, 1, 0.3f, Ease.OutBack);
        tick.Active = isUsed;
        waiting.Active = isAwaited;
        iconImage.Active = !isAwaited;
        var isOut = isEmpty && !hasStore;
        var isLocked = state == PowerUpState.CantUse;
        title.Text = (isUsed, isOut) switch
        {
            (true, _) => "_Used",
            (_, true) => "_None left",
            _ => kind.Name,
        };
        title.Active = !isLocked;
        textLock.Active = isLocked;
        iconImage.Sign = isLocked ? MaterialIconKind.Lock : (Sign)kind.Glyph;
        iconImage.Place = isLocked ? Place.Top(0, -25, 32, 32) : Place.Top(0, -44, 58, 58);
        var unused = isOffered && !isOut ? Palette.Ivory : Palette.Disabled;
        iconImage.Color = title.Color = isUsed ? Palette.Mint : unused;
        OnStateChanged();
    }

    protected override void OnStateChanged()
    {
        base.OnStateChanged();
        content.Y = Down || state == PowerUpState.IsActive ? -8 : 0;
    }

    protected override void Draw(Painter painter)
    {
        if (state != PowerUpState.IsActive)
        {
            base.Draw(painter);
            return;
        }
        var sunk = new SKRect(0, 8, Width, Height);
        painter.Box(sunk, Radius, Palette.Sunk);
        painter.Frame(sunk, Radius, 3, Palette.TealLine.Fade(0.7f));
    }
}
