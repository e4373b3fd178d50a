namespace Strivane.Game;

/// <summary>Seconds as minutes and seconds.</summary>
public static class TimerConstant
{
    public const string colon = ":";

    /// <summary>Two-digit minutes and seconds; whole hours are dropped.</summary>
    public static string SecondsToTime(float argSeconds)
    {
        var seconds = (int)(argSeconds % 3600);
        return $"{seconds / 60:00}{colon}{seconds % 60:00}";
    }
}
