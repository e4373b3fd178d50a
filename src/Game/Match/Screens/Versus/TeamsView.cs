namespace Strivane.Game;

/// <summary>
/// Two teams and what they play for: the screen of a search for four, of their room and of their rematch. Between the teams stands
/// the seal, until the chest takes its place and all pay in.
/// </summary>
public sealed class TeamsView : Node
{
    // On a wide page the plate, the stakes and the teams stand one above the other, from the owner's buttons up to the head.
    const float PlateHeight = 141, PlateY = 306, StakesY = 418, BelowTeams = 462;

    // How far the middle of the portraits then lies above that of the page.
    const float Between = (BelowTeams - Page.Head) / 2 + 46;

    // In a window nearly as high as wide the cards end here, and the players keep off the chest between them.
    const float HighestTeam = 740, OffChest = 28;

    /// <summary>Mine, my partner's, and the two rivals'.</summary>
    public readonly TeamSeat[] Seats;

    /// <summary>The plate, 1000 by 176, with the <see cref="Title"/> on it: above the teams, or on a wide page below them.</summary>
    public readonly Surface Head;

    /// <summary>For the owner's buttons: 1080 by 280, at the bottom.</summary>
    public readonly Node Foot;

    readonly Spread page;
    readonly Team[] teams;
    readonly Label title;
    readonly VsSeal seal;
    readonly Node chest;
    readonly Pot pot;
    readonly Figure entry, prize;
    Node? subtitle;

    public TeamsView(Func<int, TeamSeat>? makeSeat = null) : base("Teams")
    {
        Add(page = new Spread { Widest = 2200 });
        page.Put(new Beams { Place = Place.Top(0, -948, 2000, 2000) }, Place.At(0, Between, 2000, 2000), share: 0);
        title = new Label("Title") { Color = Palette.Ivory };
        Head = page.Put(new Plate(PlaceWords) { Place = Place.Box(40, 172, 1000, 176) },
            Place.Bottom(0, PlateY, 860, PlateHeight), grows: true);
        Head.Add(title);

        teams =
        [
            page.Put(new Team("OwnTeam", "_Your team", Palette.PanelChosen, top: 388), HalfFor(rivals: false)),
            page.Put(new Team("Rivals", "_Rivals", Palette.Rivals, top: 964), HalfFor(rivals: true), share: 0),
        ];
        page.Turned.Add(this, PlaceTeams);
        Seats = [.. Enumerable.Range(0, 4).Select(index => teams[index / 2].Add(makeSeat?.Invoke(index) ?? new TeamSeat(index)))];
        seal = page.Put(new VsSeal(540, 948, 224), Place.At(0, Between, 224, 224), share: 0);
        chest = page.Put(new Node("Chest") { Active = false, Place = Place.Top(0, -936, 300, 300) },
            Place.At(0, Between, 250, 250), share: 0);
        chest.Add(pot = new Pot { IsFull = false });
        var stakes = page.Put(new Row("Stakes") { Gap = 64, Place = Place.Top(0, -1596, 0, 52) },
            Place.Bottom(0, StakesY, 0, 52), share: 0);
        entry = stakes.Add(new Figure("TextEntryPrize", Letter.Rank, "_Entry"));
        prize = stakes.Add(new Figure("Prize", Letter.Rank, "_Each winner gets"));
        entry.Place = prize.Place = Place.At(0, 0, 0, 52);
        Foot = page.Put(new Node("Foot") { Place = Place.Box(0, 1640, 1080, 280) }, Place.Bottom(0, 123, 1080, 280));
    }

    public string Title { get => title.Text; set => title.Text = value; }

    /// <summary>Puts a second line on the head, below the title.</summary>
    public T Subtitle<T>(T line) where T : Node
    {
        subtitle = line;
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

    Place HalfFor(bool rivals)
    {
        var spare = Math.Max(0, page.Height - Page.Head - BelowTeams - HighestTeam) / 2;
        return Page.Half(rivals, Page.Head + spare, BelowTeams + spare);
    }

    void PlaceTeams()
    {
        foreach (var (i, team) in teams.Index())
        {
            team.Aside = page.Fills ? OffChest * (2 * i - 1) : 0;
            if (page.Fills) page.Put(team, HalfFor(rivals: i == 1));
        }
    }

    // They stand at the left of a clock, and without one in the middle.
    void PlaceWords()
    {
        var hasClock = Head.Children.Any(static child => child is SearchClock { Active: true });
        var y = subtitle is { Active: true } ? 28 : 0;
        title.Style = hasClock ? Letter.ItemTitle : Letter.ItemTitle.Centered;
        title.Place = hasClock ? Place.Box(44, 54 - y, 760, 68) : Place.At(0, y, 912, 68);
        subtitle?.Place = hasClock ? Place.Left(44, -36, 0, 44) : Place.At(0, -36, 0, 44);
    }

    /// <summary>What stands on it has come or gone.</summary>
    sealed class Plate : Surface
    {
        readonly Action changed;

        public Plate(Action changed) : base("Head", Palette.Festive)
        {
            this.changed = changed;
            Radius = 44;
            EdgeLight = Palette.BrassEdge;
        }

        protected override void OnChildrenChanged() => changed();
    }

    /// <summary>The card of a team: its two seats are as large as it allows.</summary>
    sealed class Team : Surface
    {
        const float SeatHeight = 544, LeastSeat = 420;

        public Team(string name, string title, Fill fill, float top) : base(name, fill)
        {
            Radius = 44;
            Place = Place.Box(40, top, 1000, SeatHeight);
            Add(new Label("Name", title) { Style = Letter.Title, Color = Palette.Ivory, Place = Place.Box(44, 34, 340, 48) });
        }

        /// <summary>How far to the right of their places the seats stand.</summary>
        public float Aside
        {
            get;
            set
            {
                field = value;
                Arrange();
            }
        }

        protected override void OnArrange()
        {
            var half = Width / 2;
            var zoom = Math.Min(Height / SeatHeight, half / LeastSeat);
            foreach (var (i, seat) in Children.OfType<TeamSeat>().Index())
            {
                seat.Zoom = zoom;
                seat.Place = Place.At((i - 0.5f) * half + Aside, 0, (half - Math.Abs(Aside)) / zoom, SeatHeight);
            }
        }
    }
}
