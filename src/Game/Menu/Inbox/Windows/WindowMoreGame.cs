/*
 * Connects the other games to InboxList, which asks through Ask, receives the answer through
 * GetMoreGame and clears the client's sign-in mark through the IsLogout reference.
 */
namespace Strivane.Game.Inbox;

/// <summary>The other games of the house.</summary>
public sealed class WindowMoreGame() : InboxList<MoreGameData>("WindowMoreGame", "_No other games yet")
{
    protected override ref bool IsLogout => ref Client.isLogoutMoreGame;

    public void GetMoreGame(MoreGame? list) => Take(list?.d.O);

    protected override void OnWake() => Client.OnGetMoreGame.Add(this, GetMoreGame);
    protected override void Ask() => Client.GetMoreGame();
    protected override InboxRow RowOf(MoreGameData entry) => new MoreGameCell(entry);
}
