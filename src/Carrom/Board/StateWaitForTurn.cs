namespace Strivane.Carrom;

/// <summary>Tells once, one frame after it began, that the board waits for a turn.</summary>
sealed class StateWaitForTurn(Engine engine) : iState
{
    bool isInTransition;

    public byte pId => (byte)EngineState.WaitingForTurn;

    public void Entry() => isInTransition = true;

    public void Update()
    {
        if (!isInTransition) return;
        isInTransition = false;
        engine.eventData.onWaitingForTurn?.Invoke();
    }

    public void Exit() { }
}
