/*
 * Shows the chest's progress and remaining time, and leads to its explanation when clicked. Fetch
 * subscribes to the arrival of the rules and asks for them; their arrival and each OnShow run
 * CheckAndSetEndTimer. That method decides from configuration and end time whether the chest is
 * active, and starts the countdown, which hides it at zero.
 */
using static Strivane.Game.RewardLook;

namespace Strivane.Game;

/// <summary>The queen chest as an event: how full it is, and how long it runs. It goes when it has ended.</summary>
public sealed class QueenChest : Button
{
    readonly QueenProgress progress;
    readonly Label timer;
    /// <summary>
    /// Kept so that CheckAndSetEndTimer can stop the old countdown; two at once would write
    /// different times to the label.
    /// </summary>
    Routine? countdown;
    bool qcFtech;

    public QueenChest() : base("BtnQueenChest")
    {
        var scene = Add(RewardLook.Stage(Place.Fill())).Add(new Enlarged(1000, 740));
        var stage = scene.Middle;
        stage.Lit("chest-queen", 380, 240);
        stage.Line("Title", "_Queen chest", Letter.ScreenTitle, Palette.Ivory, 480);
        stage.Line("Line", "_Every queen that you pocket online counts.", Letter.Value, Palette.OnFestive, 546);
        scene.Frame(progress = new QueenProgress { Place = Place.BottomWide(82, 84, 48) });
        scene.Frame(timer = new Label("qcTimer")
        {
            Style = Letter.Condition.Right,
            Color = Palette.Prize,
            Place = Place.TopRight(-236, -52, 400, 44),
        });
        Clicked.Add(this, OnClickChest);
    }

    /// <summary>Such as "Ends in 05:07:09" or "Ends in : 3 days".</summary>
    public static string EndsIn(long seconds) => seconds / 86400 is >= 1 and var days
        ? Phrase.Of("_Ends in {0} days", days)
        : Phrase.Of("_Ends in {0}", Clock(1000 * seconds));

    public void OnClickChest()
    {
        if (!Needs.Server()) return;
        var navigator = LoadUnloadOnlineModePannel.GetInstance();
        navigator?.OnlineTransitionToState(MainMenuUIPanelState.QueenChestInfo, isblackBgOn: false, argFlash: true);
    }

    /// <summary>Shows or hides itself as the configuration and the server's last word have it.</summary>
    public void CheckAndSetEndTimer()
    {
        var data = GameManager.Instance.dataManager;
        // An empty or unreadable end becomes 0, which stands for no known end: the chest may show,
        // but without a timer.
        var end = long.TryParse(data.queenchestboxJson.d.endMilli, out var given) ? given : 0;
        var seconds = (end - GameUtility.ToEpochTime(GameUtility.UtcNow)) / 1000;
        Active = data.appJSONData.settings.activate_chest_box == 1 && (end == 0 || seconds > 0);
        timer.Active = end > 0;
        Stop(countdown);
        // A hidden chest gets neither bar nor countdown. OnShow comes through here again and makes
        // up for it.
        if (!Visible) return;
        progress.SetFillArea();
        if (end > 0) countdown = Run(TimerDisplayCoroutine(seconds));
    }

    /// <summary>Asks for the chest's rules, once in its life.</summary>
    public void Fetch()
    {
        if (qcFtech) return;
        qcFtech = true;
        // Listening starts before asking, so an answer that comes at once is heard too.
        SessionManager.Instance.onQueenChestArrived.Add(this, CheckAndSetEndTimer);
        SessionManager.Instance.GetQueenChestboxJson();
    }

    protected override void OnShow() => CheckAndSetEndTimer();

    IEnumerable<Wait> TimerDisplayCoroutine(long argTotalSeconds)
    {
        while (argTotalSeconds >= 1)
        {
            // Lowered before it is shown: from 3 the label reads 2, 1 and 0, a second each, so the
            // chest goes after exactly three waits.
            timer.Text = EndsIn(--argTotalSeconds);
            yield return Wait.Seconds(1);
        }
        Active = false;
    }
}
