namespace Strivane.Game;

/// <summary>The best stars by trick-shot level index.</summary>
public sealed class TsCompletedLevels
{
    public List<int> data = [];
}
