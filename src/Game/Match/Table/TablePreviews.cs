/*
 * Builds sample match tables for the previews. Each preview calls Lay, which makes a match, its
 * board and a MatchTable on a screen with a background, then puts parts on the spots of the
 * layout. The tables for two and four share Seat for their panels, settings and prize, and
 * AddRooms for the wells. Previews return the table's parent, because that screen also holds the
 * background and the timer that drives the match.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>
/// The table for one, two and four, with made-up players. Wells show the room that the modes have for parts of their own.
/// </summary>
static class TablePreviews
{
    /// <summary>
    /// Indexed by seat, the own one first, so it needs at least as many entries as the longest list
    /// of seats, the four of TableLayout.Four.
    /// </summary>
    static readonly (string Name, string Picture, string Frame, int Missed, int Coins)[] players =
    [
        ("Mira", "avatar-1", "frame-brass", 0, 11_950),
        ("Kabir", "avatar-2", "frame-silver", 0, 8200),
        ("Leela", "avatar-3", "frame-garland", 1, 31_900),
        ("Yuna", "avatar-12", "frame-wood", 0, 2750),
    ];

    /// <summary>
    /// Indexed by side, the own one first: a seat in the table for two, a team in the table for
    /// four.
    /// </summary>
    static readonly Tally[] tallies = [new(4, 0, 1), new(2, 3, 0)];

    [Preview("table-one", After = 3)]
    static Node One()
    {
        var layout = TableLayout.One;
        var (table, _) = Lay(layout, MatchSettings.FreeStyle);
        AddRooms(
            table,
            ("Title", layout.Title),
            ("Task", layout.Task),
            ("Prize", layout.Prize),
            ("Pucks", layout.Counters[0]),
            ("Aimer", layout.PowerUps));
        return table.Parent!;
    }

    [Preview("table-two", After = 2.4f)]
    static Node Two() => Two(MatchSettings.BlackWhite);

    [Preview("table-two-free", After = 2.4f)]
    static Node TwoInFreeStyle() => Two(MatchSettings.FreeStyle);

    /// <summary>The warning in the seats of two at one device, under what both say.</summary>
    [Preview("table-queen", After = 2.4f)]
    static Node QueenIsDue()
    {
        // This layout has no Prize, which Seat insists on, so the panels are made here instead.
        var (table, board) = Lay(TableLayout.TwoAtOneDevice, MatchSettings.BlackWhite);
        foreach (var (seat, spot) in table.Layout.Seats.Index())
        {
            var panel = table.Put(new PlayerPanel(players[seat].Name, spot, new(board.Look, board.Engine.settings, seat)));
            panel.Player = players[seat].Name;
            panel.Avatar.Picture = players[seat].Picture;
            panel.IsOnTurn = true;
            panel.ShowTask(QueenTask.TakeOrLose, board.Look.Queen);
            panel.ShowQueenRelatedMsg("Queen not covered", isBad: true);
        }
        return table.Parent!;
    }

    [Preview("table-four", After = 2.4f)]
    static Node Four() => Four(MatchSettings.BlackWhite);

    [Preview("table-four-free", After = 2.4f)]
    static Node FourInFreeStyle() => Four(MatchSettings.FreeStyle);

    static Node Two(string gameType)
    {
        var (table, board) = Lay(TableLayout.Two, gameType);
        // For two, each seat counts its own pucks and gets no team colours; Four does the reverse
        // and counts in a TeamCounter for each side.
        var seats = Seat(table, seat => new(board.Look, board.Engine.settings, seat), static _ => null);
        foreach (var (side, seat) in seats.Index()) seat.Coins!.SetCoinsCount(tallies[side]);
        seats[1].ShowQueenRelatedMsg("Queen not covered", isBad: true);
        return table.Parent!;
    }

    static Node Four(string gameType)
    {
        var (table, board) = Lay(TableLayout.Four, gameType);
        SeatColors[] colors = [SeatColors.OwnTeam, SeatColors.Rivals];
        var seats = Seat(table, static _ => null, seat => colors[Seats.SideOf(seat)]);
        // Takes the board's own spot, so the marks keep to the board in both shapes of the table.
        // It needs the panels, so Seat runs first.
        table.Put(new SeatMarks(seats[1], seats[3]), table.Layout.Board);
        foreach (var (side, title) in new[] { "_Your team", "_Rivals" }.Index())
        {
            var counter = new TeamCounter($"Team{side}", title, colors[side], board.Look, board.Engine.settings, side);
            // Put returns the part it was given, which lets the count be set in the same
            // statement. Counters, titles, colours and tallies must all list the own side first.
            table.Put(counter, table.Layout.Counters[side]).Coins.SetCoinsCount(tallies[side]);
        }
        seats[3].ShowQueenRelatedMsg("FOUL: Opponent's Puck Pocketed!", isBad: true);
        return table.Parent!;
    }

    /// <summary>
    /// Calls both functions once for each seat with its index; null leaves the panel without that
    /// part. The layout must have a Prize and at least one place for Settings.
    /// </summary>
    static PlayerPanel[] Seat(MatchTable table, Func<int, CoinDisplay?> coins, Func<int, SeatColors?> colors)
    {
        var layout = table.Layout;
        table.Put(new IconButton("Settings", MaterialIconKind.Cog), layout.Settings[0]);
        table.Put(new PrizePill(1000), layout.Prize!.Value);
        AddRooms(table, ("Power-ups", layout.PowerUps), ("Talk", layout.Talk));
        // The collection expression runs the Select at once and keeps the result. Left lazy, it
        // would make and put new panels each time a caller went through it.
        return [.. layout.Seats.Select((spot, seat) =>
        {
            var who = players[seat];
            var panel = new PlayerPanel(who.Name, spot, coins(seat), new Stakes(3, who.Coins) { Missed = who.Missed }, colors(seat))
            {
                Player = who.Name,
                State = seat == 0 ? "_Your turn" : "_Waiting",
                IsOnTurn = seat == 0,
                TimeLeft = 0.68f,
            };
            panel.Avatar.Picture = who.Picture;
            panel.Avatar.Frame = who.Frame;
            return table.Put(panel);
        })];
    }

    /// <summary>
    /// A spot that the layout lacks is skipped: TableLayout.Four has no PowerUps, so its preview
    /// shows a well for Talk only.
    /// </summary>
    static void AddRooms(MatchTable table, params (string Name, Spot? Spot)[] rooms)
    {
        foreach (var (name, spot) in rooms.Where(static room => room.Spot != null))
        {
            var room = table.Put(new Well(name, 0.4f), spot!.Value);
            room.Add(new Label("Text", name) { Style = Letter.Caption.Centered, Color = Palette.Hint });
        }
    }

    static (MatchTable, BoardView) Lay(TableLayout layout, string gameType)
    {
        // The fixed seed gives the match the same random numbers in each run. Two names are enough
        // even for the table for four, whose panels take theirs from players.
        var match = new OfflineMatch(new()
        {
            scene = SceneState.LMP,
            gameType = gameType,
            toss = Constant.strHead,
            coinFormationInfo = Formations.NinePuck,
            Seats = [new("Mira"), new("Kabir")],
            Random = new(1),
            streakPocketData = new(),
        });
        // The formation is fixed and a step of no time taken before the board is built from the
        // match.
        match.FixFormation();
        match.Update(0);
        var screen = new Node("Table");
        screen.Add(new Background());
        // Each tick moves the match on by the same time as the interval between ticks.
        screen.Every(TestStage.FrameTime, () => match.Update(TestStage.FrameTime));
        var board = new BoardView(match);
        // The table goes onto the screen here, which is why callers can rely on its Parent not
        // being null.
        return (screen.Add(new MatchTable(board, layout)), board);
    }
}
