namespace Strivane.Game.Modes.TeamUp;

/// <summary>Typed chat at the table of four.</summary>
public sealed class TeamUpScreenGroupChat(TeamUpGame match) : ScreenGroupChat(match)
{
    public void OnClickTeamUpSend() => Emit(new TeamupEventChatMsg.Data { type = TeamupEventChatMsg.Line, sender = match.User.userId });

    protected override void Send() => OnClickTeamUpSend();
}
