namespace Strivane.Game.Modes.Practice;

/// <summary>A question of the editor, or a notice if there is nothing to confirm.</summary>
public sealed class SBQuestion : Dialog
{
    public SBQuestion(string name, string title, string text, Action? confirm = null) : base(name, title, Popup.Question)
    {
        Window.Say(text);
        var cancel = new QuietButton("btnCancel", "_No");
        var ok = new PrimaryButton("btnOk", confirm == null ? "_OK" : "_Yes");
        Window.Body.Add(confirm == null ? new ButtonRow(ok) : new ButtonRow(cancel, ok));
        cancel.Clicked.Add(this, Close);
        ok.Clicked.Add(this, () =>
        {
            Close();
            confirm?.Invoke();
        });
    }
}
