namespace Strivane.Game.Modes.Legacy;

/// <summary>Shows what is said after an older match at the seats of its result.</summary>
public sealed class GameoverChat(GameController controller, ResultSeat P1, ResultSeat P2) : Node("GameoverChat")
{
    /// <summary>Seconds for which a line stays.</summary>
    public const float Shown = 2;

    public void OnChatStart(ChatClass chat)
    {
        if (chat.data.userId == GameProperties.StrOnlinePlayerId) ShowChatP1(chat.data.msg);
        else ShowChatP2(chat.data.msg);
    }

    public void ShowChatP1(string line) => P1.ShowChatMsg(line);
    public void ShowChatP2(string line) => P2.ShowChatMsg(line);

    protected override void OnStart() => controller._DelegateOnGameoverChat.Add(this, OnChatStart);
}
