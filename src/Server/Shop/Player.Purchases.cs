namespace Strivane.Server;

// What the server remembers of a player's purchases.
public sealed partial class Player
{
    /// <summary>A digit for each pack that is sold once and that he has.</summary>
    public int IapStatus { get; set; }
    public List<string> IapPacks { get; set; } = [];

    /// <summary>The version of the striker offer that he has bought.</summary>
    public int StrikerIapVersion { get; set; }

    public EveryDayPlan? EveryDay { get; set; }

    /// <summary>Set when a payment has been given back; the next profile tells it.</summary>
    public bool ShowRefundPopup { get; set; }
}

/// <summary>A bought every-day offer: the days paid so far, the last of them, and the start of the window in which it was sold.</summary>
public sealed record EveryDayPlan(string Product, int Days, DateOnly PaidOn, DateTime Window);
