namespace Strivane.Game;

/// <summary>The question for the microphone itself. Neither answer is urged, and closing it is none.</summary>
sealed class MicrophoneDialog : Dialog
{
    readonly ButtonRow answers;
    readonly Action<bool?> answered;

    public MicrophoneDialog(Action<bool?> answered) : base("MicrophoneDialog", "_Microphone", Popup.Question)
    {
        Layer = Layers.Waiting + 1;
        this.answered = answered;
        Window.Say(
            "_May the game use your microphone?",
            "_It is open only at a VIP table, and only your opponent hears you. Nothing is recorded.");
        var btnDeny = new QuietButton("BtnDeny", "_Don't allow");
        var btnAllow = new QuietButton("BtnAllow", "_Allow");
        Window.Body.Add(answers = new ButtonRow(btnDeny, btnAllow) { TakesTouches = false });
        btnDeny.Clicked.Add(this, () => Answer(false));
        btnAllow.Clicked.Add(this, () => Answer(true));
    }

    // Who double-taps the button that leads here must not answer with the second tap.
    protected override void OnStart() => After(0.5f, () => answers.TakesTouches = true);

    protected override void OnClickBack() => Answer(null);

    void Answer(bool? isAllowed)
    {
        if (!IsOpen) return;
        Close();
        answered(isAllowed);
    }

    [Preview("microphone-question", After = 1)]
    static Node Asking() => new MicrophoneDialog(static _ => { });
}
