namespace Strivane.Game;

/// <summary>A challenge in three lines: who, which game, and at which table.</summary>
public sealed class ChallengeLines : Node
{
    /// <summary>What the three lines take.</summary>
    public const float Room = 130;

    readonly Label txtGameName, txtGameMode, txtGameType, txtGameAmount;
    readonly Image micIcon, coin;

    public ChallengeLines() : base("Game")
    {
        Add(txtGameName = new Label("TextName") { Style = Letter.PlayerName, Color = Palette.Ivory, Verbatim = true });
        txtGameName.Place = Place.TopWide(-24, 48);
        var game = Add(new Row("Kind") { Gap = 12, Place = Place.Left(0, -2, 0, 38).Around(0, 0.5f) });
        txtGameMode = Word("TextMode", widest: 110);
        game.Add(new Box("Dot") { Fill = Palette.Hint, Radius = 3, Place = Place.At(0, 0, 6, 6) });
        txtGameType = Word("TextGameType", widest: 250);
        game.Add(micIcon = new Image("ImageVip") { Picture = "mic-on", Place = Place.At(0, 0, 38, 38) });
        Add(coin = new Image("Coin") { Picture = "coin", Place = Place.Box(0, 92, 36, 36) });
        Add(txtGameAmount = new Label("TextAmount") { Style = Letter.SmallTitle, Color = Palette.Coins, Verbatim = true });
        txtGameAmount.Place = Place.Fill(46, 90, 0, 0);

        Label Word(string name, float widest) =>
            game.Add(new Label(name) { Style = Letter.Stat, Color = Palette.Muted, SnugTo = widest, Place = Place.At(0, 0, 0, 38) });
    }

    /// <summary>Between the picture and the buttons of a banner.</summary>
    public static Place Beside(Notification banner) => Place.Box(180, 22, banner.Width - 180 - banner.Buttons.Width - 52, Room);

    /// <param name="challenge">The challenge.</param>
    /// <param name="title">The term of the first line, which takes the friend's name; without one the line is the name.</param>
    public void Show(SendChallengeCallbackData challenge, string? title = null)
    {
        var name = GameUtility.FilterName(challenge.name);
        var lobby = challenge.Lobby;
        txtGameName.Text = title == null ? name : Phrase.Of(title, name);
        txtGameMode.Text = challenge.IsForFour ? "2vs2" : "1vs1";
        txtGameType.Text = challenge.gameType == GameType.freeStyle ? "Free Style" : "Black And White";
        micIcon.Active = challenge.IsVip;
        coin.Active = lobby != null;
        txtGameAmount.Text = "";
        if (lobby == null) return;
        var table = challenge is { IsVip: true, IsForFour: false } ? "VIP" : lobby.name;
        txtGameAmount.Text = Phrase.Of(Constant.strGameMsgLobby, Constant.ViewFormatPrize(lobby.price), Phrase.Say(table));
    }
}
