namespace Strivane.Game;

/// <summary>Shakes the device, if it can and the player wants it.</summary>
public sealed class FeedBackManager() : Node("FeedBackManager")
{
    /// <summary>Runs for so many milliseconds; desktops have none.</summary>
    public Action<long>? Motor { get; set; }

    public static void Vibrate(long milliseconds = 400)
    {
        if (Constant.IsVibrationOn) App.Current.Get<FeedBackManager>().Motor?.Invoke(milliseconds);
    }
}
