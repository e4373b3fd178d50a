namespace Strivane.Game;

/// <summary>A scrolling page of rules. Its cards are made when it is first looked at.</summary>
sealed class RulesContentActivator : ScrollView
{
    // What a rule is about, by a word of its title; the first that fits.
    static readonly (string Word, string Picture)[] pictures =
    [
        ("goal", "goal-win"), ("queen", "puck-queen"), ("Cover", "goal-queen"), ("early", "cross"), ("striker", "striker-marigold"),
        ("foul", "arrow-curved"), ("again", "tick"), ("shot", "hand"), ("White", "puck-white"), ("Black", "puck-black"), ("other", "puck-black"),
        ("last", "crown"), ("end", "medal"), ("teams", "goal-two-vs-two"), ("Partner", "goal-two-vs-two"), ("oints", "star-full"),
        ("draw", "goal-one-vs-one"), ("Missed", "heart-empty"), ("else", "goal-one-vs-one"), ("works", "mode-sandbox"), ("", "mode-2v2"),
    ];

    public RulesContentActivator(string name) : base(name)
    {
        (Fades, Active) = (true, false);
        var column = (Column)Content;
        (column.Gap, column.Padding) = (20, 20);
    }

    /// <summary>The button for the teams' rules was tapped.</summary>
    public Signal MoreDetails { get; } = new();

    /// <summary>Scrolls back to the first rule.</summary>
    public void EntryCallback() => Offset = 0;

    protected override void OnWake()
    {
        var resetTime = GameUtility.GetSandboxTimer(SandboxManager.user_pucks_reset_time).Trim();
        foreach (var (i, rule) in new RulesBook().Page(Name, resetTime).Index())
        {
            var card = Content.Add(new RuleCard(i + 1, rule, pictures.First(picture => rule.Title.Contains(picture.Word)).Picture));
            card.More?.Clicked.Add(this, MoreDetails.Raise);
            card.Active = card.More == null || Built.Has("Teamup");
        }
    }
}
