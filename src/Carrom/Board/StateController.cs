namespace Strivane.Carrom;

/// <summary>
/// A small state machine: exactly one registered state is current, and it may change the state from inside any of its calls.
/// </summary>
public sealed class StateController
{
    readonly Dictionary<byte, iState> dictState = [];
    byte currStateId;
    bool isRunning;

    public StateController(iState initialState)
    {
        currStateId = initialState.pId;
        Register(initialState);
    }

    public void Register(iState state) => dictState[state.pId] = state;

    public iState GetState(byte id) => dictState[id];

    public byte GetCurrnetState() => currStateId;

    public void Start()
    {
        isRunning = true;
        dictState[currStateId].Entry();
    }

    public void Update()
    {
        if (isRunning) dictState[currStateId].Update();
    }

    public void Stop()
    {
        if (!isRunning) return;
        dictState[currStateId].Exit();
        isRunning = false;
    }

    public void ChangeState(iState nextState)
    {
        dictState[currStateId].Exit();
        currStateId = nextState.pId;
        dictState[currStateId].Entry();
    }

    public void Clear()
    {
        dictState.Clear();
        isRunning = false;
    }
}
