/*
 * Builds the tutorial's table around the board of TutorialGameStateMain, which therefore has to be
 * open before this is created. The steps of the lesson drive it through ShowStep, Hand and
 * PlaceStrikerBack. The skip button starts disabled and is released by OnStartLoadingNextScene, so
 * nobody can skip before the next scene has begun to load.
 */
using static Strivane.Stage.Place;

namespace Strivane.Game.Modes.Tutorial;

/// <summary>The table of the tutorial: the teacher, the three stages, the hand, and the button that skips it all.</summary>
public sealed class TutorialMainHudHandler : Node
{
    const float ReturnTime = 0.5f;

    static readonly Spot skipSpot = new(Box(860, 44, 180, 84), Spot.Head, Box(1816, 80, 200, 96));

    readonly TutorialGameStateMain main;
    readonly Teacher teacher;
    readonly LessonStages stages;
    readonly Button btnSkip;

    public TutorialMainHudHandler(TutorialGameStateMain main) : base("TutorialMainHudHandler")
    {
        this.main = main;
        var table = Add(new MatchTable(main.Board, TableLayout.One));
        table.Put(new Label("Title", "_How to play") { Style = Letter.ScreenTitle, Color = Palette.Ivory }, table.Layout.Title!.Value);
        btnSkip = table.Put(new GhostButton("btnSkip", "_Skip") { Interactable = false }, skipSpot);
        teacher = table.Put(new Teacher(), Teacher.Spot);
        stages = table.Put(new LessonStages(), LessonStages.Spot);
        Hand = table.Top.Add(new LessonHand(table));
        btnSkip.Clicked.Add(this, OnClickSkip);
    }

    /// <summary>
    /// Null while the running app holds no such node.
    /// </summary>
    public static TutorialMainHudHandler? Instance => App.Current.Find<TutorialMainHudHandler>();

    public LessonHand Hand { get; }

    public void ShowStep(Lesson lesson)
    {
        teacher.Say(lesson);
        stages.Show(lesson.Stage);
    }

    /// <summary>A pale striker glides back to where the shot began.</summary>
    public void PlaceStrikerBack(Vec2 startPos, Vec2 finalPos)
    {
        var board = main.Board;
        // The striker's diameter, turned from board measures into the view's by Unit.
        var size = 2 * BoardMeasures.StrikerRadius * main.Board.Unit;
        var ghost = board.Add(new Image("dummyStriker") { Picture = board.Look.Striker(0), Alpha = 0.55f, Place = At(0, 0, size, size) });
        var from = board.ToView(startPos);
        var to = board.ToView(finalPos);
        // The image is created at 0, 0, so it must be put at the start before it moves. It
        // destroys itself on arrival.
        ghost.X = from.X;
        ghost.Y = from.Y;
        ghost.MoveTo(to.X, to.Y, ReturnTime, Ease.OutQuad).Then(ghost.Destroy);
    }

    public void ActivateSkipButton() => btnSkip.Interactable = true;

    public void OnClickSkip()
    {
        // A click while a second finger is down is ignored, so that it cannot end the lesson by
        // accident.
        if (App.Input.Fingers > 1) return;
        TutorialStep.Report(FirebaseConstants.ftueKeySkip);
        // Skipping marks the introduction as finished but leaves Lessons.IsLearnt alone; only the
        // Completed state sets that.
        GameManager.Instance.firebaseManager.SetFTUEFinished();
        main.OpenSceneIfInternetAvailable();
    }

    protected override void OnWake()
    {
        main.OnStartLoadingNextScene.Add(this, ActivateSkipButton);
        GameManager.Instance.firebaseManager.FireFirstTimeFTUE(FirebaseConstants.ftueKeyTutorialStart);
    }
}
