namespace Strivane.Game;

/// <summary>A state of a match, or of its turn; it overrides what it has to do.</summary>
public abstract class MatchState(byte id) : iState
{
    protected MatchState(GameState id) : this((byte)id) { }

    public byte pId => id;

    public virtual void Entry() { }

    public virtual void Update() { }

    public virtual void Exit() { }
}
