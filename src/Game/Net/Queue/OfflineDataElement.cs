namespace Strivane.Game;

/// <summary>A call that the server has yet to answer. The tag begins with its path; id and type are its arguments.</summary>
public sealed class OfflineDataElement
{
    public string Id = "";
    public string Type = "";
    public string Tag = "";

    /// <summary>Which reward of its kind it claims, where several may wait: that of a level, a match, a chest or a video.</summary>
    public string Reward = "";

    /// <summary>The catalogue whose price the player has agreed to; 0 if it has none.</summary>
    public int Version;

    /// <summary>The <see cref="Call.Key"/> with which it was first sent.</summary>
    public string Key = "";
}

/// <summary>One account's unanswered calls, the oldest first.</summary>
public sealed class OfflineData
{
    public List<OfflineDataElement> list = [];
}
