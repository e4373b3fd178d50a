/*
 * Takes a typed line from the send button or the field's submit, adds it to the history panel and
 * passes it to the match HUD, then goes back. Each showing sets the field up by login type and
 * focuses it.
 */
namespace Strivane.Game.Modes.Offline;

/// <summary>Writes a line of the player's own in the first match. The line stays on this device.</summary>
public sealed class FTUEScreenGroupChat : TypedChatScreen
{
    readonly TutorialMatchManager manager;

    public FTUEScreenGroupChat(TutorialMatchManager manager, MatchScene scene) : base(scene, new FTUEChatHistoryPanel())
    {
        this.manager = manager;
        inputCustomMessage.Field.Submitted.Add(this, _ => BtnSendPress());
        btnSend.Clicked.Add(this, BtnSendPress);
    }

    public void HandleValueChanged() => OnValueChanged();

    public void BtnSendPress()
    {
        // Null or empty text sends nothing, but the screen still closes.
        if (inputCustomMessage.Text is { Length: > 0 } line)
        {
            FindDown<FTUEChatHistoryPanel>()!.HandleSendChatByPlayer(line);
            manager.tutorialHUD.HandleSendCustomChatByPlayer(line);
        }
        OnBack();
    }

    public void OpenKeyboard() => FocusField();

    protected override void OnShow()
    {
        base.OnShow();
        ScreenGroupChat.SetupChatBasedOnLoginType(FbNotification, inputCustomMessage.Field);
        OpenKeyboard();
    }
}
