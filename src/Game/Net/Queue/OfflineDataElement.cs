namespace Strivane.Game;

/// <summary>A call that the server has yet to answer. The tag begins with its path; id and type are its arguments.</summary>
public sealed class OfflineDataElement
{
    public string Id = "";
    public string Type = "";
    public string Tag = "";

    /// <summary>The <see cref="Call.Key"/> with which it was first sent.</summary>
    public string Key = "";
}

/// <summary>One account's unanswered calls, the oldest first.</summary>
public sealed class OfflineData
{
    public List<OfflineDataElement> list = [];
}
