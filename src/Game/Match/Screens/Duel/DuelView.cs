namespace Strivane.Game;

/// <summary>What the result of two looks like: their seats around the score, and the pot, which makes room for the gains.</summary>
public sealed class DuelView
{
    public const float High = 1130;

    const float SeatsTop = 216, WellTop = 752, WellHeight = 156, Beat = 1;

    readonly Popup panel;
    readonly Label sentence, txtOnlineCoinsWon;
    readonly Pot pot;
    readonly Well gains;
    Node? score;

    /// <param name="panel">What it is drawn on.</param>
    /// <param name="own">Stands on the left.</param>
    /// <param name="other">Stands on the right.</param>
    public DuelView(Popup panel, ResultSeat own, ResultSeat other)
    {
        this.panel = panel;
        panel.Add(sentence = new Label("TxtReason") { Verbatim = true, Color = Palette.Ivory, Place = Place.TopWide(-704, 48, 48) });
        sentence.Style = Letter.SmallBody.At(32).Centered with { Smallest = 0.7f };
        panel.Add(own).Place = Place.Box(48, SeatsTop, ResultSeat.Wide, ResultSeat.High);
        panel.Add(other).Place = Place.Box(872 - ResultSeat.Wide, SeatsTop, ResultSeat.Wide, ResultSeat.High);
        panel.Add(gains = new Well("Gains", 0.62f) { Place = Place.Box(48, WellTop, 824, WellHeight) });
        panel.Add(pot = new Pot { Place = Place.Top(0, -880, 270, 270) });
        panel.Add(txtOnlineCoinsWon = new Label("TxtOnlineCoinsWon") { Style = Letter.AccountName.Centered, Color = Palette.Coins });
        txtOnlineCoinsWon.Place = Place.TopWide(-1046, 56, 48);
    }

    /// <summary>Begins anew: the score, why the match ended, and the full pot with what it holds for me.</summary>
    public void ShowResult(MatchResult result, MatchSettings settings, int ownSide, string why, string coinsText)
    {
        score?.Destroy();
        score = panel.Add(new ResultScore(result, settings, ownSide) { Scale = 0.86f, Place = Place.Top(0, -SeatsTop - 96, 0, 0) });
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
        var width = 824f / all.Length;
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

    public static string CoinsWon(long prize)
    {
        var terms = LocalizationManager.Instance;
        return terms.GetTerm("_You've won ") + Constant.ViewFormatPrize(prize) + terms.GetTerm(" _coins OMP RESULT");
    }

    public static string CoinsReturned(long entry) => Constant.ViewFormatPrize(entry) + LocalizationManager.Instance.GetTerm("_Returned");

    /// <summary>What the match has done to the purse.</summary>
    public static DuelResult.Gain CoinsGained(ResultMood mood, long prize, long entry) => mood switch
    {
        ResultMood.Victory => new("Coins", "coin", $"+{Constant.ViewFormatPrize(prize)}", "_Your prize"),
        ResultMood.Draw => new("TxtMatchDraw", "coin", $"+{Constant.ViewFormatPrize(entry)}", "_Entry returned"),
        _ => new("Coins", "coin", $"−{Constant.ViewFormatPrize(entry)}", "_Your entry"),
    };
}
