namespace Strivane.Game;

/// <summary>
/// Two teams and what they play for: the screen of a search for four, of their room and of their rematch. Between the teams stands
/// the seal, until the chest takes its place and all pay in.
/// </summary>
public sealed class TeamsView : Node
{
    // How far the middle of two teams side by side lies above that of the page.
    const float Between = 122;

    /// <summary>Mine, my partner's, and the two rivals'.</summary>
    public readonly TeamSeat[] Seats;

    /// <summary>The plate above the teams, 1000 by 176, with the <see cref="Title"/> on it.</summary>
    public readonly Surface Head;

    /// <summary>For the owner's buttons: 1080 by 280, at the bottom.</summary>
    public readonly Node Foot;

    readonly Spread page;
    readonly Label title;
    readonly VsSeal seal;
    readonly Node chest;
    readonly Pot pot;
    readonly Figure entry, prize;
    Node? subtitle;

    public TeamsView(Func<int, TeamSeat>? makeSeat = null) : base("Teams")
    {
        Add(page = new Spread());
        Head = page.Put(new Surface("Head", Palette.Festive)
        {
            Radius = 44,
            EdgeLight = Palette.BrassEdge,
            Place = Place.Box(40, 172, 1000, 176),
        }, Place.Top(0, -84, 860, 152), grows: true);
        Head.Add(title = new Label("Title") { Style = Letter.ItemTitle, Color = Palette.Ivory, Place = Place.Box(44, 54, 760, 68) });

        Surface[] teams =
        [
            page.Put(Team("OwnTeam", "_Your team", Palette.PanelChosen, 388), Page.Half(right: false, 200, 445), grows: true),
            page.Put(Team("Rivals", "_Rivals", Palette.Rivals, 964), Page.Half(right: true, 200, 445), grows: true, share: 0),
        ];
        Seats = [.. Enumerable.Range(0, 4).Select(index => teams[index / 2].Add(makeSeat?.Invoke(index) ?? new TeamSeat(index)))];
        foreach (var (index, seat) in Seats.Index()) seat.Place = Place.Box(500 * (index % 2), 0, 500, 544);
        seal = page.Put(new VsSeal(540, 948, 224), Place.At(0, Between, 224, 224), share: 0);
        chest = page.Put(new Node("Chest") { Active = false, Place = Place.Top(0, -936, 300, 300) }, Place.At(0, Between, 250, 250), share: 0);
        chest.Add(pot = new Pot { IsFull = false });
        var stakes = page.Put(new Row("Stakes") { Gap = 64, Place = Place.Top(0, -1596, 0, 52) }, Place.At(0, -231, 0, 52), share: 0);
        entry = stakes.Add(new Figure("TextEntryPrize", Letter.Rank, "_Entry"));
        prize = stakes.Add(new Figure("Prize", Letter.Rank, "_Each winner gets"));
        entry.Place = prize.Place = Place.At(0, 0, 0, 52);
        Foot = page.Put(new Node("Foot") { Place = Place.Box(0, 1640, 1080, 280) }, Place.Bottom(0, 123, 1080, 280));
        page.Turned.Add(this, PlaceTitle);
    }

    public string Title
    {
        get => title.Text;
        set
        {
            title.Text = value;
            PlaceTitle();
        }
    }

    /// <summary>Puts a second line on the head, below the title.</summary>
    public T Subtitle<T>(T line) where T : Node
    {
        line.Place = Place.Left(44, -36, 0, 44);
        subtitle = Head.Add(line);
        PlaceTitle();
        return line;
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

    // On the lower plate of a wide window a title without a line below it stands in the middle.
    void PlaceTitle()
    {
        var leavesRoom = page.Fills ? subtitle is { Active: true } : subtitle != null;
        title.Place = Place.Box(44, leavesRoom ? 26 : 54, 760, 68);
    }

    static Surface Team(string name, string title, Fill fill, float top)
    {
        var card = new Surface(name, fill) { Radius = 44, Place = Place.Box(40, top, 1000, 544) };
        card.Add(new Label("Name", title) { Style = Letter.Title, Color = Palette.Ivory, Place = Place.Box(44, 34, 340, 48) });
        return card;
    }
}
