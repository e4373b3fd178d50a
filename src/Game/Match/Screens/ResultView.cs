using Material.Icons;

namespace Strivane.Game;

/// <summary>What every result looks like: the panel under its ribbon, the celebration behind it, and the two ways on.</summary>
public abstract class ResultView : Node
{
    protected internal const float ButtonHeight = 136;

    /// <summary>At the foot of the panel.</summary>
    protected internal static readonly Place WaysBelow = Place.Bottom(0, 56 + ButtonHeight / 2, 824, ButtonHeight);

    const float OpeningTime = 0.3f, PanelTop = 600;

    readonly Dim dim;
    readonly float height;
    Node? celebration, petals;

    protected ResultView(string name, string panel, float height) : base(name)
    {
        this.height = height;
        Active = false;
        Add(dim = new Dim());
        Panel = new Popup(panel, " ", close: false, ribbonHeight: 140) { Fits = false, Place = Place.Box(80, PanelTop, 920, height) };
        Add(Top = new Closeup()).Add(Sheet = new ResultSheet(Top, Panel));
    }

    /// <summary>Covers the window, in the units of the <see cref="Sheet"/>: popovers go here.</summary>
    protected Closeup Top { get; }

    protected ResultSheet Sheet { get; }
    protected internal Popup Panel { get; }

    /// <summary>What was celebrated last.</summary>
    protected ResultMood? Mood { get; private set; }

    /// <summary>A victory is heard by other means.</summary>
    protected virtual bool HasOwnFanfare => false;

    /// <summary>Where the room below the panel begins on the <see cref="Sheet"/>.</summary>
    protected float BelowPanel => PanelTop + height + 36;

    /// <summary>The ways on, side by side.</summary>
    protected internal Node Ways { get; private set; } = null!;

    /// <summary>Makes the panel another height, from the same upper edge down.</summary>
    protected internal void SetHeight(float height)
    {
        Panel.Height = height;
        Panel.Y = -PanelTop - height / 2;
    }

    /// <summary>Adds the way home, and the main action beside it.</summary>
    protected (QuietButton Home, PrimaryButton Again) AddButtons(string home, string again, string againText)
    {
        var goHome = new QuietButton(home, "_Home") { Sign = MaterialIconKind.Home, TextSize = 44 };
        var goOn = new PrimaryButton(again, againText) { Sign = MaterialIconKind.Replay, TextSize = 52 };
        Ways = Panel.Add(new Node("Ways") { Place = WaysBelow });
        goHome.Place = Place.At(-274, 0, 276, ButtonHeight);
        goOn.Place = Place.At(150, 0, 524, ButtonHeight);
        return (Ways.Add(goHome), Ways.Add(goOn));
    }

    /// <summary>For the mode's <see cref="OnShow"/>. It ends with the screen, so a rematch begins without it.</summary>
    /// <remarks>A mode with an emblem of its own gets only the light behind it, and lets the emblem sound.</remarks>
    protected void Celebrate(ResultMood mood, Node? emblem = null)
    {
        Mood = mood;
        celebration = Sheet.Insert(0, new Celebration(mood) { HasEmblem = emblem == null, Y = emblem?.Y ?? 0 });
        if (mood != ResultMood.Victory)
        {
            (mood == ResultMood.Draw ? Cue.Draw : Cue.Defeat).Play();
            return;
        }
        if (emblem == null && !HasOwnFanfare) Cue.Victory.Play();
        if (!GameUtility.IsLowerMemorySize()) petals = Add(new Petals());
        EnableFirework(true);
    }

    protected virtual void EnableFirework(bool on) { }

    protected override void OnShow()
    {
        dim.Alpha = 0;
        dim.FadeTo(1, 0.2f);
        Sheet.PopIn(OpeningTime);
        Sheet.Fit();
    }

    protected override void OnHide()
    {
        celebration?.Destroy();
        petals?.Destroy();
        EnableFirework(false);
    }
}
