namespace Strivane.Game;

/// <summary>A note on the microphone that only closes: as a screen of the match, or on its own over a lesson.</summary>
public abstract class PermissionInfo : Node
{
    protected bool enableFromFtue;

    protected PermissionInfo(string name, string text, params PushButton[] buttons) : base(name)
    {
        Active = false;
        Add(new Dim());
        var popup = Add(new Popup("Popup", "_Microphone", Popup.Question, close: false));
        popup.Say(text);
        popup.Body.Add(new ButtonRow(buttons));
        foreach (var button in buttons) button.Clicked.Add(this, Close);
    }

    static InGameUIHandler? ScreenController => MainStateHandler.GetMainStateObject()?.pScreenController;

    public void EnableFromFtue()
    {
        enableFromFtue = true;
        Active = true;
    }

    protected override void OnShow()
    {
        if (!enableFromFtue) ScreenController?.onBackKey.AddWhileShown(this, Close);
    }

    void Close()
    {
        if (enableFromFtue) Active = false;
        else ScreenController?.GoBack();
    }
}
