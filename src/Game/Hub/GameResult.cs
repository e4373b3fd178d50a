namespace Strivane.Game;

/// <summary>How an online match ended for the player.</summary>
public enum GameResult
{
    None,
    Won,
    Lost,
}
