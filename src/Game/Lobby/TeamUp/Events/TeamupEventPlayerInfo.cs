namespace Strivane.Game;

/// <summary>Who is in the room.</summary>
public sealed class TeamupEventPlayerInfo(EventSocket? socket) : TeamupRoomEvent(SocketEventNames.playerInfo, socket)
{
    public int status;

    /// <summary>Null outside a room.</summary>
    public Data? data;

    public override void OnReceived(string? json)
    {
        // One membership never mixes with the last.
        if (Utils.DecodeData(json) != null) data = null;
        base.OnReceived(json);
    }

    protected override void PostProcess()
    {
        if (data == null) return;
        foreach (var (seat, player) in data.players.Index()) player.turnId = seat;
        if (data.isSwitch == 1) GameManager.Instance.toastMsg.ShowToast(Constant.msgSwitchPlayer);
    }

    /// <summary>The players by seat; a free seat has no id.</summary>
    public sealed class Data : EventJoinGame.BasicData
    {
        public string ownerId = "";
        public int isSwitch;

        /// <summary>All four are there, and the room is mine: I may start, and change the teams.</summary>
        public bool IsMineAndFull => IsFull && GetUser()?.userId == ownerId;

        bool IsFull => players.Count == 4 && players.TrueForAll(static player => player.userId != "");
    }
}
