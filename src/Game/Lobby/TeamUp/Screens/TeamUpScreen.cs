namespace Strivane.Game;

/// <summary>A screen on which four come together. Once their table is final, they pay into the chest and the match begins.</summary>
public abstract class TeamUpScreen : Node
{
    protected readonly TeamsView view;

    /// <summary>At the right end of the head; only a screen that searches shows it.</summary>
    protected readonly SearchClock time;

    Routine? joinAnimation;

    protected TeamUpScreen(string name) : base(name)
    {
        Active = false;
        Add(view = new TeamsView(static index => new TeamUpPlayerScript(index)));
        view.Head.Add(time = new SearchClock(size: 148) { Active = false, Place = Place.Right(-96, 0, 148, 148) });
    }

    protected static GameManager Hub => GameManager.Instance;

    public void OnJoinAllPlayer()
    {
        time.Stop();
        Stop(joinAnimation);
        joinAnimation = Run(JoinAnimation());
    }

    protected override void OnShow() => view.Open(Hub.onlineLobbyAmt);

    protected virtual IEnumerable<Wait> JoinAnimation()
    {
        time.Active = false;
        view.ShowBox(full: false);
        yield return Wait.Seconds(1);
        PayIn();
        yield return Wait.Seconds(1);
        view.ShowBox(full: true);
        yield return Wait.Seconds(1);
        SocketTeamup.PlayGame();
    }

    protected virtual void PayIn() => view.PayIn();
}
