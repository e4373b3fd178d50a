/*
 * Lays out the end of a match between two seats at one device: two friends, or a person in seat 0
 * against the computer in seat 1. A subclass supplies the result, the settings and the names, and
 * calls Fill once they are known. Fill picks the seat for the left, then adds pictures, score,
 * reason and counts. The heading, IsWon and Mood are worked out from Result at each reading.
 */
namespace Strivane.Game;

/// <summary>The result of a match on one device: both players, the winner on the left, and what each has pocketed.</summary>
public abstract class ResultTable : Node
{
    static readonly CarromItemTag[] kinds = [CarromItemTag.W, CarromItemTag.B, CarromItemTag.Q];

    readonly Label sentence;

    /// <summary>
    /// The constructor of a subclass has not run yet at this point, so only the sentence's label is
    /// built here, and whatever reads the abstract members waits for Fill.
    /// </summary>
    protected ResultTable() : base("PanelLocalStats")
    {
        Add(sentence = new Label("TxtLocalWinLoseSentence1")
        {
            Style = Letter.AccountName.Centered,
            Color = Palette.Ivory,
            Place = Place.TopWide(-412, 60, 144),
        });
    }

    /// <summary>Somebody who sits here has won.</summary>
    public bool IsWon => Result.Winner == 0 || (Result.Winner != null && !IsComputer);

    /// <summary>
    /// Defeat is left only for a win of the computer: between friends a win of seat 1 makes IsWon
    /// true as well.
    /// </summary>
    public ResultMood Mood
    {
        get
        {
            if (IsWon) return ResultMood.Victory;
            return Result.Winner == null ? ResultMood.Draw : ResultMood.Defeat;
        }
    }

    protected abstract MatchResult Result { get; }
    protected abstract MatchSettings Settings { get; }
    protected abstract bool IsComputer { get; }

    /// <summary>What one of two friends is called.</summary>
    protected abstract string NameOf(int seat);

    protected abstract string PictureOf(CarromItemTag kind);

    string Heading
    {
        get
        {
            if (IsWon) return "_CONGRATULATIONS!";
            if (Result.Winner != null) return "_Computer Won";
            return IsComputer ? "_Match Draw" : "_Match Result";
        }
    }

    /// <summary>Fills the table, once for the match. Answers the heading above it.</summary>
    protected string Fill()
    {
        // A draw has no winner to put on the left: against the computer the person stands there,
        // between friends seat 1. The seats are 0 and 1, so 1 - left is the other one.
        var left = Result.Winner ?? (IsComputer ? 0 : 1);
        AddPlayer(1, left);
        AddPlayer(2, 1 - left);
        Add(new ResultScore(Result, Settings, left) { Place = Place.Top(0, -208, 0, 0) });
        Add(new Label("TxtReason", ResultReason.Tell(Result, Settings, Subject, you: IsComputer ? 0 : null))
        {
            Verbatim = true,
            Style = Letter.SmallBody.At(32).Centered with { Smallest = 0.7f },
            Color = Palette.Muted,
            Place = Place.TopWide(-478, 48, 48),
        });
        AddCounts(left);
        // Only a draw against the computer skips this and leaves the label without a term.
        if (Result.Winner != null || !IsComputer) sentence.SetTerm("_msg", GameManager.Instance.GameOverSentence);
        return Phrase.Of(Heading);
    }

    /// <summary>What a player is called at the start of a sentence.</summary>
    string Subject(int seat)
    {
        if (!IsComputer) return NameOf(seat);
        return Phrase.Of(seat == 0 ? "_You" : "_The computer").Trim();
    }

    /// <summary>What stands below a player's picture.</summary>
    string Caption(int seat)
    {
        if (!IsComputer) return NameOf(seat);
        return Phrase.Of(seat == 0 ? "_YOU" : "_COMPUTER");
    }

    void AddPlayer(int column, int seat)
    {
        var side = column == 1 ? -1 : 1;
        var wins = Result.Winner == seat;
        var even = Result.Winner == null;
        // No seat equals a null winner, so wins and even exclude each other: 184 for the winner,
        // 148 for the loser, 160 for both in a draw.
        var size = (wins, even) switch { (true, _) => 184, (_, true) => 160, _ => 148 };
        var avatar = Add(new Avatar($"ImgPlayer{column}")
        {
            Frame = wins ? (Picture)"frame-brass" : null,
            Ring = even ? Palette.Brass : Palette.WellLine,
            Place = Place.Top(side * 288, -208, size, size),
        });
        LocalPortraits.Show(avatar, seat, IsComputer);
        var color = wins || even ? Palette.Ivory : Palette.GhostLine;
        Add(new Label($"TxtLocalPlayer{column}Name", Caption(seat))
        {
            Verbatim = true,
            Style = Letter.Title.Centered,
            Color = color,
            Place = Place.Top(side * 288, -330, 288, 48),
        });
    }

    void AddCounts(int left)
    {
        var table = Add(new Well("LocalTableData", 0.62f) { Place = Place.TopWide(-610, 156, 48) });
        var columns = kinds.Length + 1;
        for (var i = 0; i < columns; i++)
        {
            // Four columns share 824 units, so each is 206 wide and they begin at 0, 206, 412 and
            // 618.
            var column = table.Add(new Node($"Column{i + 1}") { Place = Place.Box(824f * i / columns, 0, 824f / columns, 156) });
            if (i > 0) column.Add(new Box("Line") { Fill = Palette.WellLine.Fade(0.45f), Place = Place.Left(0, 0, 2, 84) });
            var isTotal = i == kinds.Length;
            var name = isTotal ? "Total" : CoinDisplay.NameOf(kinds[i]);
            Node head = isTotal
                ? new Image("All") { Picture = "mode-2v2" }
                : new PuckPicture(PictureOf(kinds[i]));
            column.Add(head).Place = Place.At(0, 0, 60, 60);
            // The icon reaches 30 units from the middle and a count is 54 wide, so at 58 the count
            // begins at 31, just clear of it.
            var aside = isTotal ? 66 : 58; // its counts have two digits
            for (var player = 1; player <= 2; player++)
            {
                var seat = player == 1 ? left : 1 - left;
                // In black and white the total can be less than its row: 7 of the own colour, 2 of
                // the other and the queen give 8, as Total leaves out the other side's colour.
                var count = isTotal ? Total(seat) : Result.Tallies[seat].Of(kinds[i]);
                column.Add(new Label($"TxtLocalPlayer{player}{name}Count", $"{count}")
                {
                    Style = Letter.AccountName.Centered,
                    Color = count > 0 ? Palette.Ivory : Palette.Hint,
                    Place = Place.At((player == 1 ? -1 : 1) * aside, 0, 54, 60),
                });
            }
        }
    }

    /// <summary>What counts for a seat: in black and white its own colour and the queen.</summary>
    int Total(int seat) => Settings.isBlackWhite
        ? Result.Tallies[seat].Of(Settings.GetPlayerCoinTypeOnIndex(seat)) + Result.Tallies[seat].Queen
        : Result.Tallies[seat].Count;
}
