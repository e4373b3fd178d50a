namespace Strivane.Game.Modes.Online;

/// <summary>Reports the opponent; in the VIP lounge a report of the chat also mutes the voice.</summary>
public sealed class ScreenReportPlayer(Game game) : ReportScreen(game)
{
    protected override bool HasVoices => ((Game)Scene).IsVip;

    protected override bool CanSend() => ((Game)Scene).NeedsLine();
}
