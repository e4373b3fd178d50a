/*
 * Lays out the result panel of an online match and joins the nodes that run it. MultiplayerStats
 * fills the seats, the view and the badge, PanelPlayAgain works the rematch button, and
 * GameoverChat takes the two seats. The constructor creates the shared parts before the nodes that
 * are handed them, and wires the buttons last.
 */
using Material.Icons;

namespace Strivane.Game.Modes.Legacy;

/// <summary>
/// The result of an older match online. <see cref="MultiplayerStats"/> fills it, and <see cref="PanelPlayAgain"/> runs its buttons.
/// </summary>
public sealed class GameOverOnline : GameOver
{
    public readonly ResultSeat P1 = new("P1", isUser: true, GameoverChat.Shown), P2 = new("P2", isUser: false, GameoverChat.Shown);
    public readonly DuelView View;
    public readonly LobbyBadge Lobby;
    public readonly IconButton btnOnlineShare;
    public readonly PanelPlayAgain panelPlayAgain;

    readonly PushButton home, again;

    public GameOverOnline(GameController controller, OnlineUICanvas canvas)
        : base(controller, "GameOverOnline", "PanelOnline", DuelView.High)
    {
        Panel.Add(Lobby = new LobbyBadge { Place = Place.Box(48, 116, 720, 84) });
        Panel.Add(btnOnlineShare = new IconButton("BtnOnlineShare", MaterialIconKind.ShareVariant));
        btnOnlineShare.Place = Place.TopRight(-90, -158, 84, 84);
        (home, again) = AddButtons("BtnOnlineMenu", "BtnPlayAgain", "_Rematch");
        View = new(this, P1, P2);
        again.Spends = true;
        // MultiplayerStats hides and reveals the menu button through this field without a null
        // check, so it has to be set before that node wakes.
        btnOnlineMenu = home;
        _ChatPanel = Add(PostChatPanel(canvas));
        Add(panelPlayAgain = new(controller, this, again));
        Add(new MultiplayerStats(controller, this));
        Add(new GameoverChat(controller, P1, P2));
        home.Clicked.Add(this, OnClickMenu);
        btnOnlineShare.Clicked.Add(this, OnClickShare);
        _BtnChat.Clicked.Add(this, OnClickChatPanel);
    }

    public Button _BtnChat => P1.Action;

    public void Show(string title, ResultMood mood)
    {
        Panel.Title = title;
        Celebrate(mood);
    }

    /// <summary>
    /// The menu and rematch buttons appear at different moments, so their row is shared out again
    /// at each frame.
    /// </summary>
    protected override void OnFrame(float time) => PotResult.ShareRow(home, again);

    static OlderPanel PostChatPanel(OnlineUICanvas canvas)
    {
        var popup = new Popup("BG", "_Chat");
        var lines = new UIChat(canvas, isPostGame: true) { Place = Place.TopWide(0, 396) };
        var panel = new OlderPanel("PostChatPanel", popup) { Layer = 2 };
        // Sending a line and dismissing the panel both end in the same close, since OlderPanel
        // only reports a dismissal.
        popup.Body.Add(lines).Sent.Add(panel, lines.OnClickClose);
        panel.Dismissed.Add(panel, lines.OnClickClose);
        return panel;
    }
}
