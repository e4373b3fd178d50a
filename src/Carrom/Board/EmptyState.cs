namespace Strivane.Carrom;

/// <summary>A state whose work is done elsewhere.</summary>
public sealed class EmptyState(byte id) : iState
{
    public byte pId => id;

    public void Entry() { }

    public void Update() { }

    public void Exit() { }
}
