namespace Strivane.Carrom;

/// <summary>One state of a <see cref="StateController"/>.</summary>
public interface iState
{
    byte pId { get; }
    void Entry();
    void Update();
    void Exit();
}
