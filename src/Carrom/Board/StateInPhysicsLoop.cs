namespace Strivane.Carrom;

/// <summary>Moves the bodies until all rest and no fall is running.</summary>
sealed class StateInPhysicsLoop(Engine engine) : iState
{
    // Only a board's first shot waits one frame.
    bool hasWaited;

    public byte pId => (byte)EngineState.InPhysicsLoop;

    public void Entry() => engine.eventData.onPhysicsLoopStarted?.Invoke();

    public void Update()
    {
        if (!hasWaited)
        {
            hasWaited = true;
            return;
        }
        engine.physics.UpdatePhysics(engine.frameTime);
        if (IsOver()) engine.ChangeState(EngineState.WaitingForTurn);
    }

    public void Exit()
    {
        engine.eventData.onPhysicsLoopCompleted?.Invoke();
        engine.log?.Invoke("<color=red>onPhysicsLoopCompleted</color>");
    }

    bool IsOver()
    {
        foreach (var body in engine.bodies)
            if (!body.IsVelocityZero()) return false;
        return true;
    }
}
