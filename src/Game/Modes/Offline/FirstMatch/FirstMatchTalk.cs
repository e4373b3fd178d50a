namespace Strivane.Game.Modes.Offline;

/// <summary>Shows the picked line or emoji at the player's seat. The server hears only of an emoji's price.</summary>
public sealed class FirstMatchTalk(TutorialMatchManager manager) : ITalk
{
    FTUEScreenGameOver Result => (FTUEScreenGameOver)manager.stateMain.pScreenController.GetScreenObj(Screens.ScreenGameOver);

    public void Say(string line, bool isGameOver)
    {
        if (isGameOver) Result.ShowChatMessage(line);
        else manager.tutorialHUD.HandleSendChatByPlayer(line);
    }

    public void Send(EquipmentItemData emoji)
    {
        manager.tutorialHUD.HandleSendEmojiByPlayer(emoji.id);
        manager.socketFTUE.PremiumEmojiSend(emoji);
    }
}
