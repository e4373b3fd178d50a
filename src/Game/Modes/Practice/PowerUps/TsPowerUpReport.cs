namespace Strivane.Game.Modes.Practice;

/// <summary>Counts and reports the power-ups used in a level.</summary>
public static class TsPowerUpReport
{
    public static void Used(PowerUpType type, int secondsLeft)
    {
        var hub = GameManager.Instance;
        hub.firebaseManager.FireTsPowerUp((int)type, hub.currentLevelNumber + 1, ++hub.tsUserPwrUPCount, secondsLeft);
    }
}
