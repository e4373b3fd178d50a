namespace Strivane.Game;

/// <summary>Lets the game ask for the board of the running match.</summary>
public static class EngineOfMatch
{
    extension(Engine)
    {
        public static Engine? instance => GameManager.Instance.engine;
    }
}
