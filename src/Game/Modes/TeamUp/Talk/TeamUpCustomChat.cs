namespace Strivane.Game.Modes.TeamUp;

/// <summary>The bare field for the table of four.</summary>
public sealed class TeamUpCustomChat(TeamUpGame game) : CustomChat(game)
{
    protected override object RecordOf(string text) => new
    {
        type = TeamupEventChatMsg.Line,
        src = (int)EventChatMsg.SourceType.IN_GAME,
        msg = text,
    };
}
