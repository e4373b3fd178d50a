namespace Strivane.Game;

/// <summary>What stands behind both networks on a desktop: our own cards. It can be told to behave as networks do on a bad day.</summary>
public sealed class HouseAds : Node
{
    /// <summary>Above everything else.</summary>
    internal const int CardLayer = 1000;

    int cardsShown;

    public HouseAds() : base("HouseAds")
    {
        Layer = CardLayer;
        Add(Room = new BannerRoom());
    }

    public AdNetworkMood Mood { get; set; }

    /// <summary>Seconds until an advert has loaded.</summary>
    public float LoadTime { get; set; } = 1;

    /// <summary>Seconds after which a network gives up a load that isn't answered.</summary>
    public float Patience { get; set; } = 10;

    internal BannerRoom Room { get; }

    internal void Load(Action<AdError?> done)
    {
        var error = InternetCheck.IsConnected ? ErrorOf(Mood) : new(2, "No connection");
        After(Mood == AdNetworkMood.NeverAnswers ? Patience : LoadTime, () => done(error));
    }

    /// <summary>Puts up the next card.</summary>
    internal AdCard Hang(AdType type)
    {
        var card = new AdCard(type, cardsShown++);
        return type is AdType.BANNER or AdType.Banner_SPLASH ? Room.Strip.Add(card) : App.Root.Add(card);
    }

    static AdError? ErrorOf(AdNetworkMood mood) => mood switch
    {
        AdNetworkMood.Serves => null,
        AdNetworkMood.HasNothing => new(3, "No fill"),
        AdNetworkMood.NeverAnswers => new(4, "No answer"),
        _ => new(1, "The network has failed"),
    };
}

/// <summary>How a network behaves.</summary>
public enum AdNetworkMood
{
    Serves,
    Fails,
    HasNothing,
    NeverAnswers,
}
