namespace Strivane.Game.Modes.TeamUp;

/// <summary>A line of the table of four names its sender in a field of its own.</summary>
static class TeamUpChatHistory
{
    public static void AddTeamUpChatHistoryData(this InGameChatHistory history, TeamupEventChatMsg chatEvent, string frame) =>
        history.Add(chatEvent.data, ((TeamupEventChatMsg.Data)chatEvent.data).sender, frame);
}
