namespace Strivane.Game.Modes.Legacy;

/// <summary>
/// Asks whether to leave an older match. The <see cref="ButtonHandler"/> opens and closes it, by the scales of window and patch.
/// </summary>
public sealed class PanelQuit : QuitView
{
    readonly Node patch;

    public PanelQuit(GameController controller, string cost)
        : base("PanelQuit", "_Leave the match?", cost, controller.IsOnline ? [] : [new PhysicsButton(static () => PhysicsEditor.Instance)])
    {
        patch = controller._ScenePatch;
        Active = true;
        Dim.Active = false;
        Window.Active = false;
        Window.Scale = 0;
        BtnLeave.Clicked.Add(this, static () => Buttons.OnClickQuitYes());
        BtnStay.Clicked.Add(this, static () => Buttons.OnClickQuitNo());
        Box.Close!.Clicked.Add(this, static () => Buttons.OnClickResume());
        Dim.Clicked.Add(this, static () => Buttons.OnClickScenePatch());
        SoundRow.Switch.Changed.Add(this, static _ => Buttons.OnClickSoundBtn());
    }

    public Node GameQuitWindow => Window;

    /// <summary>The switch of the sound follows this node: it is on while this is active.</summary>
    public Node _BtnSoundOn { get; } = new("btnSoundOn");

    public Node _BtnSoundOff { get; } = new("btnSoundOff");

    public bool IsClosed => Window.Scale == 0 && !Dim.Active;

    static ButtonHandler Buttons => ButtonHandler.Instance!;

    protected override void OnFrame(float time)
    {
        Dim.Active = patch.Scale > 0;
        Dim.Alpha = patch.Scale;
        Window.Active = Window.Scale > 0;
        Window.TakesTouches = Buttons._IsGameQuitWindow;
        if (Window.Active && SoundRow.Switch.On != _BtnSoundOn.Active) SoundRow.Switch.Set(_BtnSoundOn.Active, quietly: true);
    }
}
