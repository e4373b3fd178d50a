/*
 * Fills an inbox row from a video's entry and adds a play disc to its picture; opening the link
 * sends no report from here.
 */
using Material.Icons;

namespace Strivane.Game.Inbox;

/// <summary>The row of a video.</summary>
public sealed class VideoCell : InboxRow
{
    public VideoCell(VideoData video) : base(InboxTab.VIDEOS)
    {
        var disc = frame.Add(new Box("Play") { Fill = Palette.Well.Fade(0.8f), Radius = 38, Place = Place.At(0, 0, 76, 76) });
        disc.Add(new Icon("Icon", MaterialIconKind.Play) { Color = Palette.Ivory, Place = Place.At(0, 0, 56, 56) });
        InitCell(video, video.T, video.U);
    }
}
