namespace Strivane.Game.Modes.Legacy;

/// <summary>The preset lines of the older match: in its tray, or after the match in the result's panel.</summary>
public class UIChat(OnlineUICanvas canvas, bool isPostGame) : ChatPicker(canvas, isPostGame)
{
    /// <summary>The list begins at its top.</summary>
    public void OnLoad() => Offset = 0;

    public void OnClickBack() => canvas.panelChatEmoji.OnCloseGiftChatPanel();

    public void OnClickClose()
    {
        if (canvas.gameOverPopup.Visible) canvas.gameOverPopup._ChatPanel!.Active = false;
        else OnClickBack();
    }

    protected override ChatOption CreateCell(string name) => new CellChat(name);

    protected override void OnShow()
    {
        base.OnShow();
        OnLoad();
    }
}
