namespace Strivane.Game;

/// <summary>The server's clock by which offers begin and end.</summary>
public static class OfferTime
{
    public static DateTime Now => GameUtility.Instance.OfferClock.Now;

    public static void SetServerTime(string time) => GameUtility.Instance.OfferClock.Set(time);
}
