using static Strivane.Game.Spot;
using static Strivane.Stage.Place;

namespace Strivane.Game.Modes.Practice;

/// <summary>
/// Where the parts of the sandbox stand: in a column below the board, or in a wide window the stock on the left and the tools on the right.
/// </summary>
static class SandboxSpots
{
    public static TableLayout Layout { get; } = TableLayout.One with
    {
        Board = TableLayout.One.Board with { Column = Box(20, 156, BoardView.Side, BoardView.Side) },
        Sliders = [TableLayout.One.Sliders[0] with { Column = Box(189, 1256, 702, 72) }],
        PowerUps = new(Box(114, 1520, 852, 132), Foot, Box(1576, 660, 440, 280)),
    };

    public static Spot Message { get; } = new(Box(40, 148, 1000, 96), Middle, Box(524, 64, 1000, 96));
    public static Spot Queen { get; } = new(Box(240, 1372, 600, 108), Foot, Box(32, 1000, 440, 120));
    public static Spot Tray { get; } = new(Box(40, 1248, 1000, 156), Foot, Box(32, 822, 440, 298));
    public static Spot AddPucks { get; } = new(Box(724, 1278, 292, 96), Foot, Box(56, 1004, 392, 92));
    public static Spot Timer { get; } = new(Box(40, 1602, 1000, 60), Foot, Box(32, 748, 440, 60));
    public static Spot Play { get; } = new(Box(40, 1692, 1000, 146), Foot, Box(1576, 974, 440, 146));
    public static Spot Skip { get; } = new(Box(820, 44, 220, 84), Head, Box(1776, 80, 240, 96));

    public static Spot Stock(int colour) => new(Box(88 + 204 * colour, 1261, 130, 130), Foot, Box(44 + 138 * colour, 844, 130, 130));

    /// <summary>Undo, redo, clear, the ready layout, the bin.</summary>
    public static Spot Tool(int i) => new(Box(40 + 203 * i, 1444, 188, 132), Foot, WideTool(i));

    static Place WideTool(int i) => i < 3 ? Box(1576 + 152 * i, 654, 136, 128) : Box(1576 + 228 * (i - 3), 802, 212, 132);
}
