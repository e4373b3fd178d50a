namespace Strivane.Server;

// Inviting, and having been invited.
public sealed partial class Player
{
    /// <summary>By whose link he came, until both have earned their rewards.</summary>
    public Invitation? Invitation { get; set; }

    /// <summary>The rewards that wait for his claim, the oldest first.</summary>
    public List<ReferralReward> ReferralRewards { get; set; } = [];
}

/// <param name="By">Who has invited him.</param>
/// <param name="Matches">How many he has played since.</param>
public sealed record Invitation(string By, int Matches = 0);

/// <summary>What one of the two gets for an invitation.</summary>
public sealed record ReferralReward(string Id, int Coins, ReferralReward.Party From, ReferralReward.Party To)
{
    public sealed record Party(string _id, string s_name);
}
