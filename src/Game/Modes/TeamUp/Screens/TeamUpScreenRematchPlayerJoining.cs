/*
 * Builds its view once, and on each ResetUI fills it from the current join record and starts a
 * short sequence in which the entries are paid in.
 */
namespace Strivane.Game.Modes.TeamUp;

/// <summary>Shows the two teams again, before their rematch begins.</summary>
public sealed class TeamUpScreenRematchPlayerJoining : RematchScreen
{
    const float Beat = 1;

    readonly TeamUpGame game;
    readonly TeamsView view;
    readonly LobbyBadge lobby;

    public TeamUpScreenRematchPlayerJoining(TeamUpGame game) : base(game)
    {
        this.game = game;
        Add(view = new TeamsView { Title = "_Rematch" });
        view.Foot.Add(lobby = new LobbyBadge { Place = Place.Top(60, -110, 560, 84) });
        view.Subtitle(new Label("Subtitle", "_All four play again") { Style = Letter.Value, Color = Palette.OnFestive, SnugTo = 900 });
    }

    protected override void ResetUI()
    {
        lobby.Show(game.Join.lobbyId, isVip: false, game.Join.gameType);
        view.Show(game.Join);
        // The last run left the box full, so it is emptied before the sequence starts.
        view.ShowBox(full: false);
        Run(JoinAnimation());
    }

    /// <summary>
    /// The paying in starts after 1 second, and the box turns full after 2.
    /// </summary>
    IEnumerable<Wait> JoinAnimation()
    {
        yield return Wait.Seconds(Beat);
        PlayCoinSound();
        view.PayIn();
        yield return Wait.Seconds(Beat);
        view.ShowBox(full: true);
    }
}
