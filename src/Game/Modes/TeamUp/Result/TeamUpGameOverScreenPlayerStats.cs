using SkiaSharp;

namespace Strivane.Game.Modes.TeamUp;

/// <summary>A team on the result: whether it has won, the pucks of its two players together, and a row for each player.</summary>
public sealed class TeamUpGameOverScreenPlayerStats : Surface
{
    public const float High = 352;

    /// <summary>Where the two rows meet.</summary>
    public const float BetweenRows = Head + TeamUpGameOverScreenPlayerProfile.High;

    const float Head = 86, Line = 46, Cell = 96, Edge = 20;

    readonly bool isUser;
    readonly SeatColors colors;
    readonly Image crown;
    readonly Label title, note;
    readonly Well counts;

    public TeamUpGameOverScreenPlayerStats(string name, bool isUser, params IEnumerable<TeamUpGameOverScreenPlayerProfile> tiles)
        : base(name)
    {
        this.isUser = isUser;
        colors = isUser ? SeatColors.OwnTeam : SeatColors.Rivals;
        Radius = 40;
        Add(crown = new Image("Crown") { Picture = "crown", Place = Place.Box(28, 16, 56, 56) });
        var words = Add(new Row("Title") { Gap = 16 });
        words.Add(title = new Label("TextWinner") { SnugTo = 200, Place = Place.At(0, 0, 0, 52) });
        words.Add(note = new Label { Style = Letter.Note with { Smallest = 0.6f }, SnugTo = 220, Place = Place.At(0, 0, 0, 52) });
        Add(counts = new Well("Counts", 0.6f) { Radius = 30 });
        const float rowHeight = TeamUpGameOverScreenPlayerProfile.High;
        foreach (var (row, tile) in tiles.Index()) Add(tile).Place = Place.TopWide(-Head - (row + 0.5f) * rowHeight, rowHeight);
    }

    /// <param name="hasWon">Null if neither team has.</param>
    /// <param name="pucks">What both players have pocketed.</param>
    /// <param name="kinds">The kinds of puck that count for the team.</param>
    /// <param name="look">How the pucks looked on the board.</param>
    public void RefreshUIData(bool? hasWon, Tally pucks, CarromItemTag[] kinds, BoardLook look)
    {
        ShowTitle(hasWon == true);
        Fill = hasWon == false ? colors.Waiting : colors.OnTurn;
        note.Active = false;
        counts.DestroyChildren();
        var width = kinds.Length * Cell + 24;
        counts.Place = Place.TopRight(-Edge - width / 2, -46, width, 60);
        foreach (var (i, kind) in kinds.Index())
        {
            var count = pucks.Of(kind);
            var x = 39 + i * Cell;
            if (kind == CarromItemTag.B) AddRim(x);
            counts.Add(new Image("Puck") { Picture = look.Of(kind), Place = Place.Left(x, 0, 40, 40) });
            counts.Add(new Box("Veil") { Fill = Palette.Unearned, Radius = 21, Active = count == 0, Place = Place.Left(x, 0, 42, 42) });
            var number = counts.Add(new Label($"Txt{CoinDisplay.NameOf(kind)}Count", $"{count}") { Style = Letter.CardTitle });
            number.Color = count > 0 ? Palette.Ivory : Palette.Hint;
            number.Place = Place.Left(x + 52, 0, 44, 44);
        }
    }

    /// <summary>Shows no winner. For a player who is out of the match while the others still play.</summary>
    public void UpdateUiOnTurnExhasted() => ShowTitle(hasWon: false);

    public void ShowGameOverReason(string localizationKey)
    {
        if (localizationKey == "_Queen not Pocketed") ShowNote("queenNotPocket", localizationKey, Palette.Alert);
    }

    /// <summary>A few words after the team's name.</summary>
    public void ShowNote(string name, string text, SKColor? color = null)
    {
        note.Name = name;
        note.Text = text;
        note.Color = color ?? colors.Muted;
        note.Active = true;
        FitNote();
    }

    protected override void OnResize() => FitNote();

    // Between the title and the pucks.
    void FitNote() => note.SnugTo = Math.Max(0, Width + counts.X - counts.Width / 2 - 96 - title.Width - 32);

    // A black puck needs a rim to be seen on the dark ground.
    void AddRim(float x) => counts.Add(new Box("Rim") { Fill = Palette.GhostLine, Radius = 22, Place = Place.Left(x, 0, 43, 43) });

    void ShowTitle(bool hasWon)
    {
        crown.Active = hasWon;
        title.Parent!.Place = Place.TopLeft(hasWon ? 96 : 32, -Line, 0, 52).Around(0, 0.5f);
        title.Style = (hasWon ? Letter.PlayerName : Letter.CardTitle) with { Smallest = 0.6f };
        title.Color = hasWon ? Palette.Coins : colors.Muted;
        title.Text = (hasWon, isUser) switch
        {
            (true, true) => "_YOUWON!",
            (true, false) => "_WINNER!",
            (false, true) => "_Your team",
            (false, false) => "_Rivals",
        };
    }
}
