namespace Strivane.Game.Inbox;

/// <summary>The answer with the videos.</summary>
public sealed class Videos
{
    public VideosList d = new();
}

public sealed class VideosList
{
    public List<VideoData> V = [];
}

public sealed class VideoData : InboxItem
{
    public string U = ""; // link
    public string S = ""; // sort key
    public string T = ""; // title
}
