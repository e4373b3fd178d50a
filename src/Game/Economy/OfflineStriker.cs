namespace Strivane.Game;

/// <summary>Which strikers show their trajectory.</summary>
public sealed class OfflineStriker
{
    public List<OfflineStrikerData> data = [];
}

/// <summary>The choice for one striker: 1 on, 0 off.</summary>
public sealed class OfflineStrikerData
{
    public int id;
    public int trajectory = 1;
}
