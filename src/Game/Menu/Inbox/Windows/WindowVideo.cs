/*
 * Connects the videos to InboxList, which adds six rows at a time: of eight videos, six appear
 * first and two wait for the button that loads more.
 */
namespace Strivane.Game.Inbox;

/// <summary>The videos, six at a time.</summary>
public sealed class WindowVideo() : InboxList<VideoData>("WindowVideo", "_No videos yet")
{
    protected override int batchCount => 6;
    protected override ref bool IsLogout => ref Client.isLogoutVideo;

    public void GetVideos(Videos? list) => Take(list?.d.V);

    protected override void OnWake() => Client.OnGetVideos.Add(this, GetVideos);
    protected override void Ask() => Client.GetVideos();
    protected override InboxRow RowOf(VideoData entry) => new VideoCell(entry);
}
