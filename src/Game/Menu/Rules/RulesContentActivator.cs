namespace Strivane.Game;

/// <summary>A scrolling page of rules. Its cards are made when it is first looked at.</summary>
sealed class RulesContentActivator : ScrollView
{
    public RulesContentActivator(string name) : base(name)
    {
        Fades = true;
        Active = false;
        var column = (Column)Content;
        column.Gap = 20;
        column.Padding = 20;
        column.Least = 900;
    }

    /// <summary>The button for the teams' rules was tapped.</summary>
    public Signal MoreDetails { get; } = new();

    /// <summary>Scrolls back to the first rule.</summary>
    public void EntryCallback() => Offset = 0;

    protected override void OnWake()
    {
        var resetTime = GameUtility.GetSandboxTimer(SandboxManager.instance.user_pucks_reset_time).Trim();
        foreach (var (i, rule) in new RulesBook().Page(Name, resetTime).Index())
            Content.Add(new RuleCard(i + 1, rule)).More?.Clicked.Add(this, MoreDetails.Raise);
    }
}
