namespace Strivane.Game;

/// <summary>The game server's clock, which rules opening hours and the dates of sandbox records.</summary>
public static class ServerTime
{
    static ServerClock Clock => GameUtility.Instance.ServerClock;

    public static DateTime DateTimeNow => Clock.Now;

    public static void SetServerTime(string time)
    {
        var isSet = Clock.Set(time);
        App.Current.Log.Info(isSet ? $"ServerTime Start Server Time {Clock.Now}" : "ServerTime Start Server Time Already started");
    }

    /// <summary>Stops the clock for the rest of the run.</summary>
    public static void Destroy()
    {
        if (!Clock.IsSet) return;
        App.Current.Log.Info("ServerTime Destroy Server Time ");
        Clock.Stop();
    }
}
