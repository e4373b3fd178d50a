namespace Strivane.Server;

/// <summary>An entry of one of the inbox's lists, as the table has it. An address that is only a path leads to this server.</summary>
sealed record InboxEntry(string Id, string Picture, string Title, string Text)
{
    public string Link { get; init; } = "";

    /// <summary>Of news: the place in the game to which it leads instead, by the game's numbers.</summary>
    public int? LeadsTo { get; init; }

    /// <summary>Of news: what its button says.</summary>
    public string? Button { get; init; }

    /// <summary>Of news: what it pays, once; coins or cash.</summary>
    public int Coins { get; init; }
    public int Cash { get; init; }

    public bool Pays => Coins > 0 || Cash > 0;
    public string Currency => Coins > 0 ? "coins" : "cash";
}
