namespace Strivane.Game;

static class BoardPreviews
{
    [Preview("board")]
    static Node Start() => Show(new());

    static Node Show(MatchSettings settings)
    {
        GameServices.Start(App.Current);
        var screen = new Node("Match");
        screen.Add(new Background());
        screen.Add(new BoardView(Engine.Load(settings)) { Place = Place.Top(0, -782, BoardView.Side, BoardView.Side) });
        return screen;
    }
}
