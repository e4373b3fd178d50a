/*
 * Picks the picture from the time since Play began, not from a count of frames, so a slow frame
 * skips pictures instead of delaying the rest; each showing starts again from the first.
 */
namespace Strivane.Stage;

/// <summary>Shows pictures one after another.</summary>
public class FlipBook(string name, params Picture[] pictures) : Image(name)
{
    double begun;

    public float PicturesPerSecond { get; set; } = 12;
    public bool Loops { get; set; } = true;
    public bool Playing { get; private set; }

    /// <summary>The last picture has had its time; never told while it loops.</summary>
    public Signal Finished { get; } = new();

    public void Play()
    {
        begun = App.Time;
        Playing = pictures.Length > 0;
        if (Playing) Picture = pictures[0];
    }

    public void Stop() => Playing = false;

    protected override void OnShow() => Play();

    protected override void OnFrame(float time)
    {
        if (!Playing) return;
        // At 12 a second, 0.25 seconds gives index 3; the small addition keeps a product rounded
        // just below 3 from giving 2.
        var turned = (int)((App.Time - begun) * PicturesPerSecond + 1e-4);
        if (turned >= pictures.Length && !Loops)
        {
            Playing = false;
            Finished.Raise();
        }
        else Picture = pictures[turned % pictures.Length];
    }
}
