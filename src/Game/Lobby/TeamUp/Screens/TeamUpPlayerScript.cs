/*
 * Fills one seat with the player its owner hands in, and runs the two buttons that belong to it.
 * _PlayerId tells who sits here and is empty while nobody does. An invitation goes up to the
 * enclosing TeamUpPVP, while a swap goes out over the parallel socket as a whole new seating
 * order.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>A seat of the teams' search or room: a friend can be invited to it, and the host can swap who has it for his partner.</summary>
public sealed class TeamUpPlayerScript : TeamSeat
{
    readonly PushButton _BtnInvite, _BtnSwap;

    public TeamUpPlayerScript(int index) : base(index)
    {
        Add(_BtnInvite = new SecondaryButton("BtnInvite", "_Invite") { Sign = MaterialIconKind.AccountPlus, Place = Below });
        Add(_BtnSwap = new QuietButton("BtnSwap", "_Swap") { Sign = MaterialIconKind.SwapVertical, Place = Below });
        _BtnInvite.Clicked.Add(this, OnClickInvite);
        _BtnSwap.Clicked.Add(this, OnClickSwap);
        // Vacate sets both buttons' Active, so they must exist by now. A new seat begins as
        // searched, with neither button shown.
        Vacate(isSearched: true);
    }

    public string _PlayerId { get; private set; } = "";

    static ParallelSocketManager Line => ParallelSocketManager.instance;

    /// <summary>Without a player the seat is free for a friend.</summary>
    public void SetPlayerDataOnJoinGame(EventJoinGame.PlayerInfo? player)
    {
        if (player is null or { userId: "" }) Vacate(isSearched: false);
        else Take(player.userId, Contender.Of(player));
    }

    public void SetOwnProfile() => Take(GameProperties.StrOnlinePlayerId, Contender.Me);

    /// <summary>
    /// Hides the swap button too, so a caller that wants it must turn it on afterwards, as
    /// TeamUpPlayerPvp.Show does for the rivals' seats.
    /// </summary>
    public void Vacate(bool isSearched)
    {
        Wait(isSearched);
        _PlayerId = "";
        _BtnInvite.Active = !isSearched;
        _BtnSwap.Active = false;
    }

    public void ActivateDeactivateBtnSwitch(bool on) => _BtnSwap.Active = on;

    public void EnableDisableSwapOption(bool on) => _BtnSwap.Interactable = on;

    protected override void OnShow()
    {
        Line.onSocketReconnect.AddWhileShown(this, Subscribe);
        Line.switchPlayerEventAction.AddWhileShown(this, EnableDisableSwapOption);
        Subscribe();
    }

    // The answer to a swap may have been lost with the line.
    void Subscribe()
    {
        EnableDisableSwapOption(true);
        Line.mEventPlayerSwitch?.onReceived.AddWhileShown(this, OnSwitchReceived);
    }

    void Take(string id, Contender player)
    {
        _PlayerId = id;
        _BtnInvite.Active = false;
        Show(player);
    }

    void OnSwitchReceived() => ActivateDeactivateBtnSwitch(false);

    void OnClickInvite() => FindUp<TeamUpPVP>()?.OnClickInvite();

    void OnClickSwap()
    {
        // The room is looked at again on the click, and the ! on the teammate below leans on its
        // being full.
        if (Line.Membership is not { IsMineAndFull: true } room) return;
        var rival = _PlayerId;
        var mate = room.GetTeammate()!.userId;
        Line.EmitSwitchPlayer(new()
        {
            game_id = GameProperties.OnlineGameId.GetValue(),
            players = [.. room.players.Select(player => new TeamupEventSwitchPlayer.Player { userId = Swapped(player.userId) })],
        });

        // Exchanges two ids and keeps the other places: pressed on b, with c as the mate, the
        // order a, b, c, d is sent as a, c, b, d.
        string Swapped(string id)
        {
            if (id == rival) return mate;
            return id == mate ? rival : id;
        }
    }
}
