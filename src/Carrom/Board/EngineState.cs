namespace Strivane.Carrom;

/// <summary>Where the board engine stands in the course of a shot.</summary>
public enum EngineState : byte
{
    Loading,
    WaitingForTurn,
    WaitingForUserInput,
    InPhysicsLoop,
}
