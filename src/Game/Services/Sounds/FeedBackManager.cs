namespace Strivane.Game;

/// <summary>Shakes what the player holds, if it can and he wants it.</summary>
public static class FeedBackManager
{
    public static void Vibrate(int milliseconds = 400)
    {
        if (Constant.IsVibrationOn) App.Current.Motor?.Invoke(milliseconds);
    }
}
