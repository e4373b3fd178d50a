/*
 * Runs the countdown of an offer's card. Showing it starts a loop that writes the time left,
 * waits, and ends once IsOpen is false; the card then hides itself and raises OnOfferExpire with
 * its id. Call SetupTimer before Setup, since Setup reads the time left from that window. A
 * subclass may override IsOpen and Remaining to count by something else.
 */
using System.Globalization;

namespace Strivane.Game;

/// <summary>The card of a timed offer. While it is shown it keeps its clock, and tells when the offer is over.</summary>
public abstract class OfferUI(string name, float refreshSeconds = 10) : OfferStrip(name)
{
    WeekendOfferStartEnd offer = new();

    public string Id { get; protected set; } = "";

    /// <summary>Told the product id.</summary>
    public Signal<string> OnOfferExpire { get; } = new();

    protected virtual bool IsOpen => offer.IsWeekendOfferActive();
    protected virtual string Remaining => offer.GetExpiresInText();

    public virtual void Setup(WeekendOffer? entry)
    {
        if (entry == null) return;
        Id = entry.id;
        BtnPurchase.Sell(Id);
        TimeLeft = Remaining;
    }

    public void SetupTimer(WeekendOfferStartEnd window)
    {
        offer = window;
        Title = window.title;
    }

    protected override void OnShow() => Run(TimerClock());

    IEnumerable<Wait> TimerClock()
    {
        // The test comes after the wait, so a card whose offer is already over still expires, one
        // refreshSeconds late.
        do
        {
            TimeLeft = Remaining;
            yield return Wait.Seconds(refreshSeconds);
        }
        while (IsOpen);
        InvokeOfferExpired();
    }

    void InvokeOfferExpired()
    {
        var times = string.Create(CultureInfo.InvariantCulture, $"current time: {OfferTime.Now} | device time: {App.Now}");
        App.Log.Info($"Offer expired, destroying | {times}");
        Active = false;
        OnOfferExpire.Raise(Id);
    }
}
