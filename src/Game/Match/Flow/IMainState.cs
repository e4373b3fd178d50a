namespace Strivane.Game;

/// <summary>What every match mode offers to the parts that run in any of them.</summary>
public interface IMainState
{
    SoundHandler pSoundHandler { get; }
    InGameUIHandler pScreenController { get; }

    /// <summary>The pieces laid out for this match.</summary>
    IReadOnlyList<GameResourcesData> coinFormationInfo { get; set; }

    void ChangeState(GameState nextState);
    bool IsInternetAvailable();
    iState GetState(GameState stateId);
    GameState GetCurrentState();

    /// <summary>Whether the line to the match server can be used; always true offline.</summary>
    bool IsSocketAvailable();

    void ShowToast(string msg);
    void ExitToMainMenu();
}
