using Material.Icons;

namespace Strivane.Game;

/// <summary>What every result has: the panel under its ribbon, the celebration behind it, the two ways on, and the back key.</summary>
public abstract class ResultFrame : Node
{
    const float OpeningTime = 0.3f, PanelTop = 600, ButtonHeight = 136;

    readonly MatchScene scene;
    readonly Dim dim;
    readonly float height;
    Node? celebration, petals;

    protected ResultFrame(MatchScene scene, string panel, float height) : base(nameof(Screens.ScreenGameOver))
    {
        (this.scene, this.height, Active) = (scene, height, false);
        Add(dim = new Dim());
        Add(Sheet = new Node("PanelGameOver") { Place = Place.At(0, 0, App.ColumnWidth, App.ColumnHeight) });
        Sheet.Add(Panel = new Popup(panel, " ", close: false, ribbonHeight: 140) { Fits = false, Place = Place.Box(80, PanelTop, 920, height) });
    }

    /// <summary>The upright screen in the window's middle on which all of it stands.</summary>
    protected Node Sheet { get; }

    protected Popup Panel { get; }

    /// <summary>Where the room below the panel begins on the <see cref="Sheet"/>.</summary>
    protected float BelowPanel => PanelTop + height + 36;

    /// <summary>Adds the way home, and the main action beside it.</summary>
    protected (QuietButton Home, PrimaryButton Again) AddButtons(string home, string again, string againText)
    {
        var top = height - 56 - ButtonHeight;
        return (
            Panel.Add(new QuietButton(home, "_Home") { Sign = MaterialIconKind.Home, TextSize = 44, Place = Place.Box(48, top, 276, ButtonHeight) }),
            Panel.Add(new PrimaryButton(again, againText) { Sign = MaterialIconKind.Replay, TextSize = 52, Place = Place.Box(348, top, 524, ButtonHeight) }));
    }

    /// <summary>For the mode's <see cref="OnShow"/>. It ends with the screen, so a rematch begins without it.</summary>
    /// <remarks>A mode with an emblem of its own gets only the light behind it.</remarks>
    protected void Celebrate(ResultMood mood, Node? emblem = null)
    {
        celebration = Sheet.Insert(0, new Celebration(mood) { HasEmblem = emblem == null, Y = emblem?.Y ?? 0 });
        if (mood != ResultMood.Victory) return;
        petals = Add(new Petals());
        scene.Hud?.EnableFirework(true);
    }

    protected abstract void OnBackKey();

    /// <summary>An offer that lay over the result is closed.</summary>
    protected virtual void OnCompleteGameOver() { }

    protected void OnClickShare()
    {
        if (scene.IsInternetAvailable()) After(1, GameUtility.NativeAllShare);
        else scene.ShowToast(Constant.strNoInterNet);
    }

    protected override void OnShow()
    {
        scene.LoadAsyncScene();
        scene.pScreenController.onBackKey.Clear();
        scene.pScreenController.onBackKey.Add(this, OnBackKey);
        GameManager.Instance._DelegateOnGameOverComplete.Add(this, OnCompleteGameOver);
        dim.Alpha = 0;
        dim.FadeTo(1, 0.2f);
        Sheet.PopIn(OpeningTime);
    }

    protected override void OnHide()
    {
        celebration?.Destroy();
        petals?.Destroy();
        scene.Hud?.EnableFirework(false);
        scene.pScreenController.onBackKey.Remove(OnBackKey);
        GameManager.Instance?._DelegateOnGameOverComplete.Remove(OnCompleteGameOver);
    }
}
