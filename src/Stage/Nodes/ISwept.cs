namespace Strivane.Stage;

/// <summary>Keeps nodes that may be destroyed meanwhile, and lets go of those after each change of scenes.</summary>
interface ISwept
{
    void Sweep();
}
