namespace Strivane.Game;

/// <summary>The voices of a VIP match, as seats, card and result know them. A scene without voice chat has none.</summary>
public abstract class VcManager() : Node("VcManager")
{
    public enum Player { Local, Remote, None }

    public enum VcState { Mute, UnMute, None }

    public static VcManager? instance => App.Current.Find<VcManager>();

    /// <summary>A player has entered the channel, or left it.</summary>
    public Signal<Player, bool> onGetCurrentState { get; } = new();

    public Signal<Player, VcState> onGetMuteState { get; } = new();

    /// <summary>How loud the other player is.</summary>
    public Signal<int> onVolumeIndicationUpdate { get; } = new();

    public VcState IsMicRemote { get; protected set; } = VcState.None;

    public abstract void JoinVC();
    public abstract void LeaveVC();
    public abstract void MuteLocalPlayer(bool flag);
    public abstract void MuteRemotePlayer(bool flag);
}
