namespace Strivane.Game;

/// <summary>One of two players on a result: picture, name, what was won or went wrong, the pucks, and what the player says.</summary>
public class ResultSeat : ResultTile
{
    public const float Wide = 400, High = 440;

    const float PictureY = -96, LineY = -302, PuckStep = 88;

    static readonly CarromItemTag[] kinds = [CarromItemTag.W, CarromItemTag.B, CarromItemTag.Q];

    readonly int way;
    readonly Label txtPlayerGameResult, txtGameOverReason;
    readonly Box winnerTag;
    readonly Figure txtWinningCoins;
    readonly Well panelStats;

    /// <param name="name">The node's name.</param>
    /// <param name="isUser">The own seat is the left one.</param>
    /// <param name="chatTime">Seconds for which a line stays.</param>
    public ResultSeat(string name, bool isUser, float chatTime = 3) : base(name, isUser, chatTime)
    {
        way = isUser ? -1 : 1;
        var x = way * 60;
        imgProfilePic.Place = Place.Top(x, PictureY, 184, 184);
        Add(winnerTag = new Box("WinnerTag")
        {
            Fill = Palette.Ribbon,
            Radius = 22,
            Shadow = Palette.Low,
            Place = Place.Top(x, -188, 164, 44),
        });
        winnerTag.Add(txtPlayerGameResult = new Label("txtPlayerGameResult") { Style = Letter.Badge.Centered, Color = Palette.Ivory });
        txtPlayerName.Style = Letter.Title.Centered;
        txtPlayerName.Place = Place.Top(x, -242, 280, 48);
        Add(txtWinningCoins = new Figure("txtWinningCoins", Letter.CardTitle) { Place = Place.Top(x, LineY + 8, 0, 48) });
        Add(txtGameOverReason = new Label("txtReason")
        {
            Style = Letter.Tapped.Centered,
            Color = Palette.Alert,
            Place = Place.Top(x, LineY + 8, 280, 44),
        });
        Add(panelStats = new Well("panelStats", 0.62f) { Radius = 32, Place = Place.Top(0, 40 - High, Wide, 80) });
        Action.Place = Place.Top(way * 166, -50, 76, 76);
    }

    /// <summary>Begins anew with a player.</summary>
    /// <param name="who">Whose seat it is.</param>
    /// <param name="prize">What that player has won; null for who hasn't.</param>
    /// <param name="hasLost">A loser is a little smaller and dimmer.</param>
    public void Show(Contender who, long? prize, bool hasLost)
    {
        Show(who);
        txtGameOverReason.Active = false;
        winnerTag.Active = prize != null;
        txtWinningCoins.Active = prize > 0;
        txtPlayerGameResult.Text = way < 0 ? "_YOUWON!" : "_WINNER!";
        winnerTag.Width = Math.Clamp(txtPlayerGameResult.NaturalWidth + 36, 164, 272);
        txtWinningCoins.Text = Constant.ViewFormatPrize(prize ?? 0);
        txtPlayerName.Color = hasLost ? Palette.GhostLine : Palette.Ivory;
        imgProfilePic.Scale = hasLost ? 0.88f : 1;
    }

    /// <summary>The pucks that count for this player, as they looked on the board, and their sum.</summary>
    public void ShowPucks(Tally tally, BoardLook look)
    {
        panelStats.DestroyChildren();
        foreach (var (i, kind) in kinds.Index())
        {
            panelStats.Add(new PuckPicture(look.Of(kind)) { Place = Place.Left(38 + PuckStep * i, 0, 42, 42) });
            AddCount($"Txt{CoinDisplay.NameOf(kind)}Count", tally.Of(kind), 68 + PuckStep * i);
        }
        panelStats.Add(new Image("All") { Picture = "mode-2v2", Place = Place.Left(309, 2, 60, 40) });
        AddCount("TxtTotalCount", tally.Count, 344);

        void AddCount(string name, int count, float left) => panelStats.Add(new Label(name, $"{count}")
        {
            Style = Letter.CardTitle,
            Color = count > 0 ? Palette.Ivory : Palette.Hint,
            Place = Place.Left(left + 22, 0, 44, 44),
        });
    }

    /// <summary>Says at a loser's picture what went wrong; who has left is only faintly there.</summary>
    public void ShowGameOverReason(string localizationKey)
    {
        txtGameOverReason.Text = localizationKey;
        txtGameOverReason.Active = true;
        txtWinningCoins.Active = false;
        if (localizationKey == "_Opponent Left") imgProfilePic.Alpha = Faint;
    }

    // It stands where the prize or the reason does, and stays inside the panel.
    protected override SpeechBubble CreateBubble(string text)
    {
        var bubble = new SpeechBubble(text, Tail.None, widest: Wide);
        var width = Math.Max(bubble.Width, 284);
        var height = bubble.Height - 18;
        bubble.Place = Place.Top(way * Math.Min(60, (Wide - width) / 2), LineY + 30 - height / 2, width, height);
        return bubble;
    }
}
