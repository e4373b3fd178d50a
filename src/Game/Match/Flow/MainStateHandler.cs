namespace Strivane.Game;

/// <summary>Finds the running match mode.</summary>
public static class MainStateHandler
{
    /// <summary>Null outside of matches.</summary>
    public static IMainState? GetMainStateObject() => GameUtility.GetActiveScene() switch
    {
        SceneState.COMPUTER or SceneState.LMP or SceneState.TUTORIALMATCH or SceneState.OMP
            or SceneState.CHALLENGE or SceneState.TUTORIAL or SceneState.SANDBOX => App.Current.Find<IMainState>(),
        _ => null,
    };
}
