namespace Strivane.Game.Modes.Offline;

/// <summary>Shows what the player picks at the own seat. Only an emoji's price goes to the server.</summary>
public sealed class FirstMatchTalk(TutorialMatchManager manager) : ITalk
{
    public void Say(string line, bool isGameOver)
    {
        if (isGameOver) ((FTUEScreenGameOver)manager.stateMain.pScreenController.GetScreenObj(Screens.ScreenGameOver)).ShowChatMessage(line);
        else manager.tutorialHUD.HandleSendChatByPlayer(line);
    }

    public void Send(EquipmentItemData emoji)
    {
        manager.tutorialHUD.HandleSendEmojiByPlayer(emoji.id);
        manager.socketFTUE.PremiumEmojiSend(emoji);
    }
}
