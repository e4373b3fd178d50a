namespace Strivane.Game;

public partial class GameManager
{
    public readonly PowerUpManager powerUpManager = new();
}
