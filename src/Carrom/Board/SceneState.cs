namespace Strivane.Carrom;

/// <summary>The kinds of scene; those in which matches are played have rules and delays of their own.</summary>
public enum SceneState
{
    NONE,
    MAINMENU,
    COMPUTER,
    LMP,
    OMP,
    CHALLENGE,
    LOADER,
    TUTORIAL,
    TRANSITION,
    TEAMUP,
    TUTORIALMATCH,
    SANDBOX,
}
