namespace Strivane.Game.Modes.TeamUp;

/// <summary>
/// One of the four on the result, in a row of his team's panel. The button in my row opens the chat,
/// those in the others' rows ask them to be buddies.
/// </summary>
public sealed class TeamUpGameOverScreenPlayerProfile : ResultTile
{
    public const float High = 128;

    /// <summary>The values of a player's "lr".</summary>
    const int OutOfTurns = 1, Left = 2;

    const float TextLeft = 166, NameWidth = 256, BubbleRight = 128, Widest = 272;

    readonly TeamUpGame game;
    readonly Figure txtWinningCoins;
    readonly Label turnExhaust, left;
    Node? chest;

    public TeamUpGameOverScreenPlayerProfile(TeamUpGame game, string name, bool isUser = false) : base(name, isUser)
    {
        this.game = game;
        imgProfilePic.Place = Place.Left(86, 0, 116, 116);
        Action.Place = Place.Right(-62, 0, 84, 84);
        txtPlayerName.Style = Letter.PlayerName with { Smallest = 0.6f };
        Add(txtWinningCoins = new Figure("txtWinningCoins", Letter.TabChosen) { Place = Place.Left(TextLeft, -24, 0, 44).Around(0, 0.5f) });
        turnExhaust = AddMark("turnExhaust", "_Turn Exhausted");
        left = AddMark("Left", "_Has left");
        Action.Clicked.Add(this, isUser ? OnClickBtnChat : OnClickAddBuddy);
    }

    public void RefreshUIData(EventJoinGame.PlayerInfo argPlayerInfo)
    {
        Seat(argPlayerInfo, game.Record._id);
        Show(Contender.Of(playerInfo));
        chest?.Destroy();
        turnExhaust.Active = playerInfo.lr == OutOfTurns;
        left.Active = playerInfo.lr == Left;
        if (turnExhaust.Active || left.Active) imgProfilePic.Alpha = Faint;
        SetWinCoins(0);
    }

    /// <summary>Shows the coins below the name. Without coins the name stands in the middle.</summary>
    public void SetWinCoins(long argCoins)
    {
        txtWinningCoins.Active = argCoins > 0;
        txtWinningCoins.Text = $"+{Constant.ViewFormatPrize(argCoins)}";
        txtPlayerName.Place = Place.Left(TextLeft + NameWidth / 2, argCoins > 0 ? 22 : 0, NameWidth, 48);
    }

    /// <summary>Shows the chest that the player has won beside his picture.</summary>
    public void ShowChestIfReceived()
    {
        var won = playerInfo.chestBox;
        if (won == null || won.chestType < 0) return;
        chest?.Destroy();
        var icon = Add(new UIGachaChestType("Chest") { Place = Place.Left(126, -36, 60, 60) });
        icon.Init(won.chestType);
        icon.ScaleTo(0, 1, 0.3f, Ease.OutBack);
        chest = icon;
    }

    public void OnClickBtnChat() => FindUp<TeamUpScreenGameOver>()!.ShowChatPanl();

    public void OnClickAddBuddy()
    {
        if (Needs.Server()) SocketAddBuddy.AddBuddyAPI(playerInfo.userId);
    }

    protected override SpeechBubble CreateBubble(string text)
    {
        turnExhaust.Active = false;
        var bubble = new SpeechBubble(text, Tail.Left, tailAt: 0.5f, widest: 1.5f * Widest);
        var width = Math.Max(bubble.Width, 244);
        var height = bubble.Height - 14;
        bubble.Place = Place.Right(-BubbleRight - width / 2, 0, width, height);
        return bubble;
    }

    Label AddMark(string name, string text) => Add(new Label(name, text)
    {
        Style = Letter.Tapped.At(30).Right with { Smallest = 0.7f },
        Color = Palette.OnPlate.Fade(0.8f),
        Place = Place.Fill(TextLeft + NameWidth + 30, 42, BubbleRight + 24, 42),
    });
}
