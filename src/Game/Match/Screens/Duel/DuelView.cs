namespace Strivane.Game;

/// <summary>
/// What the result of two looks like: their seats around the score, and below them, or beside them in a wide window, the pot,
/// which makes room for the gains.
/// </summary>
public sealed class DuelView
{
    public const float High = 1130;

    const float SeatsTop = 216, WellHeight = 156, Beat = 1;

    /// <summary>The width of a half of the wide panel, and the left edge of the right one.</summary>
    const float Half = 824, Right = 924;

    readonly ResultView screen;
    readonly Popup panel;
    readonly Label sentence, txtOnlineCoinsWon;
    readonly Pot pot;
    readonly Well gains;
    Node? score;

    /// <param name="screen">On its panel it is drawn.</param>
    /// <param name="own">Stands on the left.</param>
    /// <param name="other">Stands on the right.</param>
    public DuelView(ResultView screen, ResultSeat own, ResultSeat other)
    {
        this.screen = screen;
        panel = screen.Panel;
        panel.Add(sentence = new Label("TxtReason") { Verbatim = true, Color = Palette.Ivory });
        sentence.Style = Letter.SmallBody.At(32).Centered with { Smallest = 0.7f };
        panel.Add(own).Place = Place.Box(48, SeatsTop, ResultSeat.Wide, ResultSeat.High);
        panel.Add(other).Place = Place.Box(872 - ResultSeat.Wide, SeatsTop, ResultSeat.Wide, ResultSeat.High);
        panel.Add(gains = new Well("Gains", 0.62f));
        panel.Add(pot = new Pot());
        panel.Add(txtOnlineCoinsWon = new Label("TxtOnlineCoinsWon") { Style = Letter.AccountName.Centered, Color = Palette.Coins });
        panel.WideWidth = Right + Half + Popup.Padding;
        panel.Turned.Add(panel, PlaceParts);
        PlaceParts();
    }

    /// <summary>Between the two.</summary>
    public static Place Amid(float below, float size) => Place.TopLeft(460, -SeatsTop - below, size, size);

    /// <summary>Begins anew: the score, why the match ended, and the full pot with what it holds for me.</summary>
    public void ShowResult(MatchResult result, MatchSettings settings, int ownSide, string why, string coinsText)
    {
        score?.Destroy();
        score = panel.Add(new ResultScore(result, settings, ownSide) { Scale = 0.86f, Place = Amid(96, 0) });
        sentence.Text = why;
        gains.Active = false;
        pot.IsFull = true;
        pot.Active = true;
        txtOnlineCoinsWon.Active = true;
        txtOnlineCoinsWon.Text = coinsText;
        pot.Alpha = txtOnlineCoinsWon.Alpha = 1;
    }

    /// <summary>Pays the pot out, to these seats; it is gone after four seconds.</summary>
    public IEnumerable<Wait> PayOut(params ResultSeat[] winners)
    {
        yield return Wait.Seconds(Beat);
        pot.PayOut([.. winners.Select(static seat => seat.GetProfilePosition())]);
        yield return Wait.Seconds(Beat);
        pot.IsFull = false;
        yield return Wait.Seconds(Beat);
        pot.FadeTo(0, 0.3f);
        txtOnlineCoinsWon.FadeTo(0, 0.3f);
        yield return Wait.Seconds(0.3f);
        pot.Active = txtOnlineCoinsWon.Active = false;
        PotResult.Reveal(gains);
        yield return Wait.Seconds(Beat - 0.3f);
    }

    /// <summary>What stands in the pot's place afterwards, side by side.</summary>
    public void SetGains(params DuelResult.Gain[] all)
    {
        gains.DestroyChildren();
        var width = Half / all.Length;
        foreach (var (i, gain) in all.Index())
        {
            var cell = gains.Add(new Node(gain.Name) { Place = Place.Box(i * width, 0, width, WellHeight) });
            var row = cell.Add(new Row("Row") { Gap = 20, Place = Place.At(0, 0, 0, WellHeight) });
            row.Add(new Image("Picture") { Picture = gain.Picture, Place = Place.At(0, 0, 100, 100) });
            var words = row.Add(new Node("Words"));
            var amount = words.Add(new Label("Amount", gain.Amount)
            {
                Style = Letter.AccountName,
                Color = Palette.Coins,
                Place = Place.Fill(0, 0, 0, 42),
            });
            var caption = words.Add(new Label("Caption", gain.Caption)
            {
                Style = Letter.Caption,
                Color = Palette.Muted,
                Place = Place.Fill(0, 54, 0, 0),
            });
            words.Place = Place.At(0, 0, Math.Min(width - 150, Math.Max(amount.NaturalWidth, caption.NaturalWidth) + 2), 96);
            if (i > 0) cell.Add(new Box("Line") { Fill = Palette.WellLine.Fade(0.45f), Place = Place.Left(0, 0, 2, 84) });
        }
    }

    void PlaceParts()
    {
        var left = panel.IsWide ? Right : Popup.Padding;
        screen.SetHeight(panel.IsWide ? 712 : High);
        sentence.Place = Place.Box(left, panel.IsWide ? SeatsTop : 680, Half, 48);
        gains.Place = Place.Box(left, panel.IsWide ? 306 : 752, Half, WellHeight);
        pot.Place = Place.Box(left + (Half - 270) / 2, panel.IsWide ? 270 : 745, 270, 270);
        txtOnlineCoinsWon.Place = Place.Box(left, panel.IsWide ? 568 : 1018, Half, 56);
        screen.Ways.Place = panel.IsWide ? Place.Box(left, 520, Half, ResultView.ButtonHeight) : ResultView.WaysBelow;
    }

    public static string CoinsWon(long prize) =>
        Phrase.Of("_You've won ") + Constant.ViewFormatPrize(prize) + Phrase.Of(" _coins OMP RESULT");

    public static string CoinsReturned(long entry) => Constant.ViewFormatPrize(entry) + Phrase.Of("_Returned");

    /// <summary>What the match has done to the purse.</summary>
    public static DuelResult.Gain CoinsGained(ResultMood mood, long prize, long entry) => mood switch
    {
        ResultMood.Victory => new("Coins", "coin", $"+{Constant.ViewFormatPrize(prize)}", "_Your prize"),
        ResultMood.Draw => new("TxtMatchDraw", "coin", $"+{Constant.ViewFormatPrize(entry)}", "_Entry returned"),
        _ => new("Coins", "coin", $"−{Constant.ViewFormatPrize(entry)}", "_Your entry"),
    };
}
