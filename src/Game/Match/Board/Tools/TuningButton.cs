using Material.Icons;

namespace Strivane.Game;

/// <summary>For developers: a wrench on the frame of a real match's board, which opens its physics above all screens; and a wand for the cheats.</summary>
public sealed class TuningButton : Node
{
    readonly BoardView board;
    PhysicsConfigSettingUI? panel;
    Node? cheats = null;

    public TuningButton(BoardView board) : base("TuningButton")
    {
        this.board = board;
        Add(new IconButton("btnTuning", MaterialIconKind.Wrench) { Place = Place.At(BoardView.Side / 2 - 33, 0, 52, 52) }).Clicked.Add(this, Open);
#if DEBUG
        Add(new IconButton("cheatMainButton", MaterialIconKind.AutoFix) { Place = Place.At(BoardView.Side / 2 - 33, -68, 52, 52) }).Clicked.Add(this, () =>
            (cheats ??= App.Root.Add(new CheatsForGameplay(board) { Layer = Layers.Popups })).Active = true);
#endif
    }

    protected override void OnDestroy()
    {
        panel?.Destroy();
        cheats?.Destroy();
    }

    void Open()
    {
        panel ??= App.Root.Add(new PhysicsConfigSettingUI(board) { Layer = Layers.Popups });
        panel.ShowSettingPanel();
    }
}
