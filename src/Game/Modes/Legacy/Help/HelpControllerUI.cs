/*
 * Builds the help scene's surroundings and shows its progress. The constructor puts title,
 * teacher, stages, slider and hand on the table; the slider and the striker then call Say with the
 * lesson that fits and play the shared hand. ShowPlayNow closes the lesson with a window that
 * leads on to SVHelpController.LoadScene.
 */
namespace Strivane.Game.Modes.Legacy;

/// <summary>What surrounds the help scene's board: the tutorial's teacher, stages and hand, the slider, and the way on.</summary>
public sealed class HelpControllerUI : Node
{
    readonly Teacher teacher;
    readonly LessonStages stages;

    public HelpControllerUI(SVHelpController help) : base("Canvas")
    {
        var table = help.Table.Parts;
        table.Put(new Label("Title", "_How to play") { Style = Letter.ScreenTitle, Color = Palette.Ivory }, table.Layout.Title!.Value);
        teacher = table.Put(new Teacher(), Teacher.Spot);
        stages = table.Put(new LessonStages(), LessonStages.Spot);
        dummySlider = help.Table.Board.Placement.SliderAt(Edge.Bottom);
        dummySlider.Name = "GhostSlider";
        strikerSlider = table.Put(new HelpSliderController(help), table.Layout.Sliders[0]);
        // Lies in the top layer. The slider, made just before, reaches it through the help
        // controller only when it needs it, not in its constructor.
        HandAnimation = table.Top.Add(new LessonHand(table));
    }

    public HelpSliderController strikerSlider { get; }

    /// <summary>The empty well: the slider lies on it while there is one.</summary>
    public Node dummySlider { get; }

    public LessonHand HandAnimation { get; }

    public void Say(Lesson lesson)
    {
        teacher.Say(lesson);
        stages.Show(lesson.Stage);
    }

    public void ShowPlayNow()
    {
        Say(Lesson.Done);
        var panel = Add(new Node("PanelPlayNow"));
        var dim = new Dim { Alpha = 0 };
        var btnOk = new PrimaryButton("BtnOk", "_Play now");
        panel.Add(dim).FadeTo(1, 0.3f);
        // It has no close button, so its one button is the way on.
        var popup = panel.Add(new Popup("Window", "_You are ready!", close: false));
        popup.Body.Add(new RulesInBrief(isNarrow: false));
        popup.Body.Add(new ButtonRow(btnOk));
        popup.PopIn(0.3f);
        btnOk.Clicked.Add(this, SVHelpController.LoadScene);
    }
}
