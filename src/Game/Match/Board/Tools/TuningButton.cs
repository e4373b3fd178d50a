using Material.Icons;

namespace Strivane.Game;

/// <summary>
/// For developers: a wrench on the frame of a real match's board, which opens its physics above all screens; and a wand for the cheats.
/// </summary>
public sealed class TuningButton : Node
{
    readonly BoardView board;
    PhysicsConfigSettingUI? panel;
    Node? cheats = null;

    public TuningButton(BoardView board) : base("TuningButton")
    {
        this.board = board;
        Tool("btnTuning", MaterialIconKind.Wrench, 0).Clicked.Add(this, Open);
#if DEBUG
        Tool("cheatMainButton", MaterialIconKind.AutoFix, -68).Clicked.Add(this, OpenCheats);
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

    IconButton Tool(string name, MaterialIconKind icon, float y) =>
        Add(new IconButton(name, icon) { Place = Place.At(BoardView.Side / 2 - 33, y, 52, 52) });

#if DEBUG
    void OpenCheats()
    {
        cheats ??= App.Root.Add(new CheatsForGameplay(board) { Layer = Layers.Popups });
        cheats.Active = true;
    }
#endif
}
