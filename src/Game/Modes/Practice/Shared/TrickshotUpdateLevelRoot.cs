namespace Strivane.Game;

/// <summary>The answer to reported levels.</summary>
public sealed class TrickshotUpdateLevelRoot
{
    public TrickshotUpdateLevelData d = new();
}

/// <summary>All level numbers that the server knows as cleared for their reward.</summary>
public sealed class TrickshotUpdateLevelData
{
    public List<int> tsLevel = [];
}
