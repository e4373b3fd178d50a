/*
 * Looks the power-up manager up in the app on each access.
 */
namespace Strivane.Game;

public partial class GameManager
{
    public PowerUpManager powerUpManager => App.Get<PowerUpManager>();
}
