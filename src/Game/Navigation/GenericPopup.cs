/*
 * The constructor turns the given actions into a row of buttons, and OnShow zooms the window in
 * and then lets the back key through. Pressing a button only runs its action, so an action that
 * should close the popup has to do so itself, for instance through DestroyPopup.
 */
namespace Strivane.Game;

/// <summary>A message with up to three answers. It stays until an action closes it.</summary>
public sealed class GenericPopup : Node, ITakesBack
{
    const float OpeningTime = 0.3f;

    readonly Popup window;
    /// <summary>
    /// Null if no action was given or if it has already been used.
    /// </summary>
    Action? mOnBack;
    bool opened;

    /// <summary>An answer without an action has no button.</summary>
    public GenericPopup(
        string message, string title = "",
        Action? btnOk = null, Action? btnYes = null, Action? btnNo = null, Action? onBack = null) : base("GenericPopup")
    {
        mOnBack = onBack;
        Add(new Dim());
        Add(window = new Popup("Window", title, Popup.Question, close: false));
        if (message.Length > 0) window.Say(message);
        (PushButton Button, Action? Action)[] answers =
            [
                (new QuietButton("BtnNo", "_No"), btnNo),
                (new PrimaryButton("BtnYes", "_Yes"), btnYes),
                (new PrimaryButton("BtnOk", "_OK"), btnOk),
            ];
        // Keeps the order No, Yes, OK: with only btnYes and btnNo given, OK drops out and the row
        // reads No, Yes. With none given, no row is added.
        answers = [.. answers.Where(static answer => answer.Action != null)];
        foreach (var (button, action) in answers) button.Clicked.Add(this, action!);
        if (answers.Length > 0) window.Body.Add(new ButtonRow([.. answers.Select(static answer => answer.Button)]));
    }

    public void DestroyPopup() => Destroy();

    protected override void OnShow()
    {
        window.Alpha = 0;
        // Takes 0.15 seconds, half of the zoom, so the window is opaque while it is still growing.
        window.FadeTo(1, OpeningTime / 2);
        window.ScaleTo(0.7f, 1, OpeningTime, Ease.OutBack).Then(() => opened = true);
    }

    /// <summary>Acts once, and only after the popup has opened.</summary>
    void ITakesBack.OnClickBack()
    {
        if (!opened) return;
        var act = mOnBack;
        // Cleared before the call, so that a back key arriving from within the action finds
        // nothing left to run.
        mOnBack = null;
        act?.Invoke();
    }

    [Preview("popup-question")]
    static Node Question() =>
        Over(new GenericPopup("Skip this level and try the next one?", "Skip the level?", btnYes: Nothing, btnNo: Nothing));

    [Preview("popup-message")]
    static Node Message() => Over(new GenericPopup("You have used up all hints of this level.", btnOk: Nothing));

    static Node Over(GenericPopup popup)
    {
        var root = new Node();
        root.Add(new Background());
        root.Add(popup);
        return root;
    }

    static void Nothing() { }
}
