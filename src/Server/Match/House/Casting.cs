namespace Strivane.Server;

/// <summary>Makes a house player who could be the guest's neighbour on the ladder: name, looks, past, purse and strength.</summary>
sealed class Casting(Random dice)
{
    /// <summary>Matches after which a player's results tell more about him than his level does.</summary>
    const int TellingMatches = 6;

    public void Dress(Player player, Player guest, Terms terms, Player[] table)
    {
        var person = Pick(
            from people in HouseTable.Table.People
            where people.Avatars.Any(IsFree)
            from land in people.Names
            from name in land.Value
            where table.All(other => other.Name != name)
            select (Name: name, Country: land.Key, people.Avatars));
        player.Name = person.Name;
        var countries = Tables.Read<Country[]>("CountryList", "CountryDetails");
        player.Country = Math.Max(0, Array.FindIndex(countries, land => land.CountryCode == person.Country));
        player.Avatar = Pick(person.Avatars.Where(IsFree));
        player.LoginType = terms.IsVip || dice.NextDouble() < 0.5 ? LoginType.Google : LoginType.GuestLogin;
        player.House = StrengthOf(guest);
        GivePast(player, guest, terms);
        player.Striker = Won(ItemKind.Striker);
        player.Puck = Won(ItemKind.Puck);
        player.Frame = Won(ItemKind.Frame);
        player.Keep(ItemKind.Striker, player.Striker, new(Owned: true, Level: guest.EquippedStriker().strikerLevel));

        bool IsFree(int avatar) => table.All(other => other.Avatar != avatar);

        // What he could have won at the tables of his level; many keep what they began with.
        int Won(ItemKind kind) => dice.NextDouble() < 2.0 / (player.Level + 1) ? 0
            : Pick(Item.All(kind).Where(item => item.Active == 1 && item.LobbyId <= 1 + player.Level / 3)).Id;
    }

    /// <summary>The computer's level for a player's own, a step higher while he wins much and lower while he loses much.</summary>
    public static AiLevel StrengthOf(Player guest)
    {
        var rungs = Configured.Read<Rung[]>("ai_settings.ai_difficulty");
        var rung = Array.Find(rungs, rung => guest.Level <= rung.user_level) ?? rungs[^1];
        var won = Count("OMPBWW") + Count("OMPFSW");
        var lost = Count("OMPBWL") + Count("OMPFSL");
        var form = FormOf(won, lost);
        var level = rung.start_level + form + (guest.WinStreak >= rung.consecutive_win_lost ? 1 : 0);
        return (AiLevel)Math.Clamp(level, (int)AiLevel.VeryEasy, (int)AiLevel.VeryHard);

        int Count(string result) => guest.Results.GetValueOrDefault(result);
    }

    /// <summary>1 for a player who wins much, -1 for one who loses much.</summary>
    static int FormOf(int won, int lost)
    {
        if (won + lost < TellingMatches) return 0;
        if (won > 2 * lost) return 1;
        return lost > 2 * won ? -1 : 0;
    }

    // He has played as many matches as it takes to reach his level, so that his card adds up.
    void GivePast(Player player, Player guest, Terms terms)
    {
        var lowest = terms.IsVip ? Configured.Read<int>("settings.vipUnlockedLevel") : 1 + terms.Fee / 500;
        var level = Math.Clamp(guest.Level + (int)(dice.NextDouble() * 4) - 1, lowest, Player.TopLevel);
        var xp = MatchRules.Table.Xp;
        var skill = 0.4 + 0.2 * dice.NextDouble();
        var experience = 0;
        var share = dice.NextDouble();
        for (; player.Level < level; player.Level++) experience += player.XpReq;
        player.Xp = (int)(dice.NextDouble() * player.XpReq) / 10 * 10;
        var matches = (experience + player.Xp) / (skill * xp.Won + (1 - skill) * xp.Lost);
        foreach (var (rules, part) in new[] { ("BW", share), ("FS", 1 - share) })
        {
            player.Results[$"OMP{rules}W"] = (int)Math.Round(matches * part * skill);
            player.Results[$"OMP{rules}L"] = (int)Math.Round(matches * part * (1 - skill));
        }
        player.WinStreak = Math.Min(Pick([0, 0, 0, 1, 1, 2, 3]), player.Results["OMPBWW"] + player.Results["OMPFSW"]);
        var purse = terms.Fee * (2 + 8 * dice.NextDouble()) + 400 * player.Level * dice.NextDouble();
        player.Pay("house", (int)purse / 10 * 10 - player.Coins);
    }

    T Pick<T>(IEnumerable<T> choice)
    {
        T[] all = [.. choice];
        return all[(int)(dice.NextDouble() * all.Length)];
    }

    sealed record Country(string CountryCode);

    sealed record Rung(int user_level, int consecutive_win_lost, int start_level);
}
