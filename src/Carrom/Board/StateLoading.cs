namespace Strivane.Carrom;

/// <summary>Makes the queued pieces and leaves itself at once.</summary>
sealed class StateLoading(Engine engine) : iState
{
    public byte pId => (byte)EngineState.Loading;

    public void Entry()
    {
        engine.CreateEntities();
        engine.ChangeState(EngineState.WaitingForTurn);
    }

    public void Update() { }

    public void Exit() { }
}
