namespace Strivane.Game;

/// <summary>Where a match is played, and what: the lobby's picture and two lines beside it.</summary>
public sealed class LobbyBadge : Node
{
    readonly Image lobbyIcon;
    readonly Label title, caption;

    public LobbyBadge() : base("Lobby")
    {
        Add(lobbyIcon = new Image("Picture") { Fit = Fit.Cover, Radius = 18, Place = Place.Left(66, -5, 116, 74) });
        Add(title = new Label("Text") { Style = Letter.CardTitle, Color = Palette.Ivory, Place = Place.Fill(152, 0, 0, 40) });
        Add(caption = new Label("Caption")
        {
            Verbatim = true,
            Style = Letter.Caption,
            Color = Palette.Muted,
            Place = Place.Fill(152, 44, 0, 0),
        });
    }

    /// <summary>The name of an online lobby; an id below 1 counts as the first, and one that is unknown has none.</summary>
    public static string NameOf(string lobbyId) =>
        GameManager.Instance.dataManager.onlineLobbyRoot.d.values.ElementAtOrDefault(IndexOf(lobbyId))?.name ?? "";

    public static string NameOfGame(string gameType) => gameType == GameType.blackAndWhite ? "_Black and white" : "_Free style";

    /// <param name="lobbyId">Counted from 1.</param>
    /// <param name="isVip">The lounge has one picture and one name for all its tables.</param>
    /// <param name="gameType">One of <see cref="GameType"/>.</param>
    /// <param name="more">What else there is to say, such as a room's code.</param>
    public void Show(string lobbyId, bool isVip, string gameType, string more = "")
    {
        var data = GameManager.Instance.dataManager;
        lobbyIcon.Picture = isVip ? data.spriteVipLobby : data.GetSpriteLobby(IndexOf(lobbyId));
        title.Text = isVip ? "_VIP lounge" : NameOf(lobbyId);
        caption.Text = Phrase.Of(NameOfGame(gameType)) + (more == "" ? "" : $" · {more}");
    }

    static int IndexOf(string lobbyId) => int.TryParse(lobbyId, out var number) ? Math.Max(0, number - 1) : 0;
}
