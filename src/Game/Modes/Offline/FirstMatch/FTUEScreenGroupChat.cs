using Material.Icons;

namespace Strivane.Game.Modes.Offline;

/// <summary>A line of one's own in the first match, below those that were written before.</summary>
public sealed class FTUEScreenGroupChat : PopupScreen
{
    const int LongestLine = 100;

    readonly TutorialMatchManager manager;
    readonly FTUEChatHistoryPanel history;
    readonly Label playerIdText;
    readonly Node fbNotification;
    readonly InputField inputCustomMessage;
    readonly Button btnSend;

    public FTUEScreenGroupChat(TutorialMatchManager manager, MatchScene scene) : base(scene, Screens.ScreenGroupChat, new Popup("popup", "_Write"))
    {
        (this.manager, Popup.Body.Gap) = (manager, 24);
        Popup.Body.Add(history = new FTUEChatHistoryPanel { Active = false });
        fbNotification = Popup.Say("_Sign in to write lines of your own.", "_Emojis and ready-made lines are under Chat.");
        var row = Popup.Body.Add(new Node("Entry") { Place = Place.TopWide(0, 96) });
        row.Add(inputCustomMessage = new InputField("inputCustomMessage") { Place = Place.Box(0, 0, 708, 96), Field = { Limit = LongestLine } });
        row.Add(btnSend = new IconButton("btnSend", MaterialIconKind.Send, Palette.Secondary) { Place = Place.Box(728, 0, 96, 96) });
        Popup.Body.Add(playerIdText = new Label("playerIdText") { Verbatim = true, Style = Letter.Caption.Centered, Color = Palette.Hint, Place = Place.TopWide(0, 40) });
        inputCustomMessage.Field.Changed.Add(this, _ => HandleValueChanged());
        inputCustomMessage.Field.Submitted.Add(this, _ => BtnSendPress());
        btnSend.Clicked.Add(this, BtnSendPress);
        CloseOutside();
    }

    public void HandleValueChanged() => btnSend.Interactable = inputCustomMessage.Text != "";

    public void BtnSendPress()
    {
        if (inputCustomMessage.Text is { Length: > 0 } line)
        {
            history.HandleSendChatByPlayer(line);
            manager.tutorialHUD.HandleSendCustomChatByPlayer(line);
        }
        GoBack();
    }

    public void OpenKeyboard()
    {
        if (inputCustomMessage.Field.Interactable) App.Input.Focus = inputCustomMessage.Field;
    }

    protected override void OnShow()
    {
        base.OnShow();
        (inputCustomMessage.Text, playerIdText.Text) = ("", $"Player ID : {GameManager.Instance.dataManager.PlayerProfileData._id}");
        HandleValueChanged();
        TypedChat.SetupChatBasedOnLoginType(fbNotification, inputCustomMessage.Field);
        OpenKeyboard();
    }
}
