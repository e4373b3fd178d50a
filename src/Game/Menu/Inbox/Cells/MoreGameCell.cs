/*
 * Fills an inbox row from another game's entry, and reports the title when its link opens.
 */
namespace Strivane.Game.Inbox;

/// <summary>The row of another game.</summary>
public sealed class MoreGameCell : InboxRow
{
    public MoreGameCell(MoreGameData game) : base(InboxTab.MOREGAME) => InitCell(game, game.N, game.PSU);

    protected override void OnOpened() => Reports.FireInboxOtherGameClick(Title);
}
