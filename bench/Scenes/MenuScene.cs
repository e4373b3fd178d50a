using SkiaSharp;
using Strivane.Stage;

namespace Strivane.Bench;

/// <summary>A menu as full as the game's: 321 nodes, 60 texts and 80 pictures over the whole window.</summary>
sealed class MenuScene : Node
{
    static readonly Fill Panel = Fill.Down(SKColor.Parse("#35438f"), SKColor.Parse("#27316f"));
    static readonly Fill Button = Fill.Down(SKColor.Parse("#2fa39c"), SKColor.Parse("#1b777b"));
    static readonly Shadow Low = new(1, 4, 5, SKColor.Parse("#7304061e")), Middle = new(3, 12, 14, SKColor.Parse("#8004061e"));
    static readonly string[] Pictures = ["chest-gold", "striker-star", "avatar-3", "puck-queen", "coin", "cash", "goal", "power-powder"];

    const int Tiles = 20;

    public MenuScene() : base("Menu")
    {
        Add(new Image { Picture = "background", Fit = Fit.Cover });
        for (var i = 0; i < Tiles; i++) Add(Tile(i, Place.Box(40 + i % 4 * 255, 30 + i / 4 * 375, 235, 350)));
    }

    static Node Tile(int number, Place place)
    {
        var tile = new Node($"Tile{number}") { Place = place };
        var card = tile.Add(new Box { Fill = Panel, Radius = 36, EdgeLight = SKColors.White.Fade(0.22f), Shadow = Middle });
        var pictures = card.Add(new Node("Pictures"));
        for (var i = number == 0 ? 1 : 0; i < 4; i++)
            pictures.Add(new Image { Picture = Pictures[(number + i) % Pictures.Length], Place = Place.Box(20 + i % 2 * 100, 12 + i / 2 * 90, 95, 85) });
        var texts = card.Add(new Node("Texts"));
        texts.Add(new Label("Name", $"Lantern {number}") { Place = Place.Box(10, 190, 215, 40), Size = 32, Weight = 800, Align = Align.Center });
        texts.Add(new Label("State", "2 h 14 m left") { Place = Place.Box(10, 228, 215, 34), Size = 27, Align = Align.Center });
        var button = card.Add(new Node("Button") { Place = Place.Box(18, 268, 199, 64) });
        button.Add(new Box { Fill = SKColor.Parse("#0d4a51"), Radius = 20, Shadow = Low });
        var face = button.Add(new Box { Fill = Button, Radius = 20, EdgeLight = SKColor.Parse("#bfa8efe2"), Place = Place.Fill(bottom: 5) });
        face.Add(new Label("Price", $"{number},500") { Size = 27, Weight = 800, Align = Align.Center });
        face.Add(new Node("Icon"));
        if (number > 0) tile.Add(new Node("Badge"));
        return tile;
    }
}
