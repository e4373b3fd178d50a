/*
 * Draws the store's banner for coin videos and keeps its plate in step with VideoLadder.Coins.
 * OnShow starts Follow, which calls CheckAndSetTimer at once and then every half second, so a
 * change in the table shows without anyone reporting it. The price and the clock share one place
 * on the plate, and CheckAndSetTimer shows exactly one of them. A tap opens the videos through
 * AdFlow if there is a connection.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>The store's way to the videos: the coins of the next one, or how long they rest. It follows the table by itself.</summary>
public sealed class StoreVideoAds : Button
{
    readonly Figure coinAmountShown, timerText;

    public StoreVideoAds() : base("StoreVideoAds")
    {
        Place = Place.TopWide(0, 160);
        Add(RewardLook.Stage(Place.Fill()));
        Add(new Image("Picture") { Picture = "goal-watch-video", Place = Place.Left(96, 0, 128, 128) });
        Add(new Label("Title", "_Free coins") { Style = Letter.BannerTitle, Color = Palette.Ivory, Place = Place.Left(400, 24, 420, 56) });
        Add(new Label("Line", "_For a short video")
        {
            Style = Letter.Caption,
            Color = Palette.OnFestive,
            Place = Place.Left(400, -28, 420, 40),
        });
        var plate = Add(new Well("btnBackground") { Place = Place.Right(-166, 0, 276, 88) });
        plate.Add(coinAmountShown = new Figure("LabelPrize", Letter.Rank) { Text = "+100", Place = Place.At(0, 0, 0, 48) });
        plate.Add(timerText = new Figure("TimerText", MaterialIconKind.ClockOutline, Letter.Title, Palette.Ivory)
        {
            Place = Place.At(0, 0, 0, 48),
        });
        Clicked.Add(this, OnClickAdsButton);
    }

    public void CheckAndSetTimer()
    {
        var ladder = VideoLadder.Coins;
        // The clock needs both: no tier left and time still to wait. With 5 tiers, currentIndex 5
        // and a timer of 60000 it shows; at currentIndex 3 the fourth tier's price shows, whatever
        // the timer says.
        var rests = ladder is { Next: null, Table.timer: > 0 };
        coinAmountShown.Active = !rests;
        timerText.Active = rests;
        timerText.Text = ThirdParty.Instance.IsInternetAvailable() ? RewardLook.Clock(ladder.Table.timer) : "--:--:--";
        // With no next tier the old text stays, so once the timer is at 0 the plate shows the last
        // price it had, or the "+100" it began with.
        if (ladder.Next is { } tier) coinAmountShown.Text = $"+{tier.price}";
    }

    public void OnClickAdsButton()
    {
        if (Needs.Internet()) AdFlow.Open(from: MainMenuUIPanelState.Store);
    }

    protected override void OnShow() => Run(Follow());

    IEnumerable<Wait> Follow()
    {
        while (true)
        {
            CheckAndSetTimer();
            yield return Wait.Seconds(0.5f);
        }
    }

    [Preview("store-video")]
    static Node Preview()
    {
        var root = new Node();
        root.Add(new Background());
        root.Add(new StoreVideoAds { Place = Place.At(0, 0, 1000, 160) });
        return root;
    }
}
