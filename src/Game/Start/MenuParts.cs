namespace Strivane.Game;

/// <summary>What features put on the main screen. Each is its class and its line here; the screen gives it its place and size.</summary>
static class MenuParts
{
    public static readonly IReadOnlyDictionary<MenuPart, Func<Node>> Makers = new Dictionary<MenuPart, Func<Node>>
    {
        [MenuPart.Profile] = static () => new PlayerProfile(),
        [MenuPart.FreeRewards] = static () => new FreeChips(),
        [MenuPart.Chests] = static () => new SlotsView(),
    };
}
