namespace Strivane.Server.Tests;

/// <summary>The timed offers, which our configuration leaves off.</summary>
public static class OfferSwitches
{
    /// <summary>
    /// Switches on those that are named (combo, everyDay, limited, striker), or all:
    /// begun five minutes ago, and open for so long.
    /// </summary>
    public static void OpenOffers(this TestServer server, TimeSpan time, params string[] only)
    {
        var from = server.Now.AddMinutes(-5);
        var to = server.Now + time;
        var start = $"{from.AddMinutes(330):yyyy-MM-dd HH:mm:ss}";
        var end = $"{to.AddMinutes(330):yyyy-MM-dd HH:mm:ss}";
        server.Switches.Configure(new
        {
            offer = new
            {
                weekendCashCoinCombo = new { isActive = On("combo"), start, end },
                weekendEveryDayCombo = new { isActive = On("everyDay"), start, end },
                time_limited_offer = On("limited"),
                time_limited_offer_start = new DateTimeOffset(from).ToUnixTimeSeconds(),
                time_limited_offer_end = new DateTimeOffset(to).ToUnixTimeMilliseconds(),
            },
            strikerIAPOffer = new { isActive = On("striker"), startTime = start, endTime = end },
        });

        int On(string name) => only.Length == 0 || only.Contains(name) ? 1 : 0;
    }
}
