namespace Strivane.Game;

/// <summary>The shooter's report is late. This stands until the next turn record has come, however long that takes.</summary>
public abstract class WaitingScreen : PopupScreen
{
    const float Step = 0.5f;
    const string Words = "Waiting For Opponent{0}";

    readonly OnlineScene game;
    readonly Avatar shooter;
    readonly Label txtNoNetwork;

    protected WaitingScreen(OnlineScene game)
        : base(game, Screens.ScreenWaitingForOpponent, new Popup("popup", "_One moment", Popup.Question, close: false), veil: 0.5f)
    {
        this.game = game;
        var ring = Popup.Body.Add(new Halo()).Add(new Spinner("Spinner") { Place = Place.At(0, 0, 256, 256) });
        ring.Add(shooter = new Avatar("Shooter") { Ring = Palette.Well, Place = Place.At(0, 0, 216, 216) });
        // It stands at the left of a box that holds all three dots, so that the words keep still.
        txtNoNetwork = new Label("txtNoInternet", Phrase.Of(Words, "...")) { Style = Letter.Body, Color = Palette.Ivory };
        Popup.Body.Add(txtNoNetwork).Place = Place.Top(0, 0, txtNoNetwork.NaturalWidth + 2, 50);
    }

    protected override void OnBackKey() { }

    protected override void OnShow()
    {
        base.OnShow();
        shooter.Picture = game.Hud!.Players[game.Match.Record.Shooter].Avatar.Picture;
        Run(RunTimer());
    }

    IEnumerable<Wait> RunTimer()
    {
        for (var dots = 1; ; dots = dots % 3 + 1)
        {
            txtNoNetwork.Text = Phrase.Of(Words, new string('.', dots));
            yield return Wait.Seconds(Step);
        }
    }
}
