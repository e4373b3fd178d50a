namespace Strivane.Game.Modes.Offline;

/// <summary>Who plays a match on one device. Those for four still have two seats.</summary>
public enum LocalModeType
{
    None,
    PlayingWithFriendTwo,
    PlayingWithFriendFour,
    PlayingWithComputerTwo,
    PlayingWithComputerFour,
}
