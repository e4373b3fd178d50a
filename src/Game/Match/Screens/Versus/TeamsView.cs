namespace Strivane.Game;

/// <summary>
/// Two teams and what they play for: the screen of a search for four, of their room and of their rematch. Between the teams stands
/// the seal, until the chest takes its place and all pay in.
/// </summary>
public sealed class TeamsView : Node
{
    /// <summary>Mine, my partner's, and the two rivals'.</summary>
    public readonly TeamSeat[] Seats;

    /// <summary>The plate above the teams, 1000 by 176, with the <see cref="Title"/> on it.</summary>
    public readonly Surface Head;

    /// <summary>For the owner's buttons: 1080 by 280, at the bottom.</summary>
    public readonly Node Foot;

    readonly Label title;
    readonly VsSeal seal;
    readonly Node chest;
    readonly Pot pot;
    readonly Figure entry, prize;

    public TeamsView(Func<int, TeamSeat>? makeSeat = null) : base("Teams")
    {
        var column = Add(new Spread());
        var top = column.Put(new Node("Top") { Place = Place.Box(0, 0, 1080, 348) });
        top.Add(Head = new Surface("Head", Palette.Festive)
        {
            Radius = 44,
            EdgeLight = Palette.BrassEdge,
            Place = Place.Box(40, 172, 1000, 176),
        });
        Head.Add(title = new Label("Title") { Style = Letter.ItemTitle, Color = Palette.Ivory, Place = Place.Box(44, 54, 760, 68) });

        var table = column.Put(new Node("Table") { Place = Place.Box(0, 388, 1080, 1252) });
        Surface[] teams =
        [
            Team(table, "OwnTeam", "_Your team", Palette.PanelChosen, 0),
            Team(table, "Rivals", "_Rivals", Palette.Rivals, 576),
        ];
        Seats = [.. Enumerable.Range(0, 4).Select(index => teams[index / 2].Add(makeSeat?.Invoke(index) ?? new TeamSeat(index)))];
        foreach (var (index, seat) in Seats.Index()) seat.Place = Place.Box(500 * (index % 2), 0, 500, 544);
        table.Add(seal = new VsSeal(540, 560, 224));
        table.Add(chest = new Node("Chest") { Active = false, Place = Place.Top(0, -548, 300, 300) }).Add(pot = new Pot { IsFull = false });
        var stakes = table.Add(new Row("Stakes") { Gap = 64, Place = Place.Top(0, -1208, 0, 52) });
        entry = stakes.Add(new Figure("TextEntryPrize", Letter.Rank, "_Entry"));
        prize = stakes.Add(new Figure("Prize", Letter.Rank, "_Each winner gets"));
        entry.Place = prize.Place = Place.At(0, 0, 0, 52);
        Foot = column.Put(new Node("Foot") { Place = Place.Box(0, 1640, 1080, 280) });
    }

    public string Title { get => title.Text; set => title.Text = value; }

    /// <summary>Puts a second line on the head, below the title.</summary>
    public T Subtitle<T>(T line) where T : Node
    {
        title.Place = Place.Box(44, 26, 760, 68);
        line.Place = Place.Left(44, -36, 0, 44);
        return Head.Add(line);
    }

    /// <summary>Begins anew, with the seal in the middle.</summary>
    public void Open(long fee)
    {
        var lobby = GameManager.Instance.dataManager.appJSONData.lobby_setting.teamup.Find(lobby => lobby.price == fee);
        entry.Text = Constant.ViewFormatPrize(fee);
        prize.Text = Constant.ViewFormatPrize(lobby?.Prize(isTeamUp: true) ?? 2 * fee);
        seal.Active = true;
        chest.Active = false;
    }

    /// <summary>Seats the four of a table, each where he will sit in the match.</summary>
    public void Show(EventJoinGame.Data table)
    {
        Open(table.lobbyChips);
        foreach (var (seat, player) in Seats.Zip([table.GetUser(), table.GetTeammate(), table.GetOpponentLeft(), table.GetOpponentRight()]))
            if (player != null) seat.Show(Contender.Of(player));
    }

    /// <summary>The chest, in the seal's place.</summary>
    public void ShowBox(bool full)
    {
        if (!chest.Active) chest.ScaleTo(0.4f, 1, 0.35f, Ease.OutBack);
        seal.Active = false;
        chest.Active = true;
        pot.IsFull = full;
    }

    /// <summary>The four entries fly into the chest.</summary>
    public void PayIn()
    {
        var from = Array.ConvertAll(Seats, static seat => seat._CoinAnimStartPos);
        CoinAnimator.Instance.TeamupJoinCoinAnimation(from[0], from[1], from[2], from[3], pot);
    }

    static Surface Team(Node table, string name, string title, Fill fill, float top)
    {
        var card = table.Add(new Surface(name, fill) { Radius = 44, Place = Place.Box(40, top, 1000, 544) });
        card.Add(new Label("Name", title) { Style = Letter.Title, Color = Palette.Ivory, Place = Place.Box(44, 34, 340, 48) });
        return card;
    }
}
